import { inject, Service, signal } from "@angular/core";
import { addSeconds, formatISO, fromUnixTime, isPast, isValid } from "date-fns";
import { jwtDecode } from "jwt-decode";

import type { Menu, TokenClaims } from "~/models/auth/records";
import { Configure } from "~/models/configure";
import { localKeys, type SessionKey, sessionKeys } from "~/models/storage-keys";
import type { Language, User } from "~/models/system/records";
import { LanguageService } from "~/providers/entities/language.service";
import { UserService } from "~/providers/entities/user.service";
import { Brand } from "~/providers/platform/brand";
import { Restart } from "~/providers/platform/restart";
import { SessionStore } from "./session-store";

/** How a session has ended: its user has left, the account has changed, or the time was up. */
export type SessionEnd = "signedOut" | "changed" | "expired";

/** A user with a single right has it as a text, not as a list. */
type Claims = Partial<Omit<TokenClaims, "role">> & { role?: string[] | string };

/** What ends with the session. The remembered e-mail, the languages and the brand stay for the next one. */
const sessionOnly: readonly SessionKey[] = [
  sessionKeys.token,
  sessionKeys.userId,
  sessionKeys.user,
  sessionKeys.unitId,
  sessionKeys.userRole,
  sessionKeys.startTime,
  sessionKeys.expiresIn,
  sessionKeys.tokenExpiredTime,
  sessionKeys.kvkkPermissionId,
  sessionKeys.companyId,
  sessionKeys.menuList,
];

/** The signed-in session, kept on the device from one start of the application to the next. */
@Service()
export class TokenStorage {
  readonly #store = inject(SessionStore);
  readonly #brand = inject(Brand);
  readonly #users = inject(UserService);
  readonly #languages = inject(LanguageService);
  readonly #restart = inject(Restart);
  readonly #currentUser = signal<User | undefined>(undefined);
  #areLanguagesComing = false;

  /** The signed-in user, as soon as one is known. */
  readonly currentUser = this.#currentUser.asReadonly();

  constructor() {
    void this.getUser().then((user) => user && this.#currentUser.set(user));
  }

  readonly getToken = () => this.#text(sessionKeys.token);
  readonly getExpiredTime = () => this.#text(sessionKeys.tokenExpiredTime);
  readonly getCompanyId = () => this.#text(sessionKeys.companyId);
  readonly getAbilities = () => this.#list<string>(sessionKeys.userRole);
  readonly getUserId = () => this.#text(sessionKeys.userId);
  readonly getUnitId = () => this.#text(sessionKeys.unitId);
  readonly getkvkkPermissionId = () => this.#text(sessionKeys.kvkkPermissionId);
  readonly getUser = () => this.#store.get<User>(sessionKeys.user);
  readonly getUserEmail = () => this.#text(sessionKeys.userEmail);
  readonly getRemindmeStatus = () => this.#store.get<boolean>(sessionKeys.remindMe);
  readonly getMenuList = () => this.#list<Menu>(sessionKeys.menuList);
  readonly getLanguageList = () => this.#list<Language>(sessionKeys.languageList);
  readonly getCurrentLanguage = () => this.#text(sessionKeys.currentLanguage);
  readonly getDefaultLanguage = () => this.#text(sessionKeys.defaultLanguage);
  readonly getEnd = () => this.#store.get<SessionEnd>(sessionKeys.end);

  readonly storeMenuList = (menuList: Menu[]) => this.#store.set(sessionKeys.menuList, menuList);
  readonly storeUserEmail = (email: string) => this.#store.set(sessionKeys.userEmail, email);
  readonly removeUserEmail = () => this.#store.remove(sessionKeys.userEmail);
  readonly storeRemindMeStatus = (flag: boolean) => this.#store.set(sessionKeys.remindMe, flag);
  readonly removeRemindMeStatus = () => this.#store.remove(sessionKeys.remindMe);
  readonly storekvkkPermissionId = (id: number) => this.#store.set(sessionKeys.kvkkPermissionId, String(id));

  /**
   * Puts a new token in force and keeps it with its claims and its user. A missing user hinders nobody. Without an expiry,
   * which has to follow, the session doesn't count.
   */
  async storeToken(token: string, user?: User, issued = new Date()): Promise<void> {
    const claims = jwtDecode<Claims>(token);
    await this.removeExpiredTime();
    await this.#store.set(sessionKeys.token, token);
    await this.#store.set(sessionKeys.startTime, formatISO(issued));
    await this.#store.set(sessionKeys.userEmail, claims.email);
    await this.#store.set(sessionKeys.unitId, claims.unitId);
    await this.#store.set(sessionKeys.userId, claims.userId);
    await this.#store.set(sessionKeys.userRole, claims.role && [claims.role].flat());
    await this.#store.set(sessionKeys.kvkkPermissionId, claims.kvkkPermissionId);
    await this.#store.set(sessionKeys.companyId, claims.companyId);
    if (user) await this.#storeUser(user);
    Configure.setUserToken(token);
    void this.#brand.find(Number(claims.companyId) || undefined);
  }

  /** Reads the user of a token, who also says which languages hold. Nothing when that fails. */
  async readUser(token: string): Promise<User | undefined> {
    try {
      const user = await this.#users.getUser(jwtDecode<Claims>(token).userId ?? "", token);
      if (!user?.Company) throw new Error("The user's company is missing.");
      return user;
    } catch (error) {
      console.error("The signed-in user could not be read.", error);
      return undefined;
    }
  }

  async #storeUser(user: User): Promise<void> {
    await this.updateUserInStorage(user);
    await this.#store.set(sessionKeys.currentLanguage, user.LanguageCode);
    await this.#store.set(sessionKeys.defaultLanguage, user.Company?.LanguageCode);
  }

