/** The keyboard goes on in a place that has nothing to be focused by itself, where what had the focus is gone. */
export function goOnAt(place: HTMLElement | null | undefined): void {
  place?.setAttribute("tabindex", "-1");
  place?.style.setProperty("outline", "none");
  place?.focus({ preventScroll: true });
}
