/** A phone number as it is stored, without the blanks and signs that people and pages write it with. Other text stays. */
export function storedNumber(text: string): string {
  return /^[\d\s+().-]+$/.test(text) ? text.replace(/[^\d+]/g, "") : text;
}

/** What is looked for where a text may be anything: only a number with its dial code is surely a phone's. */
export function soughtText(text: string): string {
  return text.startsWith("+") ? storedNumber(text) : text;
}
