/** A phone number as it is stored, without the blanks and signs that people and pages write it with. Other text stays. */
export function storedNumber(text: string): string {
  return /\d/.test(text) && /^[\d\s+().-]+$/.test(text) ? text.replace(/[^\d+]/g, "") : text;
}

/** What is looked for in a field, whatever record it belongs to. */
export function soughtIn(path: string, text: string): string {
  return /(^|\/)(Phone|TelNo)$/.test(path) ? storedNumber(text) : text;
}
