/** Names of a record's lists of related records. */
type ListOf<T> = { [Member in keyof T]-?: NonNullable<T[Member]> extends readonly unknown[] ? Member : never }[keyof T];

/**
 * Makes the constructor of a record that the client creates itself: its lists start empty, and what is given is laid
 * over them. Records that are read from a back end need none.
 */
export function model<T extends object>(...lists: readonly ListOf<T>[]): new (fields?: Partial<T>) => T {
  return class {
    constructor(fields?: Partial<T>) {
      Object.assign(this, Object.fromEntries(lists.map((list) => [list, []])), fields);
    }
  } as new (fields?: Partial<T>) => T;
}
