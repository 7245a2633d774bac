/** The value of a variable of the style sheet: the map is drawn, not styled. */
export function themeColor(name: string): string {
  return getComputedStyle(document.documentElement).getPropertyValue(name).trim() || "#161b20";
}
