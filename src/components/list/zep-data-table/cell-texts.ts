import { inject, Service } from "@angular/core";

import {
  BreachStatusPipePipe,
  FaultStatusPipe,
  IoEnginePipePipe,
  RestrictTypePipePipe,
} from "~/components/list/value-pipes";
import type { TranslationRow } from "~/models/languages";
import { valueAt } from "~/models/query/record-path";
import { type DatePattern, Dates, isDatePattern } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";
import type { ZEPDataTableColumnData } from "./columns";

/** Pipes that turn a value into the key of a text. */
const keyPipes = {
  ioEngine: new IoEnginePipePipe(),
  restrictType: new RestrictTypePipePipe(),
  faultStatus: new FaultStatusPipe(),
  breachStatus: new BreachStatusPipePipe(),
} as const;

export type CellPipe = keyof typeof keyPipes | DatePattern | "translate" | "longString";

const MAX_LENGTH = 50;

/** How the values of records are written in lists. */
@Service()
export class CellTexts {
  readonly #dates = inject(Dates);
  readonly #texts = inject(Texts);

  /** The text of what stands at a path of a row: "-" where there is nothing. */
  displayData(row: unknown, path: string, pipe?: CellPipe): string {
    return this.textOf(this.valueOf(row, path), pipe);
  }

  /** What a column holds in a row. */
  columnValue<T>(row: T, { name, value }: Pick<ZEPDataTableColumnData<T>, "name" | "value">): unknown {
    return value ? value(row) : this.valueOf(row, name);
  }

  textOf(value: unknown, pipe?: CellPipe): string {
    if (value === undefined || value === null || (typeof value === "string" && !value.trim())) return "-";
    if (typeof value === "boolean") {
      return this.applyPipe(value ? "LCOD_LBL_TRUE" : "LCOD_LBL_FALSE", pipe ?? "translate");
    }
    if (value instanceof Date) return this.#dates.text(value, isDatePattern(pipe) ? pipe : "date");
    if (typeof value !== "string" && typeof value !== "number") return "";
    return pipe ? this.applyPipe(value, pipe) : String(value);
  }

  /** The value itself. Of a translated name it is the one in the user's language, whichever row comes first. */
  valueOf(row: unknown, path: string): unknown {
    const [, names] = /^(.*Translation)\[0\]\.Value$/.exec(path) ?? [];
    return names ? this.#texts.name(valueAt(row, names) as TranslationRow[] | undefined) : valueAt(row, path);
  }

  applyPipe(value: string | number, pipe: CellPipe): string {
    if (isDatePattern(pipe)) return this.#dates.text(value, pipe);
    const text = String(value);
    if (pipe === "longString") return text.length > MAX_LENGTH ? `${text.slice(0, MAX_LENGTH)}...` : text;
    return this.#texts.get(pipe === "translate" ? text : keyPipes[pipe].transform(value));
  }
}
