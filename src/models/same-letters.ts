/** Small letters in which I, ı, İ and i are one, as the back ends compare texts. */
export function folded(text: string): string {
  return text.replace(/[Iıİ]/g, "i").toLowerCase();
}
