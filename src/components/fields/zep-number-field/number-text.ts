const formats = new Map<string, Intl.NumberFormat>();

/** A number as a language writes it, without group signs and with all its digits. */
export function numberText(number: number | null | undefined, locale: string): string {
  if (number === null || number === undefined) return "";
  // All languages write them alike, and a format takes long to make.
  if (Number.isSafeInteger(number)) return String(number);
  let format = formats.get(locale);
  if (!format) {
    format = new Intl.NumberFormat(locale, { useGrouping: false, maximumSignificantDigits: 17 });
    formats.set(locale, format);
  }
  return format.format(number);
}

/**
 * Reads what a user has typed. A point marks the decimals in every language, unless it can be a group sign there: many
 * keyboards have no other one.
 */
export function typedNumber(text: string, locale: string): number | undefined {
  const [group, decimal] = [signOf("group", locale), signOf("decimal", locale)];
  const grouped = new RegExp(`^[+-]?[1-9]\\d{0,2}(\\${group}\\d{3})+(\\${decimal}\\d*)?$`);
  const plain = (grouped.test(text.trim()) ? text.replaceAll(group, "") : text).trim().replace(decimal, ".");
  return /^[+-]?(\d+\.?\d*|\.\d+)$/.test(plain) && Number.isFinite(Number(plain)) ? Number(plain) : undefined;
}

/**
 * The other number that a text may stand for, if its only group sign may as well mark the decimals: lists and formulas
 * write 1.125 in every language.
 */
export function unclearDecimal(text: string, locale: string): number | undefined {
  const group = signOf("group", locale);
  const isUnclear = new RegExp(`^[+-]?[1-9]\\d{0,2}\\${group}\\d{3}$`).test(text.trim());
  return isUnclear ? Number(text.trim().replace(group, ".")) : undefined;
}

/** What stands before the decimals of a number, or between its groups. */
export function signOf(type: "decimal" | "group", locale: string): string {
  const parts = new Intl.NumberFormat(locale, { useGrouping: "always" }).formatToParts(1234.5);
  return parts.find((part) => part.type === type)!.value;
}
