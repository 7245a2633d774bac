import { ConstantProductParameter } from "~/models/constant-product-parameter";
import type { Texts } from "~/providers/texts/texts";

/** The field of a detailed filter that looks for products by how they work now. */
export const workingStatusFilter = <const Prop extends string>(prop: Prop) =>
  ({
    type: "working-status",
    prop,
    label: "LCOD_LBL_IGNITION_STATUS",
    icon: "text_fields",
    data: [
      { value: "LCOD_LBL_IGNITION_ON", label: 1 },
      { value: "LCOD_LBL_IGNITION_OFF", label: 0 },
      { value: "LCOD_LBL_CONNECTION_PROBLEM", label: -1 },
      { value: (texts: Texts) => ConstantProductParameter.generateWorkingStatusLabel(-2, texts), label: -2 },
    ],
  }) as const;
