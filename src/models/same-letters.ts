/** Small letters in which I, ı, İ and i are one, as the back ends compare texts. Each letter keeps its place. */
export function folded(text: string): string {
  return text.replace(/[Iıİ]/g, "i").toLowerCase();
}
