import { signal } from "@angular/core";

import { environment } from "~/environments/environment";
import type { Menu } from "./auth/records";
import type { Languages } from "./languages";
import { listToTree, type MenuTree, type ScreenWidth } from "./menu";
import { literal } from "./query/literal";
import { returnAddress } from "./return-address";

/** What the settings holder reads of the stored session. */
export interface StoredSession {
  getToken(): Promise<string | undefined>;
  getAbilities(): Promise<string[] | undefined>;
  getMenuList(): Promise<Menu[] | undefined>;
  getCurrentLanguage(): Promise<string | undefined>;
  getDefaultLanguage(): Promise<string | undefined>;
}

export interface MenuRegistry {
  register(key: string, navigation: MenuTree | undefined): void;
  setCurrentNavigation(key: string): void;
}

/** The settings that hold for the whole application: where the back ends are, and who is signed in. */
export class Configure {
  static SystemUrl = environment.systemUrl;
  static HistoryUrl = environment.historyUrl;
  static EventUrl = environment.eventUrl;
  static AuthUrl = environment.authUrl;
  static AddressUrl = environment.addressUrl;
  static UserToken = "";
  static readonly #abilities = signal<string[]>([]);

  /** Where the user wanted to go before having to sign in: a page of this application with its query, or nothing. */
  static get beforeLoginUrl(): string {
    return returnAddress.get();
  }

  static set beforeLoginUrl(address: string) {
    returnAddress.set(address);
  }

  static setSystemUrl = (url: string) => void (Configure.SystemUrl = url);
  static setHistoryUrl = (url: string) => void (Configure.HistoryUrl = url);
  static setEventUrl = (url: string) => void (Configure.EventUrl = url);
  static setAuthUrl = (url: string) => void (Configure.AuthUrl = url);
  static setAddressUrl = (url: string) => void (Configure.AddressUrl = url);
  static setUserToken = (token: string) => void (Configure.UserToken = token);
  static setAbilities = (list: string[]) => Configure.#abilities.set(list);

  /** The signed-in user's rights, each the decimal text of its number. What a screen shows by them follows them. */
  static get Abilities(): string[] {
    return Configure.#abilities();
  }

  /** Takes the addresses from the settings, as `/config.json` left them. */
  static setAddresses(): void {
    Configure.setSystemUrl(environment.systemUrl);
    Configure.setAuthUrl(environment.authUrl);
    Configure.setHistoryUrl(environment.historyUrl);
    Configure.setEventUrl(environment.eventUrl);
    Configure.setAddressUrl(environment.addressUrl);
  }

  /** Puts settings and stored session in force and shows the user's menu. */
  static async configureMenu(session: StoredSession, menus: MenuRegistry, media: ScreenWidth): Promise<true> {
    Configure.setAddresses();
    void session.getToken().then((token) => Configure.setUserToken(token ?? ""));
    void session.getAbilities().then((abilities) => Configure.setAbilities(abilities ?? []));
    const list = await session.getMenuList();
    const lang = (await session.getCurrentLanguage()) ?? "";
    const deflang = (await session.getDefaultLanguage()) ?? "";
    menus.register("main", Configure.list_to_tree(list, lang, deflang, media));
    menus.setCurrentNavigation("main");
    return true;
  }

  /** The menu for whoever keeps a copy of their own. */
  static async getNavigation(
    session: StoredSession,
    lang: string,
    deflang: string,
    media: ScreenWidth,
  ): Promise<MenuTree | undefined> {
    return Configure.list_to_tree(await session.getMenuList(), lang, deflang, media);
  }

  static list_to_tree = listToTree;

  /** Expands a translated record's names in the two languages that the user may get to see, chart reports in the other order. */
  static getTranslateFilter(
    name: string,
    { defaultLanguage, currentLanguage }: Languages,
    isOtherOrder = false,
  ): string {
    const codes = [defaultLanguage, currentLanguage].map((code) => `(LanguageCode eq ${literal(code)})`).join(" or ");
    const order = (defaultLanguage === currentLanguage) !== isOtherOrder ? "desc" : "asc";
    return `${name}($filter=(${codes});$orderby = LanguageCode ${order})`;
  }
}
