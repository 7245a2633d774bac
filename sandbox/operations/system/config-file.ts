/*
 * Turns the parameter links and config values of a product type into the text of a configuration
 * file. writeConfig takes the links in order of their local number, writes a P line for each with
 * its T lines right after it, and ends with the C lines. Problems are collected instead of thrown,
 * so one run can report several of them. The caller decides what they mean: generate in configs.ts
 * refuses the file on errors but only passes mismatches on.
 */
import type { Call } from "../../call.ts";
import type { Cell, Row } from "../../store.ts";
import { nameOf } from "./names.ts";
import { find, linked, rowsOf } from "./records.ts";
import { inherited } from "./type-links.ts";

/** The file that tells the units of a product type which values to read, how, and what to send when they change. */

interface GenerationError {
  ParameterName: string;
  LocalParameterNumber: Cell;
  ErrorMessage: string;
  UserMessage: string | null;
}

/**
 * Doesn't stop the file: either the parameter was left out because its definition isn't active, or
 * its limits are wider than the definition's.
 */
interface Mismatch {
  ParameterName: string;
  Reason: string;
}

interface ConfigFile {
  /** Rows by line feed, cells by semicolon. */
  content: string;
  errors: GenerationError[];
  mismatches: Mismatch[];
}

/** What a definition says about each way to get a value, by its ParameterSourceId; the first fields must be filled. */
const sources: Record<number, { required: string[]; others: string[] }> = {
  1: { required: ["CanRxCanIdValue", "CanPosition", "CanLength", "CanResolution"], others: ["CanOffset"] },
  2: {
    required: ["GeneratedOperationId", "GeneratedInputParameterOneId"],
    others: ["GeneratedInputParameterTwoId", "GeneratedOperationValue"],
  },
  3: {
    required: ["PgnRxCanIdValue", "PgnTxCanIdValue", "PgnTxData", "PgnDataPosition", "PgnLength", "PgnResolution"],
    others: ["PgnTxDataLength", "PgnOffset", "PgnPeriod"],
  },
  6: { required: ["PadasSourceId"], others: ["PadasSourceValue"] },
};
/**
 * Each of these is tested only where the definition's source requires it.
 */
const hexadecimal = ["CanRxCanIdValue", "PgnRxCanIdValue", "PgnTxCanIdValue", "PgnTxData"];

export function writeConfig(call: Call, typeId: Cell): ConfigFile {
  const errors: GenerationError[] = [];
  const mismatches: Mismatch[] = [];
  const lines: string[] = [];
  const numbers = new Set<Cell>();

  const links = inherited(call, "ProductTypeToParameterDefinition", "ParameterDefinitionId", typeId)
    .filter((link) => link["IsParserActive"])
    .sort((one, other) => Number(one["LocalParameterNumber"]) - Number(other["LocalParameterNumber"]));
  for (const link of links) {
    const definition = find(call, "ParameterDefinition", link["ParameterDefinitionId"]);
    const name = nameOf(call, "Parameter", link["ParameterId"]);
    // A missing definition is treated like a passive one. Skipping comes before the local number
    // is noted, so a skipped parameter doesn't block that number for another.
    if (definition?.["StatusId"] !== 1) {
      mismatches.push({ ParameterName: name, Reason: "LCOD_LBL_PASSIVE" });
      continue;
    }
    if (exceeds(link, definition)) mismatches.push({ ParameterName: name, Reason: "LCOD_LBL_MIN_MAX_VALUE" });
    const number = link["LocalParameterNumber"];
    const refuse = (ErrorMessage: string, UserMessage: string | null = null) =>
      errors.push({ ParameterName: name, LocalParameterNumber: number, ErrorMessage, UserMessage });
    // Number 0 counts as missing too. This test has to come first, because missing numbers are
    // also added to the set and would otherwise be reported as duplicates.
    if (!number) refuse("The local parameter number is missing.");
    else if (numbers.has(number)) refuse("Another parameter has the same local number.");
    numbers.add(number);

    // A source that isn't in the table requires nothing, and its P line ends after the two limits.
    const { required, others } = sources[Number(definition["ParameterSourceId"])] ?? { required: [], others: [] };
    for (const field of required)
      if (definition[field] === null || definition[field] === "") refuse(`${field} is missing.`);
    // One character outside 0-9 and a-f is enough: 18FF passes, 0x18 is refused for its x. An
    // empty field passes here, as the loop above has reported it.
    for (const field of hexadecimal.filter((field) => required.includes(field)))
      if (/[^\da-f]/i.test(String(definition[field] ?? "")))
        refuse(`${field} is not hexadecimal.`, "LCOD_LBL_MUST_BE_HEX");
    // The order in the table is the order of the cells. Empty fields keep their place: source 1
    // without CanOffset gives a line that ends in an empty cell.
    const settings = [...required, ...others].map((field) => definition[field]);
    lines.push(
      line(
        "P",
        number,
        link["ParameterId"],
        definition["ParameterSourceId"],
        link["MinValue"],
        link["MaxValue"],
        ...settings,
      ),
    );
    lines.push(...triggerLines(call, link));
  }
  // Has to run before the C lines are added, since those alone would fill the list and hide that
  // no parameter was written.
  if (!lines.length && !errors.length)
    errors.push({
      ParameterName: "",
      LocalParameterNumber: null,
      ErrorMessage: "The product type has no active parameter definition.",
      UserMessage: null,
    });

  for (const value of linked(call, "ConfigData", inherited(call, "ProductTypeToConfigData", "ConfigDataId", typeId)))
    if (value["StatusId"] === 1) lines.push(line("C", value["ParameterSourceId"], value["SendValue"]));
  return { content: lines.join("\n"), errors, mismatches };
}

/** Whether a type allows values that the definition rules out. Both limits 0 mean that there are none. */
function exceeds(link: Row, definition: Row): boolean {
  // With a definition from 0 to 100, a link from -5 to 90 exceeds it, as -5 is below 0. A limit
  // that is null counts as 0.
  const [min, max] = [Number(definition["MinValue"]), Number(definition["MaxValue"])];
  return max > min && (Number(link["MinValue"]) < min || Number(link["MaxValue"]) > max);
}

/**
 * Goes from the link to its active triggers and on to their active operations, with one line for
 * each operation. The local number is repeated in each line to tie it to the P line above.
 */
function triggerLines(call: Call, link: Row): string[] {
  const owner = "ProductTypeToParameterDefinition";
  const triggers = linked(call, "TriggerDefinition", rowsOf(call, owner, link["Id"], `${owner}ToTriggerDefinition`));
  return triggers
    .filter((trigger) => trigger["StatusId"] === 1)
    .flatMap((trigger) => rowsOf(call, "TriggerDefinition", trigger["Id"], "TriggerDefinitionOperation"))
    .filter((operation) => operation["StatusId"] === 1)
    .map((operation) =>
      line(
        "T",
        link["LocalParameterNumber"],
        operation["TriggerDefinitionSupportId"],
        operation["TriggerDefinitonSupportValue"],
        operation["ConditionParameterId"],
      ),
    );
}

/** There is no way to write a semicolon or a line feed inside a cell. */
function line(...cells: Cell[]): string {
  // A run of separators becomes one space, so "a;;b" is written as "a b". Null becomes an empty
  // cell, which keeps the later cells in position.
  return cells.map((cell) => String(cell ?? "").replace(/[;\r\n]+/g, " ")).join(";");
}
