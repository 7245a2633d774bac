/** A text as the query language quotes it. Every text that goes into a query passes through here. */
export function literal(text: string): string {
  return `'${text.replaceAll("'", "''")}'`;
}

/** A number as the query language writes it, where a typed text is one: a plus would make the query unreadable. */
export function numberLiteral(text: string): string | undefined {
  return /^[+-]?\d+(\.\d+)?$/.test(text) ? text.replace("+", "") : undefined;
}

/**
 * Tests whether a field holds the typed text, for fields written in Turkish capitals too: once in small letters with a
 * dotless ı for every I, once in capitals with a plain i for every İ. The back ends count on both halves as they are.
 */
export function twoCaseTest(field: string, text: string | null | undefined): string {
  const { lower, upper } = foldedForms(text);
  return `(contains(tolower(${field}), tolower(${literal(lower)})) or contains(${field}, ${literal(upper)}))`;
}

/** The same test for sets that compare the field in small letters alone. It stands without brackets. */
export function foldedTest(field: string, text: string | null | undefined): string {
  return foldedTests(field, text).join(" or ");
}

/** Its two halves. */
export function foldedTests(field: string, text: string | null | undefined): [string, string] {
  const { lower, upper } = foldedForms(text);
  return [`contains(tolower(${field}), tolower(${literal(lower)}))`, `contains(tolower(${field}), ${literal(upper)})`];
}

/** The two forms of these tests. They follow Unicode alone, whatever language the browser speaks. */
export function foldedForms(text: string | null | undefined): { lower: string; upper: string } {
  const typed = text ?? "";
  return {
    lower: typed.replaceAll("I", "ı").toLowerCase(),
    upper: typed.toUpperCase().replaceAll("İ", "i"),
  };
}
