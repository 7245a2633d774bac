// Written by scripts/models.ts. Related records are there only when a query expands them.

export interface Product {
  Id: number;
  Name: string;
  SerialNo: string | null;
  /** 1 active, 2 passive, 3 deleted (a PATCH with 3 is the delete). */
  StatusId: number;
  ProductTypeId: number | null;
  ProductModelId: number | null;
  DeviceId: number | null;
  DeliveryDate: string | null;
  CreatedTime: string;
  UpdatedTime: string | null;
  Status?: Status | null;
  ProductType?: ProductType | null;
  ProductModel?: ProductModel | null;
  Device?: Device | null;
  ViewProductList?: ViewProductList | null;
  Debt?: Debt[];
  ProductToUnitToUnitType?: ProductToUnitToUnitType[];
  ProductToAttributeValue?: ProductToAttributeValue[];
  ProductToFeatureValue?: ProductToFeatureValue[];
  PeriodicParameterValue?: PeriodicParameterValue[];
  GpsList?: GpsList[];
  FaultList?: FaultList[];
  MaintenanceList?: MaintenanceList[];
  ProductGroupToProduct?: ProductGroupToProduct[];
  GeofenceDefinitionToProduct?: GeofenceDefinitionToProduct[];
  GeofenceBreach?: GeofenceBreach[];
  ProductChart?: ProductChart[];
  ProductReportToProduct?: ProductReportToProduct[];
  GeneralReportToProduct?: GeneralReportToProduct[];
  ParameterReport?: ParameterReport[];
  ReportFeaturesToProduct?: ReportFeaturesToProduct[];
  UnitChangeRequests?: UnitChangeRequests[];
}

/** Computed, one flat row a product; Id is the product's. */
export interface ViewProductList {
  Id: number;
  ProductName: string;
  SerialNo: string | null;
  DeviceSerialNo: string | null;
  /** Icon of the product type, file name without extension. */
  ImagePath: string | null;
  ProductTypeId: number | null;
  ProductTypeName: string | null;
  StatusId: number;
  /** 1 ignition on, 0 ignition off, -1 no connection (newest value 4 to 168 hours old), -2 passive (older, or no value). */
  CalculatedStatus: number;
  /** Expired, upcoming, ok; a text here, a number on ViewMaintenanceList. */
  FinalMaintenanceStatus: string;
  /** Active faults. */
  FaultCount: number;
  /** Hours. */
  WorkingHour: number | null;
  CreatedTime: string;
  ProductType?: ProductType | null;
}

/** Newest position of a product, one row each. */
export interface GpsList {
  Id: number;
  ProductId: number;
  Latitude: number;
  Longitude: number;
  /** Feet. */
  Altitude: number | null;
  Gpsvalid: boolean;
  CalculatedStatus: number | null;
  DeviceDateTime: string;
  Product?: Product | null;
}

/** Flat row of GpsLists/GetGpsListCustom, always with its PeriodicParameterValue list. */
export interface GpsListRow {
  ProductId: number;
  ProductName: string;
  ProductSerialNo: string | null;
  DeviceSerialCode: string | null;
  ProductTypeId: number | null;
  ProductTypeName: string | null;
  /** 0 with Longitude 0 = product without a position; keep one such row. */
  Latitude: number;
  Longitude: number;
  /** Feet. */
  Altitude: number | null;
  /** UTC, sent without a zone mark. */
  DeviceDateTime: string | null;
  /** As on ViewProductList. */
  CalculatedStatus: number | null;
  /** File name without extension, null = default icon. */
  IconUrl: string | null;
  IconColorCode: string | null;
  PeriodicParameterValue?: PeriodicParameterValue[];
}

/** Newest value of each parameter of a product, one row a pair. */
export interface PeriodicParameterValue {
  Id: number;
  ProductId: number;
  ParameterId: number;
  ParameterUnitTypeId: number;
  Value: number;
  DailyStartValue: number | null;
  DeviceDateTime: string;
  Product?: Product | null;
  Parameter?: Parameter | null;
  ParameterUnitType?: ParameterUnitType | null;
}

export interface ParameterUnitType {
  /** 1 celsius, 2 bar, 3 meter, 4 percent, 5 rpm, 6 kmh, 7 kpa, 8 voltage, 9 millivoltage, 10 none, 11 angle degree, 12 hour, 13 minute, 14 second, 15 liter, 16 liter per hour, 17 gph, 18 kilometre, 19 centimetre, 20 millimetre, 21 micrometre, 22 open/close, 23 working status, 24 gear status, 25 disable/enable, 26 gear, 27 gear direction, 28 on/off, 29 gsm, 30 power boost, 31 power mode, 32 work mode, 33 battery level, 37 dynamic percentage. */
  Id: number;
  /** Interface text key; custom labels put _0, _1 … behind it. */
  Name: string;
  Desc: string | null;
  CustomOrder: number;
  /** Gauge, standart (spelled so), table, custom-label, gpsSignalSvg, batteryLevel, toggle. */
  DashboardType: string;
}

export interface ProductBrand {
  Id: number;
  /** Plain text or an interface text key. */
  Name: string;
}

export interface ProductModel {
  Id: number;
  /** Plain text or an interface text key. */
  Name: string;
  ProductBrandId: number;
  ProductBrand?: ProductBrand | null;
}

export interface ProductType {
  Id: number;
  /** Null = top of the tree. */
  ParentId: number | null;
  IconId: number | null;
  IconColorCode: string | null;
  /** 1 active, 2 passive. */
  StatusId: number;
  CreatedTime: string;
  UpdatedTime: string | null;
  Parent?: ProductType | null;
  InverseParent?: ProductType[];
  Icon?: Icon | null;
  Status?: Status | null;
  ProductTypeTranslation?: ProductTypeTranslation[];
  ProductTypeNameTranslation?: ProductTypeNameTranslation[];
  Product?: Product[];
  ProductTypeToAttribute?: ProductTypeToAttribute[];
  ProductTypeToFeatureValue?: ProductTypeToFeatureValue[];
  ProductTypeToParameterDefinition?: ProductTypeToParameterDefinition[];
  ProductTypeToFaultDefinition?: ProductTypeToFaultDefinition[];
  MaintenanceToProductType?: MaintenanceToProductType[];
  ReportToProductType?: ReportToProductType[];
  UnitReport?: UnitReport[];
  ProductReport?: ProductReport[];
  ProductGroupReport?: ProductGroupReport[];
  FeatureReport?: FeatureReport[];
  ProductReportSingleChart?: ProductReportSingleChart[];
  ParameterOrder?: ParameterOrder[];
  ParameterCustomMap?: ParameterCustomMap[];
}

