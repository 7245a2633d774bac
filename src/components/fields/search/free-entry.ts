import type { NamePath } from "./record-name";

/**
 * A record for a text that was typed and not picked, with the text where a picker looks for the name. With a `language`
 * that is a list of translations, which gets one row.
 */
export function freeEntry(text: string, path: NamePath, language?: string): object {
  const steps = typeof path === "string" ? [path] : path;
  const name = { [steps[steps.length - 1]]: text };
  const inmost: object = language ? [{ ...name, LanguageCode: language }] : name;
  const entry = steps.slice(0, -1).reduceRight((inner, step) => ({ [step]: inner }), inmost);
  return language ? entry : { Id: 0, ...entry };
}
