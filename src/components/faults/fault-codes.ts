import type { FaultList } from "~/models/system/records";

export interface FaultCode {
  caption: string;
  /** What the caption stands for. */
  meaning: string;
  value: string | number | null;
}

/** The codes that tell which fault a product has reported: those of its CAN bus, else what its own display shows. */
export function faultCodes(
  fault: Pick<FaultList, "Spn" | "Fmi" | "SourceCanId" | "DisplayCode" | "WarningCode">,
): readonly FaultCode[] {
  const { Spn, Fmi, SourceCanId, DisplayCode, WarningCode } = fault;
  if (Spn !== -1 && Fmi !== -1) {
    return [
      { caption: "SPN:", meaning: "SPN", value: Spn },
      { caption: "FMI:", meaning: "FMI", value: Fmi },
      { caption: "SCI:", meaning: "SourceCanID", value: SourceCanId },
    ];
  }
  if (DisplayCode) return [{ caption: "Display Code:", meaning: "Display Code", value: DisplayCode }];
  if (WarningCode) return [{ caption: "Warning Code:", meaning: "Warning Code", value: WarningCode }];
  return [];
}