/** Administrative name. */
export interface ProductTypeTranslation {
  Id: number;
  ProductTypeId: number;
  LanguageCode: string;
  Value: string;
}

/** Name shown to users. */
export interface ProductTypeNameTranslation {
  Id: number;
  ProductTypeId: number;
  LanguageCode: string;
  Value: string;
}

export interface Icon {
  Id: number;
  /** Each company has one icon named Arge, the start value of a new product type. */
  Name: string;
  /** File name without extension. */
  ImagePath: string | null;
  /** Vector path text in Base64. */
  Path: string | null;
  CompanyId: number;
  IsParameterIcon: boolean;
}

export interface ProductTypeToAttribute {
  ProductTypeId: number;
  AttributeId: number;
  ProductType?: ProductType | null;
  Attribute?: Attribute | null;
}

export interface ProductTypeToFeatureValue {
  ProductTypeId: number;
  FeatureValueId: number;
  ProductType?: ProductType | null;
  FeatureValue?: FeatureValue | null;
}

export interface ProductTypeToFaultDefinition {
  ProductTypeId: number;
  FaultDefinitionId: number;
  ProductType?: ProductType | null;
  FaultDefinition?: FaultDefinition | null;
}

export interface ProductTypeToConfigData {
  ProductTypeId: number;
  ConfigDataId: number;
  ProductType?: ProductType | null;
  ConfigData?: ConfigData | null;
}

export interface ProductTypeToParameterDefinition {
  Id: number;
  ProductTypeId: number;
  ParameterDefinitionId: number;
  /** Always that of the definition; some screens go by Parameter, others by ParameterDefinition/Parameter. */
  ParameterId: number;
  LocalParameterNumber: number | null;
  MinValue: number | null;
  MaxValue: number | null;
  /** Null, empty, or [[0.4,"#0f0"],[1,"red"]]: upper end of each band as a fraction, then its colour. */
  ColorJSON: string | null;
  IsParserActive: boolean;
  IsVisibleInDashboard: boolean;
  IsVisibleInReports: boolean;
  IsVisibleInCockpit: boolean;
  ProductType?: ProductType | null;
  ParameterDefinition?: ParameterDefinition | null;
  Parameter?: Parameter | null;
  ProductTypeToParameterDefinitionToTriggerDefinition?: ProductTypeToParameterDefinitionToTriggerDefinition[];
}

export interface ProductTypeToParameterDefinitionToTriggerDefinition {
  Id: number;
  ProductTypeToParameterDefinitionId: number;
  TriggerDefinitionId: number;
  ProductTypeToParameterDefinition?: ProductTypeToParameterDefinition | null;
  TriggerDefinition?: TriggerDefinition | null;
}

export interface MaintenanceToProductType {
  MaintenanceId: number;
  ProductTypeId: number;
  LocalMaintenanceNo: number | null;
  /** Hours; 0 or null = no such period; the same for KmPeriod (km) and DayPeriod (days). */
  WorkingHourPeriod: number | null;
  KmPeriod: number | null;
  DayPeriod: number | null;
  WarningWorkingHourPeriod: number | null;
  WarningKmPeriod: number | null;
  WarningDayPeriod: number | null;
  MinWorkingHourPeriod: number | null;
  MinKmPeriod: number | null;
  MinDayPeriod: number | null;
  MaxWorkingHourPeriod: number | null;
  MaxKmPeriod: number | null;
  MaxDayPeriod: number | null;
  /** With MonthPeriod read by the plain maintenance list only. */
  HourPeriod: number | null;
  MonthPeriod: number | null;
  Maintenance?: Maintenance | null;
  ProductType?: ProductType | null;
}

export interface Attribute {
  Id: number;
  AttributeFormatId: number;
  /** Plain name, set by the translation page; the same on Feature and FeatureValue. */
  Name: string | null;
  CustomOrder: number;
  AttributeFormat?: AttributeFormat | null;
  AttributeTranslation?: AttributeTranslation[];
  ProductToAttributeValue?: ProductToAttributeValue[];
  ProductTypeToAttribute?: ProductTypeToAttribute[];
}

export interface AttributeTranslation {
  Id: number;
  AttributeId: number;
  LanguageCode: string;
  Value: string;
}

export interface AttributeFormat {
  Id: number;
  /** Boolean, date, or an HTML input type such as text and number; one editor also knows integer, string, bool, datetime. */
  Name: string;
  /** Interface text key of the shown name. */
  Lcode: string;
  Attribute?: Attribute[];
}

export interface ProductToAttributeValue {
  ProductId: number;
  AttributeId: number;
  /** Boolean formats hold the texts true and false, date formats ISO 8601 texts. */
  Value: string | null;
  Product?: Product | null;
  Attribute?: Attribute | null;
}

export interface Feature {
  Id: number;
  ParentId: number | null;
  Name: string | null;
  CustomOrder: number;
  Parent?: Feature | null;
  InverseParent?: Feature[];
  FeatureTranslation?: FeatureTranslation[];
  FeatureValue?: FeatureValue[];
}

export interface FeatureTranslation {
  Id: number;
  FeatureId: number;
  LanguageCode: string;
  Value: string;
}

export interface FeatureValue {
  Id: number;
  FeatureId: number;
  /** The parent feature's value under which this one is offered; null when the feature has no parent. */
  ParentId: number | null;
  Name: string | null;
  Feature?: Feature | null;
  Parent?: FeatureValue | null;
  InverseParent?: FeatureValue[];
  FeatureValueTranslation?: FeatureValueTranslation[];
  ProductToFeatureValue?: ProductToFeatureValue[];
  ProductTypeToFeatureValue?: ProductTypeToFeatureValue[];
  FeatureReportToFeatureValue?: FeatureReportToFeatureValue[];
  ProductReportToFeatureValue?: ProductReportToFeatureValue[];
}

