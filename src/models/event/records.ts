// Written by scripts/models.ts. Related records are there only when a query expands them.

export interface EventList {
  Id: number;
  EventTypeId: number;
  /** Loosely written JSON, keys bare or in single or double quotes, first letter a capital, values may hold colons: {Plate: '34 AB 12', 'Speed': 92, "Time": "10:45"}; sample data needs all three forms. */
  DataObject: string;
  /** 0 closed, 1 waiting, 2 sent; the same for PushNotifyIsSent and EmailIsSent. */
  SMSIsSent: number;
  PushNotifyIsSent: number;
  EmailIsSent: number;
  /** 0 unread, 1 read. */
  Read: number;
  CreatedDateTime: string;
  UpdatedDateTime: string | null;
  EventType?: EventType | null;
}

export interface EventType {
  Id: number;
  /** Interface text key or plain name. */
  Name: string;
  CustomOrder: number;
  EventTypeTemplate?: EventTypeTemplate[];
}

export interface EventTypeTemplate {
  Id: number;
  EventTypeId: number;
  LanguageCode: string;
  /** JSON text whose member mail holds the message: {"mail":"<p>{{plate}} passed {{speed}} km/h at {{time}}</p>"}. */
  MessageData: string;
}

/** At most one row a user and event type. */
export interface UserNotify {
  Id: number;
  UserId: number;
  EventTypeId: number;
  /** 0 none, 1 all products, 2 selected products; the same for IsEmail and IsPushNotify. */
  IsSMS: number;
  IsEmail: number;
  IsPushNotify: number;
  EventType?: EventType | null;
}

export interface ProductNotify {
  Id: number;
  ProductId: number;
  UserId: number | null;
  EventTypeId: number;
  /** 0 off, 1 on; the same for IsEmail and IsPushNotify. */
  IsSMS: number;
  IsEmail: number;
  IsPushNotify: number;
  EventType?: EventType | null;
}

export interface ProductGroupNotify {
  Id: number;
  ProductGroupId: number;
  UserId: number | null;
  EventTypeId: number;
  /** 0 off, 1 on; the same for IsEmail and IsPushNotify. */
  IsSMS: number;
  IsEmail: number;
  IsPushNotify: number;
  EventType?: EventType | null;
}

/** Has no Report: the client looks the name up in GeneralReports of the system back end, and an order by Report/Name is refused. */
export interface PeriodicReport {
  Id: number;
  GeneralReportId: number;
  /** Days. */
  ReportRange: number;
  /** Days. */
  SendPeriod: number;
  SendDate: string;
  CreatedDate: string;
}

export interface Workbook {
  Title: string;
  /** Sheet name (at most 30 characters): column heading: cells from top to bottom. */
  Sheets: Record<string, Record<string, (string | number | null)[]>>;
}
