// Written by scripts/models.ts. Related records are there only when a query expands them.

export interface GpsHistory {
  Id: number;
  InboxId: number;
  ProductId: number;
  DeviceId: number | null;
  DeviceSerialCode: string | null;
  /** 0 with Longitude 0 = no position. */
  Latitude: number;
  Longitude: number;
  /** Feet. */
  Altitude: number | null;
  /** 0 = standing. */
  GnssSpeed: number;
  /** Degrees. */
  GnssTrueCourse: number;
  /** Spelled so. */
  NumberOfSatalites: number;
  Gpsvalid: boolean;
  DeviceDateTime: string;
  ParserDateTime: string;
}

export interface FaultHistory {
  Id: number;
  FaultDefinitionId: number | null;
  ProductId: number;
  DeviceId: number | null;
  Spn: number;
  Fmi: number;
  DisplayCode: number | null;
  WarningCode: number | null;
  SourceCanId: string | null;
  Oc: number;
  FaultStatus: boolean;
  DeviceDateTime: string;
}

/** One row for each maintenance done. */
export interface MaintenanceHistory {
  Id: number;
  MaintenanceId: number;
  LocalMaintenanceNo: number;
  ProductId: number;
  DeviceId: number | null;
  DeviceSerialCode: string | null;
  MaintenanceDateTime: string;
  MaintenanceWorkingHour: number | null;
  MaintenanceKm: number | null;
  Description: string | null;
  CreateDateTime: string;
}

export interface ParameterHistory {
  Id: number;
  InboxId: number;
  ProductId: number;
  ParameterId: number;
  /** 14 seconds, 12 hours. */
  ParameterUnitTypeId: number;
  Value: number | null;
  DeviceId: number | null;
  DeviceSerialCode: string | null;
  CompanyId: number;
  Latitude: number | null;
  Longitude: number | null;
  Altitude: number | null;
  ParameterUpdateType: string | null;
  ParameterUpdateTypeId: number | null;
  DeviceDateTime: string;
  ParserDateTime: string;
  LastMsgDateTime: string | null;
}

export interface IntroductionHistory {
  Id: number;
  ProductId: number;
  IMSI: string | null;
}

export interface FaultHistorySearch {
  FaultDefinitionId: number | null;
  Spn: number | null;
  Fmi: number | null;
  ProductId: number;
  SourceCanId: string | null;
  DisplayCode: number | null;
  WarningCode: number | null;
  FaultStartTime: string | null;
  FaultEndTime: string | null;
  /** Duration class 0 to 7. */
  Time: number | null;
}

export interface FaultEpisode {
  FaultStartTime: string;
  /** Null while it lasts. */
  FaultEndTime: string | null;
  FaultStatus: boolean;
  /** Capitals here, Spn elsewhere; the same for FMI and OC. */
  SPN: number;
  FMI: number;
  OC: number;
  DeviceId: number | null;
  SourceCanId: string | null;
}

export interface ParameterHistorySearch {
  ParameterIds: number[];
  ProductIds: number[];
  MinDate: string | null;
  MaxDate: string | null;
}

export interface ReportRequest {
  /** Local time with offset, to the second; the same for MaxDate. */
  MinDate: string | null;
  MaxDate: string | null;
  Ids: number[];
  ParameterId: number;
  ReportDataProcessTypeId: number;
  ProductTypeId: number | null;
}

export interface ReportSeries {
  Id: number;
  Name: string;
  /** ForAxisChart true: points [time, value], time in milliseconds since 1970 UTC; false: one value in Data[0][0]. */
  Data: number[][];
}

export interface CardDataRow {
  Name: string;
  ParameterId: number;
  Data: number[][];
}