export interface FeatureValueTranslation {
  Id: number;
  FeatureValueId: number;
  LanguageCode: string;
  Value: string;
}

/** At most one value of each feature a product. */
export interface ProductToFeatureValue {
  ProductId: number;
  FeatureValueId: number;
  Product?: Product | null;
  FeatureValue?: FeatureValue | null;
}

export interface Parameter {
  /** 1 fuel level (%), 2 engine rpm, 3 coolant temperature, 4 speed, 6 fuel temperature, 11 AdBlue, 46 software version, 47 configuration version, 53 battery voltage, 59 signal level, 95 working hour, 245 CAN bus on, 264 ignition, -1 kilometre, 40000 working time in hours, 40002 total fuel in litres. */
  Id: number;
  ShortDesc: string | null;
  LongDesc: string | null;
  CustomOrder: number;
  IsCanBusOn: boolean;
  /** 0 with MaxValue 1 = on/off picture, both 0 = plain number, else a gauge. */
  MinValue: number | null;
  MaxValue: number | null;
  ValueUnit: string | null;
  /** As ColorJSON on ProductTypeToParameterDefinition; first letter lower case. */
  colorJSON: string | null;
  CompanyId: number;
  /** 1 active, 2 passive, 3 deleted. */
  StatusId: number;
  CreatedTime: string;
  Status?: Status | null;
  ParameterTranslation?: ParameterTranslation[];
  ParameterPermission?: ParameterPermission[];
  ParameterDefinition?: ParameterDefinition[];
  PeriodicParameterValue?: PeriodicParameterValue[];
  ParameterCustomMap?: ParameterCustomMap[];
  ProductChart?: ProductChart[];
  Chart?: Chart[];
  UnitReport?: UnitReport[];
  ProductReport?: ProductReport[];
  ProductGroupReport?: ProductGroupReport[];
  FeatureReport?: FeatureReport[];
  GeneralReportToParameter?: GeneralReportToParameter[];
  ParameterReportToParameter?: ParameterReportToParameter[];
}

export interface ParameterTranslation {
  Id: number;
  ParameterId: number;
  LanguageCode: string;
  Value: string;
}

export interface ParameterPermission {
  Id: number;
  ParameterId: number;
  /** A role of the auth back end. */
  RoleId: number;
  Parameter?: Parameter | null;
}

export interface ParameterDefinition {
  Id: number;
  ParameterId: number | null;
  /** 1 CAN frame, 2 generated from two parameters, 3 PGN request, 6 padas source; other ids have no fields of their own. */
  ParameterSourceId: number;
  /** 12 whole numbers, 13 decimal numbers. */
  VariableTypeId: number | null;
  ParameterUnitTypeId: number | null;
  Desc: string | null;
  DefaultValue: number | null;
  MinValue: number | null;
  MaxValue: number | null;
  /** 1 active, 2 passive, 3 deleted. */
  StatusId: number;
  /** Hexadecimal digits without 0x, as PgnRxCanIdValue, PgnTxCanIdValue and PgnTxData. */
  CanRxCanIdValue: string | null;
  CanPosition: number | null;
  CanLength: number | null;
  CanResolution: number | null;
  CanOffset: number | null;
  GeneratedOperationId: number | null;
  /** Argument text (3,5) or (), as PadasSourceValue. */
  GeneratedOperationValue: string | null;
  GeneratedInputParameterOneId: number | null;
  GeneratedInputParameterTwoId: number | null;
  PgnRxCanIdValue: string | null;
  PgnTxCanIdValue: string | null;
  PgnTxData: string | null;
  PgnTxDataLength: number | null;
  PgnDataPosition: number | null;
  PgnLength: number | null;
  PgnResolution: number | null;
  PgnOffset: number | null;
  PgnPeriod: number | null;
  PadasSourceId: number | null;
  PadasSourceValue: string | null;
  Parameter?: Parameter | null;
  ParameterSource?: ParameterSource | null;
  VariableType?: VariableType | null;
  ParameterUnitType?: ParameterUnitType | null;
  GeneratedOperation?: GeneratedOperation | null;
  GeneratedInputParameterOne?: Parameter | null;
  GeneratedInputParameterTwo?: Parameter | null;
  PadasSource?: PadasSource | null;
  ProductTypeToParameterDefinition?: ProductTypeToParameterDefinition[];
}

export interface ParameterSource {
  /** 1 CAN frame, 2 generated, 3 PGN request, 6 padas source, others allowed. */
  Id: number;
  Name: string;
  /** First letter lower case; false locks edit and delete. */
  isEditable: boolean;
  /** 1 active, 2 passive, 3 deleted; the same on the next four types. */
  StatusId: number;
  ParameterDefinition?: ParameterDefinition[];
  ConfigData?: ConfigData[];
}

export interface VariableType {
  /** Must hold 12 (whole numbers) and 13 (decimal numbers). */
  Id: number;
  Name: string;
  StatusId: number;
  ParameterDefinition?: ParameterDefinition[];
}

export interface GeneratedOperation {
  Id: number;
  Name: string;
  Desc: string | null;
  PropertyCount: number;
  StatusId: number;
  ParameterDefinition?: ParameterDefinition[];
}

export interface PadasSource {
  Id: number;
  Name: string;
  Desc: string | null;
  PropertyCount: number;
  StatusId: number;
  ParameterDefinition?: ParameterDefinition[];
}

export interface TriggerDefinitionSupport {
  Id: number;
  /** Plain text or an interface text key. */
  Name: string;
  Desc: string | null;
  PropertyCount: number;
  StatusId: number;
  TriggerDefinitionOperation?: TriggerDefinitionOperation[];
}

export interface TriggerDefinition {
  Id: number;
  ParameterId: number;
  Description: string;
  /** 1 active, anything else not. */
  StatusId: number;
  CreatedTime: string;
  Parameter?: Parameter | null;
  TriggerDefinitionOperation?: TriggerDefinitionOperation[];
  ProductTypeToParameterDefinitionToTriggerDefinition?: ProductTypeToParameterDefinitionToTriggerDefinition[];
}

