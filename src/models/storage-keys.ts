/**
 * Everything that the client keeps on the device, in one place.
 * The session's own entries are written by the session store alone.
 */
export const sessionKeys = {
  token: "token",
  userEmail: "userEmail",
  unitId: "unitId",
  userId: "userId",
  userRole: "userRole",
  kvkkPermissionId: "kvkkPermissionId",
  companyId: "companyId",
  startTime: "startTime",
  user: "user",
  currentLanguage: "currentLanguage",
  defaultLanguage: "defaultLanguage",
  languageList: "languageList",
  menuList: "menuList",
  expiresIn: "expires_in",
  tokenExpiredTime: "tokenExpiredTime",
  remindMe: "remindMe",
  /** How the last session has ended, for other windows. */
  end: "end",
} as const;

export type SessionKey = (typeof sessionKeys)[keyof typeof sessionKeys];

export const localKeys = {
  /** The brand code. */
  company: "company",
  companyThemeInfo: "companyThemeInfo",
  /** The live map's positions. */
  gpsList: "gpsList",
} as const;

/** Kept for this tab alone, beyond a restart of the application. */
export const tabKeys = {
  beforeLoginUrl: "beforeLoginUrl",
  notice: "notice",
} as const;
