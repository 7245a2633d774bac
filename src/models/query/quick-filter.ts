import { isoLocalSeconds } from "~/models/iso-local";
import { soughtIn } from "~/models/stored-number";
import { foldedTest, foldedTests, literal, numberLiteral } from "./literal";
import type { FieldPath, TranslationPath } from "./record-path";

/** A list in which rows are looked for, such as a product's assignments to operators or its newest parameter values. */
export interface CollectionSearch {
  parentProp: string;
  /** The field of each row that is compared. */
  prop: string;
  /** A field that must hold `limitValue` in the same row. */
  limitProp?: string;
  limitValue?: number;
}

/** Where a typed text is looked for. */
export interface QuickFilterFields<T> {
  filterString?: readonly FieldPath<T>[];
  /** Fields that must equal a typed number. */
  filterNumber?: readonly FieldPath<T>[];
  filterArray?: readonly CollectionSearch[];
  /** Lists of translations, searched in one language. */
  langSearch?: readonly TranslationPath<T>[];
}

/** The condition that a record meets when one of its fields holds the text. No text gives no condition. */
export function quickFilter<T>(text: string, fields: QuickFilterFields<T>, language: string): string {
  if (!text) return "";
  const { filterString = [], filterNumber = [], filterArray = [], langSearch = [] } = fields;
  const number = soughtNumber(text);
  const pieces = [
    ...filterString.map((path) => ` (${foldedTest(path, soughtIn(path, text))})`),
    ...fullNames(filterString, text).map(
      (names) => ` (${eachWord(text, (word) => names.map((path) => foldedTest(path, word)).join(" or "))})`,
    ),
    ...langSearch.map((path) => ` (${inLanguage(path, text, language)})`),
    ...(number ? filterNumber.map((path) => ` (${path} eq ${number})`) : []),
    ...filterArray.flatMap((search) => inRows(search, text)),
  ];
  // A text that no field can hold finds nothing.
  return pieces.length ? `(${pieces.join(" or ")} )` : "(1 eq 0)";
}

/** Some row of a list of translations holds the text in this language. */
export function inLanguage(path: string, text: string, language: string): string {
  const isInLanguage = `c/LanguageCode eq ${literal(language)}`;
  return foldedTests("c/Value", text)
    .map((test) => `${path}/any(c: ${isInLanguage} and ${test})`)
    .join(" or ");
}

function soughtNumber(text: string): string | undefined {
  return Number(text) ? numberLiteral(text) : undefined;
}

function inRows({ parentProp, prop, limitProp, limitValue }: CollectionSearch, text: string) {
  if (parentProp.includes("Debt")) {
    return [[prop], ...fullNames([prop], text)].map((names) => runningAssignment(parentProp, names, text));
  }
  // Lists show versions as "v415".
  const number = soughtNumber(text.replace(/^v/i, ""));
  if (!number) return [];
  const limit = limitProp ? ` and c/${limitProp} eq ${limitValue}` : "";
  return [` ${parentProp}/any(c: c/${prop} eq ${number}${limit})`];
}

/** Products that an operator has now, whose name holds the text; with both names, each word of it in one of them. */
export function runningAssignment(assignments: string, names: readonly string[], text: string): string {
  const holds = (part: string) =>
    names.map((name) => `contains(tolower(c/${name}), ${literal(part.toLowerCase())})`).join(" or ");
  return `${assignments}/any(c: ${names.length > 1 ? eachWord(text, holds) : holds(text)} and ${isRunning()})`;
}

/** What an assignment `c` meets that is open and has begun by now. One without a beginning has. */
export function isRunning(): string {
  return `c/DebtStatusId eq 1 and (c/StartDate eq null or c/StartDate le ${isoLocalSeconds(new Date())})`;
}

/** The condition that all words of a text meet, wherever each of them does. */
export function eachWord(text: string, condition: (word: string) => string): string {
  return text
    .trim()
    .split(/\s+/)
    .map((word) => `(${condition(word)})`)
    .join(" and ");
}

/** Lists show people with both names, so several words may stand in the two of them. */
function fullNames(paths: readonly string[], text: string): [name: string, surname: string][] {
  if (!/\S\s+\S/.test(text)) return [];
  return paths.filter((path) => /surname$/i.test(path)).map((path) => [path.replace(/surname$/i, "Name"), path]);
}