export interface TriggerDefinitionOperation {
  Id: number;
  TriggerDefinitionId: number;
  TriggerDefinitionSupportId: number;
  /** Spelled so; argument text (5,10). */
  TriggerDefinitonSupportValue: string;
  ConditionParameterId: number | null;
  /** 1 active, 2 passive, 3 deleted. */
  StatusId: number;
  CreatedTime: string;
  TriggerDefinition?: TriggerDefinition | null;
  TriggerDefinitionSupport?: TriggerDefinitionSupport | null;
  ConditionParameter?: Parameter | null;
}

export interface ConfigData {
  Id: number;
  Explanation: string;
  SendValue: string;
  ParameterSourceId: number;
  /** 1 active, 2 passive, 3 deleted. */
  StatusId: number;
  CreatedTime: string;
  UpdatedTime: string | null;
  ParameterSource?: ParameterSource | null;
  ProductTypeToConfigData?: ProductTypeToConfigData[];
}

export interface GeneratedConfig {
  Id: number;
  ProductTypeId: number;
  Description: string;
  /** Rows by line feed, cells by semicolon. */
  FileContext: string;
  PcfgVersion: string;
  PfileFormat: string;
  /** 1 active, 2 passive. */
  StatusId: number;
  CreatedTime: string;
  UpdatedTime: string | null;
  ProductType?: ProductType | null;
}

export interface FaultDefinition {
  Id: number;
  /** -1 = none, as Fmi. */
  Spn: number;
  Fmi: number;
  /** 0 or less = none, as WarningCode. */
  DisplayCode: number | null;
  WarningCode: number | null;
  SourceCanId: string | null;
  Description: string | null;
  FaultTranslation?: FaultTranslation[];
  ProductTypeToFaultDefinition?: ProductTypeToFaultDefinition[];
  FaultList?: FaultList[];
}

export interface FaultTranslation {
  Id: number;
  FaultDefinitionId: number;
  LanguageCode: string;
  Value: string;
}

/** Current state of a reported code, one row a code and product. */
export interface FaultList {
  Id: number;
  /** Null when no definition has these codes: the row has no name then. */
  FaultDefinitionId: number | null;
  ProductId: number;
  DeviceId: number | null;
  CompanyId: number;
  /** -1 = none, as Fmi and Oc; 99999 is left out of the alarm chart. */
  Spn: number;
  /** 250 is left out of the alarm chart. */
  Fmi: number;
  DisplayCode: number | null;
  WarningCode: number | null;
  SourceCanId: string | null;
  /** Number of occurrences. */
  Oc: number;
  /** True active, false passive. */
  FaultStatus: boolean;
  Latitude: number | null;
  Longitude: number | null;
  DeviceDateTime: string;
  ParserDateTime: string;
  FaultDefinition?: FaultDefinition | null;
  Product?: Product | null;
  Device?: Device | null;
}

export interface Maintenance {
  Id: number;
  Number: number | null;
  Description: string | null;
  MaintenanceTranslation?: MaintenanceTranslation[];
  MaintenanceToProductType?: MaintenanceToProductType[];
  MaintenanceList?: MaintenanceList[];
}

export interface MaintenanceTranslation {
  Id: number;
  MaintenanceId: number;
  LanguageCode: string;
  Value: string;
}

/** Last done maintenance of one definition on one product, one row a pair; the fields from MaintenanceNumber on are computed. */
export interface MaintenanceList {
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
  MaintenanceNotificationState: number;
  CreateDateTime: string;
  /** The definition's Number. */
  MaintenanceNumber: number | null;
  /** The definition's name in that language; likewise en and es. */
  tr: string | null;
  en: string | null;
  es: string | null;
  ProductName: string;
  ProductTypeId: number | null;
  /** Newest value of the product's device. */
  DeviceDateTime: string;
  /** MaintenanceWorkingHour plus the type's WorkingHourPeriod. */
  NextHour: number | null;
  RemainingHour: number | null;
  RemainingKm: number | null;
  RemainingMonth: number | null;
  Maintenance?: Maintenance | null;
  Product?: Product | null;
  ProductType?: ProductType | null;
  Device?: Device | null;
}

/** A MaintenanceList row with what the back end computes; Id is that row's. */
export interface ViewMaintenanceList {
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
  MaintenanceNotificationState: number;
  CreateDateTime: string;
  /** 0 expired, 1 upcoming, 2 ok. */
  FinalMaintenanceStatus: number;
  /** The product's current hours. */
  WorkingHour: number | null;
  /** Working hour at which it falls due, null without an hour period; NextHour is the same sum. */
  NextMaintenanceWorkingHour: number | null;
  NextHour: number | null;
  RemainingWorkingHour: number | null;
  RemainingDay: number | null;
  WorkingHourPeriod: number | null;
  WarningWorkingHourPeriod: number | null;
  KmPeriod: number | null;
  DayPeriod: number | null;
  WarningDayPeriod: number | null;
  Maintenance?: Maintenance | null;
  Product?: Product | null;
}

export interface GeofenceDefinition {
  Id: number;
  /** 1 to 50 characters. */
  Name: string;
  /** True out of the area, false in the area. */
  RestrictType: boolean;
  /** 1 active, 2 passive, 3 deleted. */
  StatusId: number;
  UserId: number;
  CreatedTime: string;
  UpdatedTime: string | null;
  Status?: Status | null;
  User?: User | null;
  GeofenceCoordinate?: GeofenceCoordinate[];
  GeofenceDefinitionToProduct?: GeofenceDefinitionToProduct[];
  GeofenceDefinitionToUser?: GeofenceDefinitionToUser[];
  GeofenceBreach?: GeofenceBreach[];
}

/** Corners of the area, in the order stored. */
export interface GeofenceCoordinate {
  Id: number;
  /** Spelled so. */
  GeofenceDefinationId: number;
  Latitude: number;
  Longitude: number;
  GeofenceDefinition?: GeofenceDefinition | null;
}

export interface GeofenceDefinitionToProduct {
  GeofenceDefinitionId: number;
  ProductId: number;
  GeofenceDefinition?: GeofenceDefinition | null;
  Product?: Product | null;
}

