import type { FaultList } from "~/models/system/records";

export interface FaultCode {
  /** A key or a text. */
  caption: string;
  /** What the caption stands for, where it is short for something. */
  meaning?: string;
  value: string | number | null;
}

/** The codes that tell which fault a product has reported: those of its CAN bus, else what its own display shows. */
export function faultCodes(
  fault: Pick<FaultList, "Spn" | "Fmi" | "SourceCanId" | "DisplayCode" | "WarningCode">,
): readonly FaultCode[] {
  const { Spn, Fmi, SourceCanId, DisplayCode, WarningCode } = fault;
  if (Spn !== -1 && Fmi !== -1) {
    return [
      { caption: "SPN", value: Spn },
      { caption: "FMI", value: Fmi },
      { caption: "SCI", meaning: "SourceCanID", value: SourceCanId },
    ];
  }
  if (DisplayCode) return [{ caption: "LCOD_LBL_DISPLAY_CODE", value: DisplayCode }];
  if (WarningCode) return [{ caption: "LCOD_LBL_WARNING_CODE", value: WarningCode }];
  return [];
}