  async updateUserInStorage(user: User): Promise<void> {
    await this.#store.set(sessionKeys.user, user);
    this.#currentUser.set(user);
  }

  /** Reads once more what could not be read at the sign-in. */
  async complete(): Promise<void> {
    const token = await this.getToken();
    if (!token) return;
    if (!this.#areLanguagesComing && !(await this.getLanguageList())) void this.storeLanguages();
    if (String((await this.getUser())?.Id) === (await this.getUserId())) return;
    const user = await this.readUser(token);
    if (user && token === (await this.getToken())) await this.#storeUser(user);
  }

  async storeLanguages(): Promise<void> {
    this.#areLanguagesComing = true;
    try {
      const { dataList } = await this.#languages.getLanguages();
      await this.#store.set(sessionKeys.languageList, dataList);
    } catch (error) {
      console.error("The languages could not be read.", error);
    }
    this.#areLanguagesComing = false;
  }

  async storeCurrentLanguage(code: string): Promise<true> {
    await this.#store.set(sessionKeys.currentLanguage, code);
    return true;
  }

  /** Without an expiry the session counts as expired. */
  async removeExpiredTime(): Promise<void> {
    await this.#store.remove(sessionKeys.tokenExpiredTime);
  }

  /** Keeps when the session ends by this device's clock, with its zone, as the device may move to another one. */
  async storeExpiredIn(seconds: number): Promise<void> {
    await this.#store.set(sessionKeys.expiresIn, seconds);
    const end = addSeconds(await this.#time(sessionKeys.startTime), seconds);
    await this.#store.set(sessionKeys.tokenExpiredTime, formatISO(end));
  }

  async hasExpired(): Promise<boolean> {
    return !isValid(await this.#time(sessionKeys.tokenExpiredTime)) || this.isOver();
  }

  /** The session was in force, and its time is up. */
  async isOver(): Promise<boolean> {
    const end = await this.#time(sessionKeys.tokenExpiredTime);
    return isValid(end) && (isPast(end) || isPast(await this.#tokenEnd()));
  }

  /** What the token says itself. A clock that was beyond it from the start is wrong and can't tell. */
  async #tokenEnd(): Promise<Date> {
    const end = fromUnixTime(endOf((await this.getToken()) ?? ""));
    return (await this.#time(sessionKeys.startTime)) >= end ? new Date(NaN) : end;
  }

  /** Whether the stored session is one more of the user that a token was for. */
  async isOfSameUser(token: string): Promise<boolean> {
    return String(jwtDecode<Claims>(token).userId) === (await this.getUserId());
  }

  /** The same in the same unit. */
  async isRenewalOf(token: string): Promise<boolean> {
    return String(jwtDecode<Claims>(token).unitId) === (await this.getUnitId()) && this.isOfSameUser(token);
  }

  /** Whether the user has agreed to the processing of personal data. */
  async hasConsent(): Promise<boolean> {
    return Number((await this.getkvkkPermissionId()) ?? 0) > 0;
  }

  /** Ends the session, and the application starts anew. */
  async cleartokenStorage(end: SessionEnd = "expired"): Promise<void> {
    await this.forget(end);
    this.leave(end);
  }

  /** Leaves nothing of the session, and no position, on the device. */
  async forget(end: SessionEnd): Promise<void> {
    // Other windows look it up as soon as the token is gone.
    await this.#store.set(sessionKeys.end, end);
    for (const key of sessionOnly) await this.#store.remove(key);
    localStorage.removeItem(localKeys.gpsList);
  }

  /** Starts anew without the session: at the same page, unless its user has left. The next one has pages of their own. */
  leave(end?: SessionEnd): void {
    if (end !== "signedOut") return this.#restart.here();
    Configure.beforeLoginUrl = "";
    this.#restart.at("/login", { replaceUrl: true });
  }

  // What is stored may be of any kind. One entry of the wrong kind must not keep the whole application shut.

  async #text(key: SessionKey): Promise<string | undefined> {
    const value = await this.#store.get<unknown>(key);
    return typeof value === "string" || typeof value === "number" ? String(value) : undefined;
  }

  async #time(key: SessionKey): Promise<Date> {
    return new Date((await this.#text(key)) ?? "");
  }

  async #list<T>(key: SessionKey): Promise<T[] | undefined> {
    const value = await this.#store.get<unknown>(key);
    return Array.isArray(value) ? (value as T[]) : undefined;
  }
}

/** In seconds. What is stored may be no token at all. */
function endOf(token: string): number {
  try {
    return jwtDecode(token).exp ?? NaN;
  } catch {
    return NaN;
  }
}
