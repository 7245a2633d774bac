import type { TranslationRow } from "~/models/languages";
import type { Texts } from "~/providers/texts/texts";

/** Where a picked record's name stands: in a field, or at the end of a path such as ["Unit", "ShortName"]. */
export type NamePath = string | readonly string[];

/**
 * The name that a picker shows for a record. With `isLanguage` the path ends in a list of translations, or in a field
 * that holds the key of a text.
 */
export function recordName(record: unknown, path: NamePath, isLanguage: boolean, texts: Texts): string {
  const steps = typeof path === "string" ? [path] : path;
  if (!isLanguage) return text(steps.reduce(member, record));
  if (steps.length > 1) return texts.name(steps.slice(0, -1).reduce(member, record) as TranslationRow[] | undefined);
  return texts.get(text(member(record, steps[0])));
}

/** The record that a row stands for: some searches give rows that link it to another one. */
export function linkedRecord(row: unknown, path: NamePath, isLanguage: boolean): unknown {
  const isLink = typeof path !== "string" && path.length > (isLanguage ? 2 : 1);
  return isLink ? member(row, path[0]) : row;
}

export function idOf(record: unknown): number | undefined {
  return (record as { Id?: number } | null | undefined)?.Id || undefined;
}

function member(record: unknown, name: string): unknown {
  return typeof record === "object" ? (record as Record<string, unknown> | null)?.[name] : undefined;
}

function text(value: unknown): string {
  return typeof value === "string" || typeof value === "number" ? String(value) : "";
}