/** No screen reads it; a new geofence sends it empty. */
export interface GeofenceDefinitionToUser {
  GeofenceDefinitionId: number;
  UserId: number;
  GeofenceDefinition?: GeofenceDefinition | null;
  User?: User | null;
}

export interface GeofenceBreach {
  Id: number;
  ProductId: number;
  GeofenceDefinitionId: number;
  /** With offset, 2024-03-01T08:15:00+03:00; the same for LastBreachDateTime. */
  FirstBreachDateTime: string;
  LastBreachDateTime: string;
  /** Seconds. */
  TimeDifference: number | null;
  /** Open, Close, Unknow (spelled so). */
  BreachStatus: string;
  Product?: Product | null;
  GeofenceDefinition?: GeofenceDefinition | null;
}

export interface Device {
  Id: number;
  SerialCode: string;
  SimcardId: number | null;
  CreatedTime: string;
  UpdatedTime: string | null;
  Simcard?: Simcard | null;
  Product?: Product[];
}

export interface Simcard {
  Id: number;
  /** E.164 text such as +905321234567. */
  TelNo: string;
  Imsi: string | null;
  CreatedTime: string;
  UpdatedTime: string | null;
  Device?: Device[];
}

export interface Outbox {
  Id: number;
  DeviceSerialCode: string;
  Body: string;
  IsSent: boolean;
  /** Without offset, as SendDateTime. */
  CreateDateTime: string;
  SendDateTime: string | null;
}

export interface InboxMessage {
  Id: number;
  SenderMessageNumber: number;
  DeviceSerialCode: string;
  Body: string;
  DateTime: string;
  ProtocolId: number;
  AckRequired: boolean;
  CheckSum: string;
}

/** At most one a product type. */
export interface ParameterOrder {
  Id: number;
  ProductTypeId: number;
  /** {"dataType":"Map","value":[[95,0],[1,1]]}: parameter id, position. */
  OrderJSON: string;
  ProductType?: ProductType | null;
}

export interface ParameterCustomMap {
  Id: number;
  /** 1 left gauge, 2 middle gauge, 3 right gauge, 4 text. */
  GraphicNo: number;
  ParameterId: number;
  ProductTypeId: number;
  UserId: number | null;
  Parameter?: Parameter | null;
  ProductType?: ProductType | null;
  User?: User | null;
}

export interface ProductChart {
  Id: number;
  ProductId: number;
  ParameterId: number;
  /** 1 active. */
  StatusId: number;
  CreatedTime: string;
  Product?: Product | null;
  Parameter?: Parameter | null;
}

/** A fleet. */
export interface ProductGroup {
  Id: number;
  Name: string;
  UserId: number;
  CreatedTime: string;
  User?: User | null;
  ProductGroupToProduct?: ProductGroupToProduct[];
  ProductReportToProductGroup?: ProductReportToProductGroup[];
  ProductGroupReportToProductGroup?: ProductGroupReportToProductGroup[];
}

export interface ProductGroupToProduct {
  /** The fleet; named so here only, ProductGroupId elsewhere. */
  GroupId: number;
  ProductId: number;
  ProductGroup?: ProductGroup | null;
  Product?: Product | null;
}

export interface UserOperator {
  Id: number;
  Name: string;
  /** Small n; User has SurName. */
  Surname: string;
  IdentityNumber: string | null;
  UnitId: number | null;
  /** 1 active, 2 passive, 3 deleted. */
  StatusId: number;
  CreatedTime: string;
  Unit?: Unit | null;
  Status?: Status | null;
  Debt?: Debt[];
}

/** A product handed to an operator. */
export interface Debt {
  Id: number;
  UserOperatorId: number;
  ProductId: number;
  StartDate: string;
  EndDate: string | null;
  Description: string | null;
  /** 1 open, 2 finished. */
  DebtStatusId: number;
  UserOperator?: UserOperator | null;
  Product?: Product | null;
  DebtStatus?: DebtStatus | null;
}

export interface DebtStatus {
  Id: number;
  /** Interface text key. */
  Name: string;
}

export interface Status {
  /** 1 active, 2 passive, 3 deleted. */
  Id: number;
  /** Interface text key. */
  Name: string;
}

export interface Language {
  Id: number;
  /** Tr, en, es. */
  Code: string;
  Name: string;
}

export interface Translation {
  Id: number;
  /** LCOD_LBL_… or LCOD_MSG_…; must hold LCOD_LBL_TURKIYE in every language. */
  Code: string;
  LanguageCode: string;
  Value: string;
}

export interface Country {
  Id: number;
  /** Interface text key or plain name. */
  Name: string;
}

export interface City {
  Id: number;
  /** Interface text key or plain name. */
  Name: string;
  CountryId: number;
  Country?: Country | null;
}

export interface Company {
  /** The same number as on the auth back end. */
  Id: number;
  Name: string;
  NameFull: string | null;
  Email: string | null;
  Phone: string | null;
  Address: string | null;
  WebSite: string | null;
  Info: string | null;
  ErpId: string | null;
  CityId: number | null;
  LanguageCode: string;
  /** 1 active, 2 passive, 3 deleted. */
  StatusId: number;
  LogoPath: string | null;
  /** Brand code; AssetPath in the brand lookup's reply. */
  AssetsPath: string | null;
  MailTemplateLogo: string | null;
  MailTemplateIosAdress: string | null;
  MailTemplateGooglePlayAdress: string | null;
  MailTemplateWebAdress: string | null;
  CreatedTime: string;
  City?: City | null;
  Status?: Status | null;
  LanguageCodeNavigation?: Language | null;
  CompanyThemeSettings?: CompanyThemeSettings | null;
}

export interface CompanyThemeSettings {
  Id: number;
  CompanyId: number;
  CardColor: string | null;
  CardTitleColor: string | null;
  FaviconLogoPath: string | null;
  LoginScreenLeftImagePath: string | null;
  LoginScreenLogoPath: string | null;
  MenuBackgroundColor: string | null;
  MenuImagePath: string | null;
  MenuLabelColor: string | null;
  MenuSmallImagePath: string | null;
  WebTitle: string | null;
  Company?: Company | null;
}

