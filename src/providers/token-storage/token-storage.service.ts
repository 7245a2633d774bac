import { inject, Service } from "@angular/core";

import { type Menu } from "~/models/auth/records";
import { sessionKeys } from "~/providers/storage-keys";
import { SessionStore } from "./session-store";

/** The signed-in session, kept on the device. */
@Service()
export class TokenStorage {
  readonly #store = inject(SessionStore);

  readonly getToken = () => this.#store.get<string>(sessionKeys.token);
  /** The user's rights; a single one may stand as a text. */
  readonly getAbilities = () => this.#store.get<string[] | string>(sessionKeys.userRole);
  readonly getMenuList = () => this.#store.get<Menu[]>(sessionKeys.menuList);
  readonly getCurrentLanguage = () => this.#store.get<string>(sessionKeys.currentLanguage);
  readonly getDefaultLanguage = () => this.#store.get<string>(sessionKeys.defaultLanguage);
  readonly getCompanyId = () => this.#store.get<string>(sessionKeys.companyId);
}
