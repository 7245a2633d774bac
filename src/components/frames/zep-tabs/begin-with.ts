/** Moves the band of names on a phone: it begins with that of what is open, as far from the edge as the first one. */
export function beginWith(name: HTMLElement): void {
  const band = name.closest(".mat-mdc-tab-list")!;
  band.scrollLeft = name.offsetLeft - parseFloat(getComputedStyle(band).paddingLeft || "0");
}
