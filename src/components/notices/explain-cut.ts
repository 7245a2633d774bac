/**
 * Shows a text whole that has no room where it stands. It serves many texts at once: their container hears the pointer
 * and calls it, as a tooltip for each would cost more than the texts themselves. What stands there may change.
 */
export function explainCut({ target }: Event, selector: string): void {
  const place = (target as Element).closest<HTMLElement>(selector);
  if (!place) return;
  const isCut = [place, ...place.querySelectorAll("*")].some(
    ({ scrollWidth, clientWidth }) => scrollWidth > clientWidth,
  );
  place.title = isCut ? place.textContent.trim() : "";
}