export interface User {
  /** The same number as on the auth back end. */
  Id: number;
  Name: string;
  /** Capital N; UserOperator has Surname. */
  SurName: string;
  Email: string;
  Phone: string | null;
  LanguageCode: string;
  CompanyId: number;
  /** 1 active, 2 passive, 3 deleted. */
  StatusId: number;
  NotificationStatusConfig: number | null;
  CreatedTime: string;
  UpdatedTime: string | null;
  Company?: Company | null;
  Status?: Status | null;
  LanguageCodeNavigation?: Language | null;
  UnitToUser?: UnitToUser[];
  UnitChangeRequests?: UnitChangeRequests[];
}

export interface UnitToUser {
  UnitId: number;
  UserId: number;
  Unit?: Unit | null;
  User?: User | null;
}

export interface Unit {
  /** The same number as on the auth back end. */
  Id: number;
  ShortName: string;
  FullName: string | null;
  ParentId: number | null;
  CityId: number | null;
  Address: string | null;
  PostalCode: string | null;
  Phone: string | null;
  ErpId: string | null;
  Latitude: number | null;
  Longitude: number | null;
  /** 1 active, 2 passive, 3 deleted. */
  StatusId: number;
  Parent?: Unit | null;
  InverseParent?: Unit[];
  City?: City | null;
  Status?: Status | null;
  UnitToUnitType?: UnitToUnitType[];
  UnitToUser?: UnitToUser[];
  UserOperator?: UserOperator[];
  ReportToUnit?: ReportToUnit[];
  UnitReportToUnit?: UnitReportToUnit[];
  ProductReportToUnit?: ProductReportToUnit[];
}

export interface UnitType {
  Id: number;
  CompanyId: number;
  Description: string | null;
  IconId: number | null;
  IconColorCode: string | null;
  MapView: boolean;
  CanChange: boolean;
  RequestAdminApproval: boolean;
  ShowProductDetail: boolean;
  Icon?: Icon | null;
  UnitTypeTranslation?: UnitTypeTranslation[];
  UnitToUnitType?: UnitToUnitType[];
  UnitChangeRequests?: UnitChangeRequests[];
}

export interface UnitTypeTranslation {
  Id: number;
  UnitTypeId: number;
  LanguageCode: string;
  Value: string;
}

export interface UnitToUnitType {
  UnitId: number;
  UnitTypeId: number;
  Unit?: Unit | null;
  UnitType?: UnitType | null;
  ProductToUnitToUnitType?: ProductToUnitToUnitType[];
}

export interface ProductToUnitToUnitType {
  ProductId: number;
  UnitId: number;
  UnitTypeId: number;
  Product?: Product | null;
  UnitToUnitType?: UnitToUnitType | null;
  Unit?: Unit | null;
  UnitType?: UnitType | null;
}

export interface UnitChangeRequests {
  Id: number;
  ProductId: number;
  UnitTypeId: number;
  OldUnitId: number | null;
  NewUnitId: number;
  UserId: number;
  ChangeReason: string | null;
  /** Create (pending), Approved, Denied in replies and filters; writes may carry the numbers 1, 2, 3. */
  ChangeStatus: string;
  AdminChangeResult: string | null;
  RequestAdminApproval: boolean;
  CreatedTime: string;
  Product?: Product | null;
  UnitType?: UnitType | null;
  OldUnit?: Unit | null;
  NewUnit?: Unit | null;
  User?: User | null;
}

export interface ChartType {
  /** 1 line, 2 area, 3 bar, 4 stacked bar, 5 pie, 6 donut, 7 radial bar, 8 radial gauge, 9 heat map, 10 gauge. */
  Id: number;
  Name: string;
  ChartTypeTranslation?: ChartTypeTranslation[];
}

export interface ChartTypeTranslation {
  Id: number;
  ChartTypeId: number;
  LanguageCode: string;
  /** The first row of the heat map is exactly Heatmap Chart (the designer hides it by that text). */
  Value: string;
}

export interface ReportDataProcessType {
  /** 3 is asked for with the card totals. */
  Id: number;
  /** AVG, MAX, MIN, SUM …; in lower case it is the processType of results and exports, LCOD_LBL_ before it is its text key. */
  Name: string;
}

export interface UnitReport {
  Id: number;
  ReportName: string;
  ChartName: string;
  ChartTypeId: number;
  ParameterId: number | null;
  ProductTypeId: number | null;
  ReportDataProcessTypeId: number;
  /** Null = report of the whole company; the same on the other report types. */
  UserId: number | null;
  CompanyId: number;
  MinDateTime: string | null;
  MaxDateTime: string | null;
  /** Only above 0, or null with own dates. */
  DatePeriodDays: number | null;
  /** Milliseconds: 5000, 15000, 30000, 60000 or null. */
  Interval: number | null;
  ChartType?: ChartType | null;
  ReportDataProcessType?: ReportDataProcessType | null;
  Parameter?: Parameter | null;
  ProductType?: ProductType | null;
  UnitReportToUnit?: UnitReportToUnit[];
  UnitReportHistory?: UnitReportHistory[];
}

export interface ProductReport {
  Id: number;
  ReportName: string;
  ChartName: string;
  ChartTypeId: number;
  ParameterId: number | null;
  ProductTypeId: number | null;
  ReportDataProcessTypeId: number;
  UserId: number | null;
  CompanyId: number;
  MinDateTime: string | null;
  MaxDateTime: string | null;
  DatePeriodDays: number | null;
  Interval: number | null;
  ChartType?: ChartType | null;
  ReportDataProcessType?: ReportDataProcessType | null;
  Parameter?: Parameter | null;
  ProductType?: ProductType | null;
  ProductReportToProduct?: ProductReportToProduct[];
  ProductReportToUnit?: ProductReportToUnit[];
  ProductReportToFeatureValue?: ProductReportToFeatureValue[];
  ProductReportToProductGroup?: ProductReportToProductGroup[];
  ProductReportHistory?: ProductReportHistory[];
}

