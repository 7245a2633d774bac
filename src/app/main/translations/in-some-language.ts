import { type SchemaPathTree, validate } from "@angular/forms/signals";

import type { Texts } from "~/providers/texts/texts";

/** A rule for forms: there is a text in one language at least. The field of the first one says so. */
export function inSomeLanguage(
  path: SchemaPathTree<Record<string, string>>,
  [first]: readonly { Code: string }[],
  texts: Texts,
): void {
  validate(path[first.Code], ({ valueOf }) =>
    Object.values(valueOf(path)).some((text) => text.trim())
      ? undefined
      : { kind: "required", message: texts.own("oneLanguage") },
  );
}
