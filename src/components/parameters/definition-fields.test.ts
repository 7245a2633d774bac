/*
 * Checks two things about parameter definitions: which combinations of fields the rules let
 * through, and what becomes of typed values when others have meanwhile chosen another source or
 * operation. The first part builds a real signal form for each case, the second merges an edit
 * with the fields as they stand today.
 */
import { signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { form } from "@angular/forms/signals";

import { Edit } from "~/models/edit";
import type { Parameter } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";
import {
  belowSource,
  CAN_FRAME,
  type Choices,
  DECIMAL,
  type DefinitionFields,
  definitionFields,
  definitionRules,
  GENERATED,
  PGN_REQUEST,
  WHOLE,
} from "./definition-fields";

const SENSOR = 4;
/**
 * The minimum of 10 lies above the maximum of 5, and cases with these limits are still expected to
 * be valid: their order isn't among the rules.
 */
const limits = { DefaultValue: 0, MinValue: 10, MaxValue: 5 };
/**
 * Holds a zero, a fraction and a negative number, which must all count as given; a rule that took
 * 0 for a gap would fail here.
 */
const can = { CanPosition: 0, CanLength: 8, CanResolution: 0.5, CanOffset: -40 };
const stored = { VariableTypeId: WHOLE, ...limits };
const parameter = { Id: 95 } as Parameter;
/**
 * Lacks the second input on purpose; the cases add it as mere text, which is refused, or as a
 * parameter, which passes.
 */
const generated = { GeneratedOperationId: 1, GeneratedOperationValue: "()", GeneratedInputParameterOne: parameter };

describe("a parameter definition can be saved", () => {
  // Each case gives the expected validity, its title, the choices made and the fields that differ
  // from empty ones. Pairs show where a rule ends: a maximum of 5.5 fails for whole numbers and
  // passes for decimal ones, and "?" matters only to the source it belongs to.
  it.each<[boolean, string, Choices, Partial<DefinitionFields>]>([
    [false, "before a source is chosen", {}, stored],
    [true, "with gaps that were stored", {}, { ParameterSourceId: CAN_FRAME, ...stored }],
    [false, "without its limits", {}, { ParameterSourceId: CAN_FRAME, ...stored, MinValue: null }],
    [true, "with what its source asks for", { source: CAN_FRAME }, { ...can, CanRxCanIdValue: "1a2B" }],
    [false, "with a gap there", { source: CAN_FRAME }, { ...can, CanRxCanIdValue: "1a2B", CanLength: null }],
    [false, "with 0x before a number", { source: CAN_FRAME }, { ...can, CanRxCanIdValue: "0x1A" }],
    [false, "with a blank in a number", { source: CAN_FRAME }, { ...can, CanRxCanIdValue: "1A 2B" }],
    [true, "whatever another source left behind", {}, { ParameterSourceId: SENSOR, ...stored, PgnTxData: "?" }],
    [false, "with that of its own", {}, { ParameterSourceId: PGN_REQUEST, ...stored, PgnTxData: "?" }],
    [true, "with a source that asks for nothing", { source: SENSOR }, {}],
    [false, "with whole numbers that are missing", { source: SENSOR, values: WHOLE }, {}],
    [false, "with whole numbers that are none", { source: SENSOR, values: WHOLE }, { ...limits, MaxValue: 5.5 }],
    [true, "with decimal numbers", { source: SENSOR, values: DECIMAL }, { ...limits, MaxValue: 5.5 }],
    [false, "with one input alone", { source: GENERATED }, generated],
    [false, "with typed text", { source: GENERATED }, { ...generated, GeneratedInputParameterTwo: "Speed" }],
    [true, "with two inputs", { source: GENERATED }, { ...generated, GeneratedInputParameterTwo: parameter }],
  ])("(%s) %s", (isValid, _, choices, fields) => {
    // Later parts win: empty fields first, then the chosen source, then the fields of the case. A
    // case without choices can so still carry a source, as a stored definition does.
    const value = { ...definitionFields(), ParameterSourceId: choices.source ?? null, ...fields };
    const tree = TestBed.runInInjectionContext(() =>
      form(signal(value), (path) => definitionRules(path, () => choices, TestBed.inject(Texts))),
    );
    expect(tree().valid()).toBe(isValid);
  });
});

describe("what is typed for the source of a definition", () => {
  const framed = { ...definitionFields(), ParameterSourceId: CAN_FRAME, Desc: "Speed", CanLength: 8 };
  const summed = { ...definitionFields(), ParameterSourceId: GENERATED, GeneratedOperationId: 1 };

  // Each case lists the fields as read, what was typed, the fields as they are today, the expected
  // outcome and the labels of what is lost. In the first, the length typed as 9 goes because the
  // source has changed from a frame to a generated one, while "Engine" stays, as the description
  // hangs on no source. In the second, "(1,2)" belonged to operation 1 and gives way to the "(3)"
  // of operation 2.
  it.each<[string, DefinitionFields, Partial<DefinitionFields>, DefinitionFields, Partial<DefinitionFields>, string[]]>(
    [
      [
        "source",
        framed,
        { CanLength: 9, Desc: "Engine" },
        summed,
        { ...summed, Desc: "Engine" },
        ["LCOD_LBL_CAN_LENGTH"],
      ],
      [
        "operation",
        summed,
        { GeneratedOperationValue: "(1,2)" },
        { ...summed, GeneratedOperationId: 2, GeneratedOperationValue: "(3)" },
        { GeneratedOperationId: 2, GeneratedOperationValue: "(3)" },
        ["LCOD_LBL_GENERATED_OPERATION_VALUE"],
      ],
    ],
  )("goes when others choose another %s, and is named", (_, read, typed, today, stored, lost) => {
    const merged = new Edit({ below: belowSource }, read).over({ ...read, ...typed }, today);
    // Fields that aren't listed may differ, but an array has to match in length too, so nothing
    // more may be named as lost.
    expect(merged).toMatchObject({ fields: stored, lost });
  });
});
