import { hidden, min, pattern, required, type SchemaPath, type SchemaPathTree, validate } from "@angular/forms/signals";

import { picked, type Picked } from "~/components/fields/search/picked";
import type { Merging } from "~/models/edit";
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

/** The fields that belong to one source alone, all of which it needs, with the keys of their names. */
const ofSource = {
  [CAN_FRAME]: {
    CanRxCanIdValue: "LCOD_LBL_CANRX_CAN_ID_VALUE",
    CanPosition: "LCOD_LBL_CAN_POSITION",
    CanLength: "LCOD_LBL_CAN_LENGTH",
    CanResolution: "LCOD_LBL_CAN_RESOLUTION",
    CanOffset: "LCOD_LBL_CAN_OFFSET",
  },
  [GENERATED]: {
    GeneratedInputParameterOne: "LCOD_LBL_DB_ID1",
    GeneratedInputParameterTwo: "LCOD_LBL_DB_ID2",
    GeneratedOperationId: "LCOD_LBL_GENERATED_OPERATION",
    GeneratedOperationValue: "LCOD_LBL_GENERATED_OPERATION_VALUE",
  },
  [PGN_REQUEST]: {
    PgnRxCanIdValue: "LCOD_LBL_PGN_RX_CAN_VALUE",
    PgnTxCanIdValue: "LCOD_LBL_PGN_TX_CAN_VALUE",
    PgnTxData: "LCOD_LBL_PGN_TX_DATA",
    PgnTxDataLength: "LCOD_LBL_PGN_TX_DATA_LENGTH",
    PgnDataPosition: "LCOD_LBL_PGN_DATA_POSITION",
    PgnLength: "LCOD_LBL_PGN_LENGTH",
    PgnResolution: "LCOD_LBL_PGN_RESOLUTION",
    PgnOffset: "LCOD_LBL_PGN_OFFSET",
    PgnPeriod: "LCOD_LBL_PGN_PERIOD",
  },
  [PADAS]: {
    PadasSourceId: "LCOD_LBL_PADAS_SOURCE",
    PadasSourceValue: "LCOD_LBL_PADAS_SOURCE_VALUE",
  },
} satisfies Record<number, Partial<Record<keyof DefinitionFields, string>>>;

export const sourceLabels = {
  ...ofSource[CAN_FRAME],
  ...ofSource[GENERATED],
  ...ofSource[PGN_REQUEST],
  ...ofSource[PADAS],
};

/** Arguments mean nothing to another operation, nor anything of a source to the next one. */
export const belowSource = {
  ...Object.fromEntries(
    Object.entries(sourceLabels).map(([name, called]) => [name, { field: "ParameterSourceId", called } as const]),
  ),
  GeneratedOperationValue: { field: "GeneratedOperationId", called: sourceLabels.GeneratedOperationValue },
  PadasSourceValue: { field: "PadasSourceId", called: sourceLabels.PadasSourceValue },
} satisfies Merging<DefinitionFields>["below"];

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
  for (const [source, labels] of Object.entries(ofSource))
    for (const name of Object.keys(labels).map((name) => path[name as keyof typeof path] as SchemaPath<unknown>)) {
      hidden(name, ({ valueOf }) => valueOf(path.ParameterSourceId) !== Number(source));
      required(name, { when: () => choices().source === Number(source) });
    }
}
