/*
 * Writes two fixed lists into the database: the conditions a device can test, then the triggers
 * that combine them. addTriggers stores the conditions first and then creates the triggers one by
 * one, each with its steps and its links nested inside. The links point at rows of
 * ProductTypeToParameterDefinition, so those rows must exist before the call.
 */
import type { TypeIds } from "./product-types.ts";
import type { Sample } from "./sample.ts";

/** When a device sends a value at once instead of with its next report. */

/** Lists show their names as they are, forms look for a text of that name. */
const supports: readonly { name: string; text: string; values: number; status?: number }[] = [
  { name: "ON_CHANGE", text: "Değer değişince gönderir", values: 0 },
  { name: "EVERY_SECONDS", text: "Verilen saniyede bir gönderir", values: 1 },
  { name: "ABOVE_LIMIT", text: "Değer bu süre boyunca sınırın üstündeyse", values: 2 },
  { name: "BELOW_LIMIT", text: "Değer bu süre boyunca sınırın altındaysa", values: 2 },
  { name: "ENTERS_ZONE", text: "Cihazdaki bölgelerden birine girince: bölge sırası", values: 1 },
  { name: "SHAKEN", text: "Araç kapalıyken sarsılırsa: eşik (mg)", values: 1, status: 2 },
  { name: "TEST", text: "Deneme", values: 0, status: 3 },
];

interface Trigger {
  parameter: number;
  text: string;
  /** Kinds of products that use it. */
  types: readonly string[];
  /**
   * The support number counts the lines of `supports` from 1, so moving a line there changes what
   * the steps mean. The string carries as many numbers as that line's `values`: '(90,10)' goes
   * with 3, ABOVE_LIMIT, which takes two. The third place is a parameter id, stored as null when
   * left out.
   */
  steps: readonly (readonly [support: number, values: string, onlyWhile?: number])[];
}

// prettier-ignore
const triggers: readonly Trigger[] = [
  { parameter: 264, text: 'Kontak açılınca veya kapanınca', types: ['excavator', 'tractor-unit', 'dump-truck'], steps: [[1, '()']] },
  { parameter: 4, text: 'Aşırı hız: 90 km/sa üstü', types: ['tractor-unit', 'dump-truck', 'tanker'], steps: [[3, '(90,10)', 264], [2, '(60)']] },
  { parameter: 4, text: 'Şantiye içi hız: 30 km/sa üstü', types: ['wheel-loader'], steps: [[3, '(30,5)']] },
  { parameter: 3, text: 'Hararet: 105 °C üstü', types: ['excavator', 'wheel-loader', 'bulldozer'], steps: [[3, '(105,20)', 264]] },
  { parameter: 1, text: 'Yakıt %10 altında', types: ['generator'], steps: [[4, '(10,60)']] },
];

export function addTriggers(sample: Sample, types: TypeIds): void {
  const { db } = sample;
  for (const { name, text, values, status = 1 } of supports)
    db.table("system", "TriggerDefinitionSupport").insert({
      Name: name,
      Desc: text,
      PropertyCount: values,
      StatusId: status,
    });
  const links = db.table("system", "ProductTypeToParameterDefinition");
  for (const [index, trigger] of triggers.entries()) {
    // A trigger hangs on the pairing of type and parameter, not on the type alone. A listed type
    // without such a row is passed over, and a trigger that finds none is still created, without
    // links.
    const users = links
      .where("ParameterId", trigger.parameter)
      .filter(({ ProductTypeId }) => trigger.types.some((type) => types[type] === ProductTypeId));
    // The second trigger passes 560 to sample.day, its two steps 560 and 559.
    db.create("system", "TriggerDefinition", {
      ParameterId: trigger.parameter,
      Description: trigger.text,
      StatusId: 1,
      CreatedTime: sample.day(600 - 40 * index),
      TriggerDefinitionOperation: trigger.steps.map(([support, values, onlyWhile], step) => ({
        TriggerDefinitionSupportId: support,
        TriggerDefinitonSupportValue: values,
        ConditionParameterId: onlyWhile ?? null,
        StatusId: 1,
        CreatedTime: sample.day(600 - 40 * index - step),
      })),
      ProductTypeToParameterDefinitionToTriggerDefinition: users.map(({ Id }) => ({
        ProductTypeToParameterDefinitionId: Id,
      })),
    });
  }
}
