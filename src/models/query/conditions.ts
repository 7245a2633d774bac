import { foldedTest, literal, twoCaseTest } from "./literal";

/** The record behind a navigation; none behind a list, whose records are asked one by one. */
type Behind<T> = NonNullable<T> extends readonly unknown[] ? never : NonNullable<T>;

/** A path such as "Device/SerialCode" when the record has it, else nothing that compiles. */
export type PathOf<T, Path extends string> = Path extends `${infer Head}/${infer Rest}`
  ? Head extends keyof T
    ? Rest extends PathOf<Behind<T[Head]>, Rest>
      ? Path
      : never
    : never
  : Path extends keyof T & string
    ? Path
    : never;

/** Conditions on a record's fields. Typed text can't leave its quotes, and a wrong field doesn't compile. */
export class Conditions<T> {
  /** The field holds the text, in whatever letters. */
  contains<Path extends string>(path: Path & PathOf<T, Path>, text = ""): string {
    return `contains(tolower(${path}), tolower(${literal(text)}))`;
  }

  /** The field holds the text, also where it is written in Turkish capitals. */
  twoCase<Path extends string>(path: Path & PathOf<T, Path>, text = ""): string {
    return twoCaseTest(path, text);
  }

  /** The same for units, roles and events, which compare the field in small letters alone. */
  folded<Path extends string>(path: Path & PathOf<T, Path>, text = ""): string {
    return `(${foldedTest(path, text)})`;
  }

  /** Some row of a list of translations holds the text. */
  anyName<Path extends string>(path: Path & PathOf<T, Path>, text = ""): string {
    return `${path}/any(c: contains(tolower(c/Value), tolower(${literal(text)})))`;
  }

  /** The same, also where it is written in Turkish capitals. */
  anyFoldedName<Path extends string>(path: Path & PathOf<T, Path>, text = ""): string {
    return `${path}/any(c: ${foldedTest("c/Value", text)})`;
  }
}

/** Leaves out what was deleted. Such records stay stored for those that hold them. */
export const notDeleted = "StatusId ne 3";

/** Leaves these records out. It continues another condition, as there may be none to leave out. */
export function except(ids: readonly number[]): string {
  return ids.length > 0 ? ` and not(Id in (${ids.join(", ")}))` : "";
}

/**
 * The same for members, however many they are: by what the stored ones meet, by those that were removed since, and those
 * that were added.
 */
export function outside(members: string, removed: readonly number[], added: readonly number[]): string {
  return ` and (not ${members} or Id in (${removed.join(", ")}))${except(added)}`;
}

/** Leaves out the record that looks for another one, such as its parent. A new record has no id yet. */
export function otherThan(id?: number | "new" | null): string {
  return typeof id === "number" ? ` and Id ne ${id}` : "";
}