export interface ProductGroupReport {
  Id: number;
  ReportName: string;
  ChartName: string;
  ChartTypeId: number;
  ParameterId: number | null;
  ProductTypeId: number | null;
  ReportDataProcessTypeId: number;
  UserId: number | null;
  CompanyId: number;
  MinDateTime: string | null;
  MaxDateTime: string | null;
  DatePeriodDays: number | null;
  Interval: number | null;
  ChartType?: ChartType | null;
  ReportDataProcessType?: ReportDataProcessType | null;
  Parameter?: Parameter | null;
  ProductType?: ProductType | null;
  ProductGroupReportToProductGroup?: ProductGroupReportToProductGroup[];
  ProductGroupReportHistory?: ProductGroupReportHistory[];
}

export interface FeatureReport {
  Id: number;
  ReportName: string;
  ChartName: string;
  ChartTypeId: number;
  ParameterId: number | null;
  ProductTypeId: number | null;
  ReportDataProcessTypeId: number;
  UserId: number | null;
  CompanyId: number;
  MinDateTime: string | null;
  MaxDateTime: string | null;
  DatePeriodDays: number | null;
  Interval: number | null;
  ChartType?: ChartType | null;
  ReportDataProcessType?: ReportDataProcessType | null;
  Parameter?: Parameter | null;
  ProductType?: ProductType | null;
  FeatureReportToFeatureValue?: FeatureReportToFeatureValue[];
  FeatureReportHistory?: FeatureReportHistory[];
}

export interface ParameterReport {
  Id: number;
  ReportName: string;
  ChartName: string;
  ChartTypeId: number;
  ProductId: number;
  ReportDataProcessTypeId: number;
  UserId: number | null;
  CompanyId: number;
  MinDateTime: string | null;
  MaxDateTime: string | null;
  DatePeriodDays: number | null;
  Interval: number | null;
  ChartType?: ChartType | null;
  ReportDataProcessType?: ReportDataProcessType | null;
  Product?: Product | null;
  ParameterReportToParameter?: ParameterReportToParameter[];
  ParameterReportHistory?: ParameterReportHistory[];
}

export interface UnitReportToUnit {
  UnitReportId: number;
  UnitId: number;
  UnitReport?: UnitReport | null;
  Unit?: Unit | null;
}

export interface ProductReportToProduct {
  ProductReportId: number;
  ProductId: number;
  ProductReport?: ProductReport | null;
  Product?: Product | null;
}

export interface ProductReportToUnit {
  ProductReportId: number;
  UnitId: number;
  ProductReport?: ProductReport | null;
  Unit?: Unit | null;
}

export interface ProductReportToFeatureValue {
  ProductReportId: number;
  FeatureValueId: number;
  ProductReport?: ProductReport | null;
  FeatureValue?: FeatureValue | null;
}

export interface ProductReportToProductGroup {
  ProductReportId: number;
  ProductGroupId: number;
  ProductReport?: ProductReport | null;
  ProductGroup?: ProductGroup | null;
}

export interface ProductGroupReportToProductGroup {
  ProductGroupReportId: number;
  ProductGroupId: number;
  ProductGroupReport?: ProductGroupReport | null;
  ProductGroup?: ProductGroup | null;
}

export interface FeatureReportToFeatureValue {
  FeatureReportId: number;
  FeatureValueId: number;
  FeatureReport?: FeatureReport | null;
  FeatureValue?: FeatureValue | null;
}

export interface ParameterReportToParameter {
  ParameterReportId: number;
  ParameterId: number;
  CompanyId: number;
  ParameterReport?: ParameterReport | null;
  Parameter?: Parameter | null;
  Company?: Company | null;
}

export interface UnitReportHistory {
  Id: number;
  ReportId: number;
  CreatedTime: string;
  Report?: UnitReport | null;
}

export interface ProductReportHistory {
  Id: number;
  ReportId: number;
  CreatedTime: string;
  Report?: ProductReport | null;
}

export interface ProductGroupReportHistory {
  Id: number;
  ReportId: number;
  CreatedTime: string;
  Report?: ProductGroupReport | null;
}

export interface FeatureReportHistory {
  Id: number;
  ReportId: number;
  CreatedTime: string;
  Report?: FeatureReport | null;
}

export interface ParameterReportHistory {
  Id: number;
  ReportId: number;
  CreatedTime: string;
  Report?: ParameterReport | null;
}

export interface ProductReportSingleChart {
  Id: number;
  ChartName: string;
  ChartTypeId: number;
  ProductTypeId: number;
  ReportDataProcessTypeId: number;
  MinDateTime: string | null;
  MaxDateTime: string | null;
  DatePeriodDays: number | null;
  Interval: number | null;
  ChartType?: ChartType | null;
  ProductType?: ProductType | null;
  ReportDataProcessType?: ReportDataProcessType | null;
  ProductReportSingleChartToParameterDefinition?: ProductReportSingleChartToParameterDefinition[];
}

export interface ProductReportSingleChartToParameterDefinition {
  ProductReportSingleChartId: number;
  ParameterDefinitionId: number;
  ProductReportSingleChart?: ProductReportSingleChart | null;
  ParameterDefinition?: ParameterDefinition | null;
}

export interface GeneralReport {
  Id: number;
  Name: string;
  UserId: number | null;
  /** 0 today, -2 this week, -3 this month, above 0 the past days; null = own dates. */
  DatePeriodDays: number | null;
  MinDate: string | null;
  MaxDate: string | null;
  User?: User | null;
  GeneralReportToParameter?: GeneralReportToParameter[];
  GeneralReportToProduct?: GeneralReportToProduct[];
  GeneralReportHistory?: GeneralReportHistory[];
}

export interface GeneralReportToParameter {
  GeneralReportId: number;
  ParameterId: number;
  CompanyId: number;
  GeneralReport?: GeneralReport | null;
  Parameter?: Parameter | null;
  Company?: Company | null;
}

export interface GeneralReportToProduct {
  GeneralReportId: number;
  ProductId: number;
  GeneralReport?: GeneralReport | null;
  Product?: Product | null;
}

export interface GeneralReportHistory {
  Id: number;
  ReportId: number;
  CreatedTime: string;
  /** LCOD_LBL_MANUEL or LCOD_LBL_PERIODIC, stored as these texts. */
  ExportType: string;
  Report?: GeneralReport | null;
}

