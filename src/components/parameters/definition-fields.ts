import { hidden, min, pattern, required, type SchemaPath, type SchemaPathTree, validate } from "@angular/forms/signals";

import { picked, type Picked } from "~/components/fields/search/picked";
import type { Parameter, ParameterDefinition } from "~/models/system/records";
import type { Texts } from "~/providers/texts/texts";

/** The kinds of sources that have fields of their own, by their id. */
export const CAN_FRAME = 1;
export const GENERATED = 2;
export const PGN_REQUEST = 3;
export const PADAS = 6;

/** The kinds of values that have rules of their own. */
export const WHOLE = 12;
export const DECIMAL = 13;

const codes = ["CanRxCanIdValue", "PgnRxCanIdValue", "PgnTxCanIdValue", "PgnTxData"] as const;
const texts = [...codes, "Desc", "GeneratedOperationValue", "PadasSourceValue"] as const;
const limits = ["DefaultValue", "MinValue", "MaxValue"] as const;
/** Measured from a point of their own, so they may lie below 0. */
const offsets = ["CanOffset", "PgnOffset"] as const;
const numbers = [
  ...limits,
  ...offsets,
  "ParameterSourceId",
  "ParameterUnitTypeId",
  "VariableTypeId",
  "CanPosition",
  "CanLength",
  "CanResolution",
  "GeneratedOperationId",
  "PgnTxDataLength",
  "PgnDataPosition",
  "PgnLength",
  "PgnResolution",
  "PgnPeriod",
  "PadasSourceId",
] as const;

/** What a definition says of its source and values. All of it is sent, whatever source it belongs to. */
export type DefinitionValues = Record<(typeof texts)[number], string> & Record<(typeof numbers)[number], number | null>;

export interface DefinitionFields extends DefinitionValues {
  StatusId: number;
  /** The parameter that the definition belongs to. */
  Parameter: Picked<Parameter>;
  GeneratedInputParameterOne: Picked<Parameter>;
  GeneratedInputParameterTwo: Picked<Parameter>;
}

export function definitionFields(definition?: ParameterDefinition): DefinitionFields {
  return {
    ...(Object.fromEntries([
      ...texts.map((name) => [name, definition?.[name] ?? ""]),
      ...numbers.map((name) => [name, definition?.[name] ?? null]),
    ]) as unknown as DefinitionValues),
    StatusId: definition?.StatusId ?? 1,
    Parameter: definition?.Parameter ?? null,
    GeneratedInputParameterOne: definition?.GeneratedInputParameterOne ?? null,
    GeneratedInputParameterTwo: definition?.GeneratedInputParameterTwo ?? null,
  };
}

/** What the user has chosen since he began to edit, which tells what must be filled. */
export interface Choices {
  /** The source, if he has chosen another one. */
  source?: number | null;
  /** The last kind of values that he has chosen since then and that has rules of its own. */
  values?: number;
}

/** The fields that belong to one source alone, all of which it needs. */
const ofSource: readonly (readonly [source: number, names: readonly (keyof DefinitionFields)[]])[] = [
  [CAN_FRAME, ["CanRxCanIdValue", "CanPosition", "CanLength", "CanResolution", "CanOffset"]],
  [
    GENERATED,
    ["GeneratedOperationId", "GeneratedOperationValue", "GeneratedInputParameterOne", "GeneratedInputParameterTwo"],
  ],
  [
    PGN_REQUEST,
    [
      "PgnRxCanIdValue",
      "PgnTxCanIdValue",
      "PgnTxData",
      "PgnTxDataLength",
      "PgnDataPosition",
      "PgnLength",
      "PgnResolution",
      "PgnOffset",
      "PgnPeriod",
    ],
  ],
  [PADAS, ["PadasSourceId", "PadasSourceValue"]],
];

/**
 * Whoever edits a stored definition needs its values and their kind, but may leave gaps in what belongs to its source.
 * Another source asks for all of that and for nothing else, until whole or decimal numbers are chosen: they need the
 * values again.
 */
export function definitionRules(path: SchemaPathTree<DefinitionFields>, choices: () => Choices, texts: Texts): void {
  const isStored = () => choices().source === undefined;
  const isWhole = () => choices().values === WHOLE;
  required(path.ParameterSourceId);
  required(path.VariableTypeId, { when: isStored });
  for (const name of limits) {
    required(path[name], { when: () => isStored() || isWhole() || choices().values === DECIMAL });
    validate(path[name], ({ value }) =>
      isWhole() && !Number.isInteger(value() ?? 0)
        ? { kind: "whole", message: texts.own("noWholeNumber", { example: 12 }) }
        : undefined,
    );
  }
  for (const name of [...limits, ...offsets]) min(path[name], -Infinity);
  for (const name of codes) pattern(path[name], /^[0-9A-Fa-f]*$/, { message: () => texts.get("LCOD_LBL_MUST_BE_HEX") });
  picked(path.GeneratedInputParameterOne);
  picked(path.GeneratedInputParameterTwo);
  // What is left over from another source is neither shown nor judged.
  for (const [source, names] of ofSource)
    for (const name of names.map((name) => path[name] as SchemaPath<unknown>)) {
      hidden(name, ({ valueOf }) => valueOf(path.ParameterSourceId) !== source);
      required(name, { when: () => choices().source === source });
    }
}
