/** Shows the upper end of a part of the page that has been scrolled out of sight, as happens in low windows. */
export function toTop(part: HTMLElement): void {
  if (part.getBoundingClientRect().top < 0) part.scrollIntoView();
}
