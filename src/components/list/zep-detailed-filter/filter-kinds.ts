import { endOfDay, startOfDay } from "date-fns";

import { pickedOf } from "~/components/fields/search/picked";
import { idOf, linkedRecord } from "~/components/fields/search/record-name";
import { isoLocal } from "~/models/iso-local";
import { foldedTest, literal, numberLiteral } from "~/models/query/literal";
import { inLanguage, isRunning, runningAssignment } from "~/models/query/quick-filter";
import { currentPeriod } from "~/models/report-period";
import { soughtIn, storedNumber } from "~/models/stored-number";
import type { City, Country } from "~/models/system/records";
import type { StatusOption, ZEPDetailedFilterData } from "./filter-definition";

type Definition = ZEPDetailedFilterData<never>;
type Clause = string | undefined;
type Row = Readonly<Record<string, unknown>>;

export interface Period {
  MinDate?: Date | null;
  MaxDate?: Date | null;
  /** Code of the period chosen in the quick list. */
  days?: number | null;
}

interface Kind<Entry> {
  /** What the field holds before the user has entered anything. */
  empty: Entry;
  isEmpty: (entry: Entry) => boolean;
  /** The condition on the list's records, as one operand; nothing where the entry limits nothing. */
  clause: (entry: Entry, definition: Definition, language: string) => Clause | Promise<Clause>;
}

const kind = <Entry>(kind: Kind<Entry>) => kind;

const typed = (clause: (text: string, definition: Definition, language: string) => Clause) =>
  kind<string | null>({
    empty: "",
    isEmpty: (text) => !text,
    clause: (text, ...more) => (text?.trim() ? clause(text.trim(), ...more) : undefined),
  });

/** What is no number fits no record. */
const typedNumber = (clause: (number: string, definition: Definition) => Clause) =>
  typed((text, definition) => {
    // Lists show versions as "v415".
    const number = numberLiteral(text.replace(/^v/i, "").replace(",", "."));
    return number ? clause(number, definition) : "(1 eq 0)";
  });

const toggle = kind<0 | 1 | 2>({
  empty: 0,
  isEmpty: (state) => !state,
  clause: (state, { prop }) => `${prop} eq ${state}`,
});

const status = kind<StatusOption | null>({
  empty: null,
  isEmpty: (option) => !option,
  clause: (option, { prop }) => (option ? stateClause(prop, option) : undefined),
});

const oneRecord = kind<Row | string | null>({
  empty: null,
  isEmpty: (value) => !value,
  clause: async (value, { prop, parentProp, treeSearchFunction }) => {
    const record = pickedOf(value);
    if (!record) return undefined;
    if (parentProp) return `${parentProp} eq ${asLiteral(record[prop])}`;
    const id = idOf(record)!;
    if (!treeSearchFunction) return `${prop} eq ${id}`;
    const below = await treeSearchFunction(id);
    return `${prop} in (${[...new Set([id, ...below.map(({ Id }) => Id)])].join(", ")})`;
  },
});

/** Records of which one must fit. Where they are looked for differs. */
const records = (clause: (values: string, definition: Definition) => string) =>
  kind<readonly Row[]>({
    empty: [],
    isEmpty: (rows) => !rows.length,
    clause: (rows, definition) =>
      clause(rows.map((row) => asLiteral(comparedValue(row, definition))).join(", "), definition),
  });

const devices = records(
  (values, { prop, parentProp }) => `${[parentProp, prop].filter(Boolean).join("/")} in (${values})`,
);

