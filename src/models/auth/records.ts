// Written by scripts/models.ts. Related records are there only when a query expands them.

export interface User {
  /** The same number as on the system back end. */
  Id: number;
  /** The e-mail address. */
  UserName: string;
  LanguageCode: string;
  CompanyId: number;
  /** 1 active, 2 passive, 3 deleted. */
  StatusId: number;
  Company?: Company | null;
  Status?: Status | null;
  UserToUnit?: UserToUnit[];
  UserToRole?: UserToRole[];
  UserToUnitToRole?: UserToUnitToRole[];
  UserAction?: UserAction[];
  UserLogin?: UserLogin[];
  Log?: Log[];
}

export interface UserToUnit {
  UserId: number;
  UnitId: number;
  User?: User | null;
  Unit?: Unit | null;
}

export interface UserToRole {
  UserId: number;
  RoleId: number;
  User?: User | null;
  Role?: Role | null;
}

/** A role that the user holds in a unit. */
export interface UserToUnitToRole {
  UserId: number;
  UnitId: number;
  RoleId: number;
  User?: User | null;
  Unit?: Unit | null;
  Role?: Role | null;
}

/** No screen reads it, as Log; new records send them empty. */
export interface UserLogin {
  Id: number;
  UserId: number;
  CompanyId: number;
}

export interface Log {
  Id: number;
  UserId: number | null;
  CompanyId: number;
}

export interface UserAction {
  Id: number;
  Url: string;
  /** Success or Failure. */
  AttemptStatus: string;
  /** Permission number as text, or the text undefined. */
  Roles: string | null;
  UserId: number;
  UnitId: number;
  /** Null when the address has no menu entry. */
  MenuId: number | null;
  DateTime: string;
  User?: User | null;
  Unit?: Unit | null;
  Menu?: Menu | null;
}

export interface Status {
  Id: number;
  /** Interface text key. */
  Name: string;
}

/** Has no name; the system back end holds it under the same Id. */
export interface Unit {
  Id: number;
  CompanyId: number;
  ParentId: number | null;
  /** 1 active, 2 passive, 3 deleted. */
  StatusId: number;
  InverseParent?: Unit[];
  UnitToRole?: UnitToRole[];
  UserToUnit?: UserToUnit[];
  UserAction?: UserAction[];
}

/** Roles that may be granted in the unit. */
export interface UnitToRole {
  UnitId: number;
  RoleId: number;
  Unit?: Unit | null;
  Role?: Role | null;
}

export interface Role {
  Id: number;
  /** Plain name; the shown one is in RoleTranslation. */
  Name: string | null;
  CompanyId: number;
  /** 1 active, 2 passive, 3 deleted. */
  StatusId: number;
  DateTime: string;
  Status?: Status | null;
  RoleTranslation?: RoleTranslation[];
  RoleToAbility?: RoleToAbility[];
  UnitToRole?: UnitToRole[];
  UserToRole?: UserToRole[];
}

export interface RoleTranslation {
  Id: number;
  RoleId: number;
  LanguageCode: string;
  Value: string;
}

export interface RoleToAbility {
  RoleId: number;
  AbilityId: number;
  Role?: Role | null;
  Ability?: Ability | null;
}

export interface Ability {
  /** The permission number. */
  Id: number;
  Name: string;
  /** A text key whose text may hold markup. */
  Description: string | null;
  AbilityTranslation?: AbilityTranslation[];
  RoleToAbility?: RoleToAbility[];
}

export interface AbilityTranslation {
  Id: number;
  AbilityId: number;
  LanguageCode: string;
  Value: string;
}

export interface Menu {
  /** The client shows row 17 last. */
  Id: number;
  /** Null = top level. */
  ParentId: number | null;
  /** A route such as /products; null = a group that opens and closes. */
  Url: string | null;
  IconName: string | null;
  /** First letter lower case; false = left out, with everything below, at 600 pixels or narrower. */
  isMobile: boolean;
  Title: string | null;
  MenuTranslation?: MenuTranslation[];
}

export interface MenuTranslation {
  Id: number;
  MenuId: number;
  LanguageCode: string;
  Value: string;
}

export interface Company {
  /** The same number as on the system back end. */
  Id: number;
  Name: string;
  Info: string | null;
  StatusId: number;
  ContactMailAddress: string | null;
  KvkkCompany?: KvkkCompany | null;
  CompanyToMenu?: CompanyToMenu[];
  Role?: Role[];
  Unit?: Unit[];
  User?: User[];
  UserLogin?: UserLogin[];
  Log?: Log[];
}

export interface CompanyToMenu {
  CompanyId: number;
  MenuId: number;
}

export interface KvkkCompany {
  Id: number;
  CompanyId: number;
  /** Consent text, HTML. */
  KvkkText: string;
  Company?: Company | null;
}

/** A user's consent; its Id goes into the token as kvkkPermissionId. */
export interface SystemLoginPermission {
  Id: number;
  UserId: number;
  CompanyId: number;
  ConfirmDate: string;
  IP: string;
  DeviceInfo: string;
  User?: User | null;
  Company?: Company | null;
}

export interface TokenRequest {
  username: string;
  password: string;
  grant_type: string;
  client_id: string;
  /** A number, or the text null. */
  companyId: string;
  unitId: number | null;
}

export interface TokenReply {
  access_token: string;
  expires_in: number;
}

/** Claims of access_token, a JWT; all texts. */
export interface TokenClaims {
  email: string;
  userId: string;
  unitId: string;
  companyId: string;
  /** 0 until the user has consented. */
  kvkkPermissionId: string;
  /** Permission numbers; one text instead of a list when the user holds one right. */
  role: string[];
}

/** The Company of the system back end, without Id and CompanyThemeSettings. */
export interface SystemCompany {
  Id: number | null;
  Name: string;
  StatusId: number;
}
