/** A number as a language writes it, without group signs and with all its digits. */
export function numberText(number: number | null | undefined, locale: string): string {
  return number?.toLocaleString(locale, { useGrouping: false, maximumSignificantDigits: 17 }) ?? "";
}

/**
 * Reads what a user has typed. A point marks the decimals in every language, unless it can be a group sign there: many
 * keyboards have no other one.
 */
export function typedNumber(text: string, locale: string): number | undefined {
  const signs = new Intl.NumberFormat(locale, { useGrouping: "always" }).formatToParts(1234.5);
  const [group, decimal] = ["group", "decimal"].map((type) => signs.find((part) => part.type === type)!.value);
  const grouped = new RegExp(`^[+-]?[1-9]\\d{0,2}(\\${group}\\d{3})+(\\${decimal}\\d*)?$`);
  const plain = (grouped.test(text.trim()) ? text.replaceAll(group, "") : text).trim().replace(decimal, ".");
  return /^[+-]?(\d+\.?\d*|\.\d+)$/.test(plain) && Number.isFinite(Number(plain)) ? Number(plain) : undefined;
}
