import type { ParameterDefinition, ProductTypeToParameterDefinition, TriggerDefinition } from "~/models/system/records";
import type { ParameterSettings } from "~/providers/entities/product-type-links";

/** What a product type sets for a parameter. */
export interface ParameterAssignment {
  localParameterNumber: number | null;
  minValue: number | null;
  maxValue: number | null;
  /** Bands of the parameter's gauge as JSON: `[[0.4,"#0f0"],[1,"red"]]`. */
  colorJson: string | null;
  isActiveParse: boolean;
  isVisibleDashboard: boolean;
  isVisibleReport: boolean;
  selectedTriggerDefinitions: readonly TriggerDefinition[];
}

/** What a type begins with when it gets a parameter, or what it has set. */
export function assignmentOf(row?: ProductTypeToParameterDefinition): ParameterAssignment {
  return {
    localParameterNumber: row?.LocalParameterNumber ?? null,
    minValue: row ? row.MinValue : 0,
    maxValue: row ? row.MaxValue : 0,
    colorJson: row ? row.ColorJSON : "",
    isActiveParse: row?.IsParserActive ?? false,
    isVisibleDashboard: row?.IsVisibleInDashboard ?? false,
    isVisibleReport: row?.IsVisibleInReports ?? false,
    selectedTriggerDefinitions: (row?.ProductTypeToParameterDefinitionToTriggerDefinition ?? []).flatMap(
      ({ TriggerDefinition }) => TriggerDefinition ?? [],
    ),
  };
}

/** Limits that are left empty are 0. */
export function settingsOf(
  definition: ParameterDefinition,
  productTypeId: number,
  assignment: ParameterAssignment,
): ParameterSettings {
  return [
    definition,
    productTypeId,
    assignment.localParameterNumber,
    assignment.minValue ?? 0,
    assignment.maxValue ?? 0,
    assignment.colorJson,
    assignment.isVisibleDashboard,
    assignment.isVisibleReport,
    assignment.isActiveParse,
    assignment.selectedTriggerDefinitions,
  ];
}

/** The dialog that asks for it. */
export const assignmentDialog = async () =>
  (await import("./add-product-type-parameter-definition-dialog.component"))
    .AddProductTypeParameterDefinitionDialogComponent;
