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

/** The text to show of a translated record: in the user's language, else in the company's, else in any that has one. */
export function nameOf(rows: readonly TranslationRow[] | null | undefined, languages: Languages): string {
  const filled = (rows ?? []).filter((row) => row.Value);
  const inLanguage = (code: string) => filled.find((row) => row.LanguageCode === code);
  return (inLanguage(languages.currentLanguage) ?? inLanguage(languages.defaultLanguage) ?? filled[0])?.Value ?? "";
}
