import type { TranslationRow } from "~/models/languages";

export type TranslationList = `${string}Translation`;

/** What records with translated names have in common. */
export interface Translated extends Record<TranslationList, (TranslationRow & { Code?: string })[] | undefined> {
  Id: number;
  Name?: string | null;
  Code?: string | null;
  /** The texts by language, as the back end takes them beside the list. */
  translation?: Readonly<Record<string, string>>;
}

/** The texts of a record by language. */
export function textsOf(record: Translated, list: TranslationList): Record<string, string> {
  const rows = (record[list] ?? []).toSorted((one, other) => one.LanguageCode.localeCompare(other.LanguageCode));
  return Object.fromEntries(rows.map(({ LanguageCode, Value }) => [LanguageCode, Value]));
}

/**
 * The record with other texts. Languages that had one keep their row, emptied or not; those without one join with their
 * first text. The plain name is the first text there is.
 */
export function withTexts(
  record: Translated,
  list: TranslationList,
  texts: Readonly<Record<string, string>>,
): Translated {
  const translation = { ...textsOf(record, list) };
  for (const [code, text] of Object.entries(texts)) if (text || code in translation) translation[code] = text;
  const rows = Object.entries(translation).map(([LanguageCode, Value]) => ({
    LanguageCode,
    Value,
    ...(record.Code && { Code: record.Code }),
  }));
  const Name = rows.find(({ Value }) => Value.trim())?.Value ?? record.Name;
  return { ...record, [list]: rows, Name, translation };
}
