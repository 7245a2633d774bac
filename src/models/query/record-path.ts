type Value = string | number | boolean | Date | null | undefined;
type IsAny<T> = 0 extends 1 & T ? true : false;
/** How far a path is checked; what lies behind may be anything. */
type Steps = [1, 1];

/**
 * A path to a value of a record, such as "Simcard.TelNo" or "Debt[0].UserOperator.Name". A misspelt one doesn't compile.
 */
export type RecordPath<T, Left extends unknown[] = Steps> =
  IsAny<T> extends true
    ? string
    : {
        [Name in keyof T & string]: NonNullable<T[Name]> extends Value
          ? Name
          : NonNullable<T[Name]> extends readonly (infer Row)[]
            ? `${Name}[${number}].${Next<Row, Left, ".">}`
            : `${Name}.${Next<NonNullable<T[Name]>, Left, ".">}`;
      }[keyof T & string];

/** The same in the query language, "Simcard/TelNo", and without lists: their rows are asked one by one. */
export type FieldPath<T, Left extends unknown[] = Steps> =
  IsAny<T> extends true
    ? string
    : {
        [Name in keyof T & string]: NonNullable<T[Name]> extends Value
          ? Name
          : NonNullable<T[Name]> extends readonly unknown[]
            ? never
            : `${Name}/${Next<NonNullable<T[Name]>, Left, "/">}`;
      }[keyof T & string];

/** A path to a list of translations, such as "ProductType/ProductTypeNameTranslation". */
export type TranslationPath<T, Left extends unknown[] = Steps> =
  IsAny<T> extends true
    ? string
    : {
        [Name in keyof T & string]: NonNullable<T[Name]> extends Value
          ? never
          : NonNullable<T[Name]> extends readonly unknown[]
            ? Name extends `${string}Translation`
              ? Name
              : never
            : Left extends [unknown, ...infer Rest]
              ? `${Name}/${TranslationPath<NonNullable<T[Name]>, Rest>}`
              : `${Name}/${string}`;
      }[keyof T & string];

type Next<T, Left extends unknown[], Sign extends "." | "/"> = Left extends [unknown, ...infer Rest]
  ? Sign extends "."
    ? RecordPath<T, Rest>
    : FieldPath<T, Rest>
  : string;

/** What stands at a path of a record: nothing where a step of it is missing. */
export function valueAt(record: unknown, path: string): unknown {
  let value = record;
  for (const step of path.split(".")) {
    if (typeof value !== "object" || value === null) return value === null ? undefined : value;
    const [, name, index] = /^(.+?)(?:\[(\d+)\])?$/.exec(step) ?? [];
    value = (value as Record<string, unknown>)[name];
    if (index) value = (value as unknown[] | null | undefined)?.[Number(index)];
  }
  return value ?? undefined;
}
