import type { ListDefinition } from "~/components/frames/list-definition";
import type { ParameterDefinition, ProductTypeToParameterDefinition } from "~/models/system/records";

type Assignment = ProductTypeToParameterDefinition;

const columns = [
  ["ParameterId", "LCOD_LBL_ID"],
  ["Desc", "LCOD_LBL_NAME"],
  ["DefaultValue", "LCOD_LBL_DEFAULT_VALUE"],
  ["MinValue", "LCOD_LBL_MIN_VALUE"],
  ["MaxValue", "LCOD_LBL_MAX_VALUE"],
  ["CanRxCanIdValue", "LCOD_LBL_CAN_RX_CAN_ID"],
  ["CanPosition", "LCOD_LBL_CAN_POSITION"],
  ["CanLength", "LCOD_LBL_CAN_LENGTH"],
  ["CanResolution", "LCOD_LBL_CAN_RESOLUTION"],
  ["CanOffset", "LCOD_LBL_CAN_OFFSET"],
  ["GeneratedInputParameterOneId", "LCOD_LBL_GENERATED_INPUT_PARAMETER_ONE"],
  ["GeneratedInputParameterTwoId", "LCOD_LBL_GENERATED_INPUT_PARAMETER_TWO"],
  ["GeneratedOperationId", "LCOD_LBL_GENERATED_OPERATION"],
  ["GeneratedOperationValue", "LCOD_LBL_GENERATED_OPERATION_VALUE"],
  ["PgnRxCanIdValue", "LCOD_LBL_PGN_RX_CAN_ID"],
  ["PgnTxCanIdValue", "LCOD_LBL_PGN_TX_CAN_ID"],
  ["PgnTxData", "LCOD_LBL_PGN_TX_DATA"],
  ["PgnTxDataLength", "LCOD_LBL_PGN_TX_DATA_LENGTH"],
  ["PgnDataPosition", "LCOD_LBL_PGN_DATA_POSITION"],
  ["PgnLength", "LCOD_LBL_PGN_LENGTH"],
  ["PgnResolution", "LCOD_LBL_PGN_RESOLUTION"],
  ["PgnOffset", "LCOD_LBL_PGN_OFFSET"],
  ["PgnPeriod", "LCOD_LBL_PGN_PERIOD"],
  ["PadasSourceId", "LCOD_LBL_PADAS_SOURCE_ID"],
  ["PadasSourceValue", "LCOD_LBL_PADAS_SOURCE_VALUE"],
] as const satisfies readonly (readonly [keyof ParameterDefinition, string])[];

/** The workbook of assigned parameters tells how units get at their values: it is about the definitions. */
export function parameterWorkbook(names: string): ListDefinition<Assignment>["excel"] {
  return {
    title: "LCOD_LBL_PARAMETER_LIST",
    expand: `ParameterDefinition($expand=ParameterSource, ParameterUnitType, Parameter($expand=${names}))`,
    order: "ParameterDefinitionId",
    columns: [
      ...columns.map(([field, label]) => ({ name: `ParameterDefinition.${field}`, label }) as const),
      { name: "ParameterDefinition.ParameterUnitType.Desc", label: "LCOD_LBL_PARAMETER_UNIT_TYPE" },
    ],
  };
}