export interface Report {
  Id: number;
  ReportName: string | null;
  Description: string | null;
  IncludeInTree: boolean;
  /** False = run over products or a fleet, ParameterId on each chart; true = run for one product, ChartToParameters on each chart. */
  MultipleParameterReport: boolean;
  CompanyId: number;
  Company?: Company | null;
  Area?: Area[];
  ReportFeatures?: ReportFeatures[];
  ReportToUnit?: ReportToUnit[];
  ReportToProductType?: ReportToProductType[];
  ReportNameTranslation?: ReportNameTranslation[];
  ReportDescriptionTranslation?: ReportDescriptionTranslation[];
}

/** In SortNumber order. */
export interface Area {
  Id: number;
  ReportId: number;
  SortNumber: number;
  /** Row (side by side) or column (one under the other). */
  Type: string;
  /** 0 to 100. */
  Size: number;
  Report?: Report | null;
  Chart?: Chart[];
}

export interface Chart {
  Id: number;
  AreaId: number;
  ChartName: string;
  Size: number;
  /** Shown name of the chart type: Area Chart, Bar Chart, Donut Chart, Gauge Chart, Heatmap Chart, Line Chart, Pie Chart, RPM Gauge, Radial Bar Chart, Stack Bar Chart. */
  ImagePath: string;
  ChartTypeId: number;
  ParameterId: number | null;
  ReportDataProcessTypeId: number | null;
  CompanyId: number;
  Area?: Area | null;
  ChartType?: ChartType | null;
  Parameter?: Parameter | null;
  ReportDataProcessType?: ReportDataProcessType | null;
  ChartToParameters?: ChartToParameters[];
}

export interface ChartToParameters {
  ChartId: number;
  ParameterId: number;
  Chart?: Chart | null;
  Parameter?: Parameter | null;
}

export interface ReportToUnit {
  ReportId: number;
  UnitId: number;
  Report?: Report | null;
  Unit?: Unit | null;
}

export interface ReportToProductType {
  ReportId: number;
  ProductTypeId: number;
  Report?: Report | null;
  ProductType?: ProductType | null;
}

export interface ReportNameTranslation {
  Id: number;
  ReportId: number;
  LanguageCode: string;
  Value: string;
  Description: string | null;
  Report?: Report | null;
  LanguageCodeNavigation?: Language | null;
}

export interface ReportDescriptionTranslation {
  Id: number;
  ReportId: number;
  LanguageCode: string;
  Value: string;
  Description: string | null;
  Report?: Report | null;
  LanguageCodeNavigation?: Language | null;
}

/** A user's settings for running a report, one row a user and report. */
export interface ReportFeatures {
  Id: number;
  UserId: number;
  ReportId: number;
  /** 0 today, -1 own dates, -2 this week, -3 this month, 1 to 5 days, 7/14/21 whole weeks, 30 whole month. */
  DatePeriodDays: number;
  /** Sent back as UTC without a zone mark, as MaxDateTime. */
  MinDateTime: string | null;
  MaxDateTime: string | null;
  Report?: Report | null;
  User?: User | null;
  ReportFeaturesToProduct?: ReportFeaturesToProduct[];
}

export interface ReportFeaturesToProduct {
  ReportFeaturesId: number;
  ProductId: number;
  ReportFeatures?: ReportFeatures | null;
  Product?: Product | null;
}

export interface CompanyBrandInfo {
  /** Brand code: the folder of the brand's pictures. */
  AssetPath: string;
  ThemeData: CompanyThemeInfo;
}

export interface CompanyThemeInfo {
  /** Colours are # and six hexadecimal digits; picture members are file names. */
  CardColor: string;
  CardTitleColor: string;
  FaviconLogoPath: string;
  LoginScreenLeftImagePath: string;
  LoginScreenLogoPath: string;
  MenuBackgroundColor: string;
  MenuImagePath: string;
  MenuLabelColor: string;
  MenuSmallImagePath: string;
  WebTitle: string;
}

/** Further members are shown as well. */
export interface DrawerProduct {
  Name: string;
  SerialNo: string | null;
  CreatedTime: string;
  DeliveryDate: string | null;
}

export interface DrawerAttribute {
  AttributeName: string;
  Value: string | null;
}

export interface DrawerFeature {
  FeatureName: string;
  Value: string;
}

export interface AuthorizedService {
  UnitPhone: string | null;
}

/** Written form of a ProductTypeToParameterDefinition. */
export interface ParameterLink {
  minValue: number | null;
  maxValue: number | null;
  colorJson: string | null;
  localParameterNumber: number | null;
  parameterDefinition: ParameterDefinition;
  isVisibleDashboard: boolean;
  isVisibleReport: boolean;
  isActiveParse: boolean;
  triggerDefinitions: TriggerDefinition[];
}

export interface GeneratedConfigReply {
  generatedConfig: GeneratedConfig;
  mismatch: boolean;
  mismatchDetails: GenerationMismatch[];
}

export interface GenerationMismatch {
  ParameterName: string;
  /** Interface text key. */
  Reason: string;
}

export interface GenerationRefusal {
  generationErrors: GenerationError[];
}

export interface GenerationError {
  ParameterName: string;
  LocalParameterNumber: number | null;
  ErrorMessage: string;
  /** Interface text key. */
  UserMessage: string | null;
}

export interface InjectorTest {
  EnjektorStatusList: InjectorStatus[];
  /** -400 to 400. */
  RpmValue: number;
  DeviceSerialCode: string;
}

export interface InjectorStatus {
  Id: number;
  Name: string;
  /** True open, false closed. */
  Status: boolean;
}

export interface InboxPage {
  items: InboxMessage[];
  count: number;
}

export interface TotalCountsViewModel {
  UnitCount: number;
  UserCount: number;
  ProductCount: number;
  IgnitionOnCount: number;
  IgnitionOffCount: number;
  /** Products without connection. */
  IgnitionStatusCount: number;
  /** Passive products; the four Ignition counts add up to ProductCount. */
  IgnitionProblemCount: number;
  MaintenanceIsNearCount: number;
  MaintenanceMissedCount: number;
  /** Products whose maintenance is done. */
  HaveMaintenanceCount: number;
}