export const filterKinds = {
  text: typed(
    (text, { prop, isTranslate }, language) =>
      `(${isTranslate ? inLanguage(prop, text, language) : foldedTest(prop, soughtIn(prop, text))})`,
  ),
  "phone-number": typed((text, { prop }) => `contains(${prop}, ${literal(storedNumber(text))})`),
  operator: typed((text, { prop, parentProp }) =>
    runningAssignment(parentProp ? `${parentProp}/Debt` : "Debt", [prop], text),
  ),
  number: typedNumber((number, { prop }) => `${prop} eq ${number}`),
  "array-number": typedNumber((number, { prop, parentProp, limitProp, limitValue }) => {
    const limit = limitProp ? ` and c/${limitProp} eq ${limitValue}` : "";
    return `${parentProp}/any(c: c/${prop} eq ${number}${limit})`;
  }),
  date: kind<Date | null>({
    empty: null,
    isEmpty: (date) => !date,
    clause: (date, { prop }) => (date ? between(prop, startOfDay(date), date) : undefined),
  }),
  "date-range": kind<Period>({
    empty: {},
    isEmpty: (period) => !Object.values(period).some((value) => value !== null && value !== undefined),
    clause: ({ MinDate, MaxDate, days }, { prop }) => {
      const { start, end } = currentPeriod({ days, start: MinDate, end: MaxDate });
      return between(prop, start, end);
    },
  }),
  "slide-toggle": toggle,
  "slide-toggle-for-belated": toggle,
  boolean: kind<boolean | null>({
    empty: null,
    isEmpty: (value) => value === null,
    clause: (value, { prop }) => `${prop} eq ${value}`,
  }),
  "change-status": status,
  "working-status": status,
  "maintenance-status": status,
  "debt-status": kind<StatusOption | null>({
    ...status,
    clause: (option, { prop, parentProp }) => {
      const isAssigned = `${[parentProp, prop].filter(Boolean).join("/")}/any(c: ${isRunning()})`;
      return String(option?.label) === "1" ? isAssigned : `not ${isAssigned}`;
    },
  }),
  "auto-complete": oneRecord,
  "zep-language-auto-complete": oneRecord,
  "chips-auto-complete": records((values, { prop, parentProp }) =>
    parentProp ? `${parentProp}/any(c: c/${prop} in (${values}))` : `${prop} in (${values})`,
  ),
  "zep-product-chips-autocomplete": records((values, { prop, parentProp }) => `${parentProp ?? prop} in (${values})`),
  "zep-device-chips-autocomplete": devices,
  "zep-device-chips-autocomplete-admin": devices,
  "city-country": kind<{ City?: Partial<City> & { Country?: Partial<Country> | null } }>({
    empty: {},
    isEmpty: ({ City }) => !City?.Country?.Id,
    clause: ({ City }, { prop, parentProp }) =>
      City?.Id ? `${parentProp} eq ${City.Id}` : `${prop} eq ${City?.Country?.Id}`,
  }),
} as const;

export type FilterKind = keyof typeof filterKinds;

/**
 * The condition of all fields that are filled; null when nothing limits the list. Translated names are looked for in one
 * language.
 */
export async function generateFilterString(
  definitions: readonly Definition[],
  entries: readonly unknown[],
  language: string,
): Promise<string | null> {
  const clauses = await Promise.all(
    definitions.map(async (definition, index) => {
      const { isEmpty, clause } = kindOf(definition);
      return isEmpty(entries[index]) ? undefined : clause(entries[index], definition, language);
    }),
  );
  return clauses.filter(Boolean).join(" and ") || null;
}

/** The entries' types differ from kind to kind, so whoever handles them all knows none. */
export function kindOf({ type }: { type: FilterKind }): Kind<unknown> {
  return filterKinds[type] as Kind<unknown>;
}

/** A whole day counts up to its last moment, whatever time the picker gave. */
function between(prop: string, start?: Date | null, end?: Date | null): Clause {
  const bounds = [start && `${prop} ge ${isoLocal(start)}`, end && `${prop} le ${isoLocal(endOfDay(end))}`];
  return bounds.filter(Boolean).join(" and ") || undefined;
}

/** What a picked record is compared by: some searches give rows that only link the record. */
function comparedValue(row: Row, { prop, childObj, displayName = [], isTranslate = false }: Definition): unknown {
  const isValue = (value: unknown) => typeof value === "string" || typeof value === "number";
  return [row[prop], childObj && row[childObj]].find(isValue) ?? idOf(linkedRecord(row, displayName, isTranslate));
}

/** Numbers stand bare, texts in quotes. */
function asLiteral(value: unknown): string {
  return typeof value === "string" ? literal(value) : String(value);
}

/** What a page compares a state with may bring its quotes along, or be a bare word. */
function stateClause(prop: string, { label }: StatusOption): string {
  if (typeof label === "function") return label();
  return `${prop} eq ${/^(true|false|'[^']*')$/.test(String(label)) ? String(label) : asLiteral(label)}`;
}
