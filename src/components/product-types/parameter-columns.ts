import type { SideRecord } from "~/components/frames/side-record";
import type { ZEPDataTableActionColumnData, ZEPDataTableColumnData } from "~/components/list/zep-data-table/columns";
import type { ProductTypeToParameterDefinition } from "~/models/system/records";

type Assignment = ProductTypeToParameterDefinition;
type Column = ZEPDataTableColumnData<Assignment>;

export const localNumber: Column = {
  name: "LocalParameterNumber",
  label: "LCOD_LBL_LOCAL_PARAMETER_NO",
  fxShow: "xs",
  sortDisabled: true,
};
export const parameterName: Column = {
  name: "ParameterDefinition.Parameter.ParameterTranslation[0].Value",
  label: "LCOD_LBL_PARAMETER_NAME",
  fxShow: "xs",
  isName: true,
};
export const definitionId: Column = {
  name: "ParameterDefinitionId",
  label: "LCOD_LBL_PARAMETER_DEF_ID",
  fxShow: "sm",
};
/** The limits that the type sets, not those of the definition. */
export const limits: Column = {
  name: "MinValue",
  label: "LCOD_LBL_MIN_MAX_VALUE",
  fxShow: "xs",
  value: ({ MinValue, MaxValue }) => `${MinValue ?? ""}\u00a0/\u00a0${MaxValue ?? ""}`,
  isWhole: true,
  sortDisabled: true,
};
export const description: Column = {
  name: "ParameterDefinition.Parameter.ShortDesc",
  label: "LCOD_LBL_PARAMETER_DESC",
  fxShow: "sm",
};

export function flag(name: "IsVisibleInDashboard" | "IsVisibleInReports", label: string): Column {
  return {
    name,
    label,
    fxShow: "sm",
    type: "icon",
    value: (row) => (row[name] ? "check" : "close"),
    iconText: (row) => (row[name] ? "LCOD_LBL_TRUE" : "LCOD_LBL_FALSE"),
  };
}

/** Opens the definition, which all types that have it share. */
export function definitionButton(opened: SideRecord): ZEPDataTableActionColumnData<Assignment> {
  return {
    icon: "notes",
    tooltip: "LCOD_LBL_PARAMETER_DETAIL",
    onClick: ({ ParameterDefinitionId }) => opened.open(ParameterDefinitionId),
  };
}
