/** The languages in force: the user's own, and that of the company, which stands in where a text is missing. */
export interface Languages {
  readonly currentLanguage: string;
  readonly defaultLanguage: string;
}

/** One language's text of a translated record. */
export interface TranslationRow {
  LanguageCode: string;
  Value: string;
}

/** The row to show of those whose `field` isn't blank: in the user's language, else in the company's, else any. */
export function rowInLanguage<Field extends string, Row extends { LanguageCode: string } & Record<Field, string>>(
  rows: readonly Row[] | null | undefined,
  field: Field,
  languages: Languages,
): Row | undefined {
  const filled = (rows ?? []).filter((row) => row[field]?.trim());
  const inLanguage = (code: string) => filled.find((row) => row.LanguageCode === code);
  return inLanguage(languages.currentLanguage) ?? inLanguage(languages.defaultLanguage) ?? filled[0];
}

/** The text to show of a translated record. */
export function nameOf(rows: readonly TranslationRow[] | null | undefined, languages: Languages): string {
  return rowInLanguage(rows, "Value", languages)?.Value ?? "";
}
