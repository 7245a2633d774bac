import { inject, Service } from "@angular/core";

import { environment } from "~/environments/environment";
import type { Menu, TokenReply } from "~/models/auth/records";
import { listOf } from "~/models/response";
import { READ_TIMEOUT } from "~/providers/rest/api";
import { AuthService } from "~/providers/rest/auth.service";
import { SessionStore } from "./session-store";
import { TokenStorage } from "./token-storage.service";

export interface Account {
  email: string;
  password: string;
  /** Remember the e-mail address for the next time. */
  status?: boolean;
  /** The unit to sign into. */
  unitId?: number;
}

/** What the back end has answered to a sign-in. */
export interface Entry extends TokenReply {
  /** Stores the session; with the number of a consent that has come since, it counts. */
  keep: (consent?: number) => Promise<void>;
}

const menuQuery = "Menus?$expand=MenuTranslation($orderby = LanguageCode asc)";
/** Stands at the end of the menu, wherever the back end puts it. */
const lastEntry = 17;

/** Signs a user in. */
@Service()
export class TokenService {
  readonly #auth = inject(AuthService);
  readonly #session = inject(TokenStorage);
  readonly #store = inject(SessionStore);

  /**
   * Asks for a token and fills the session with all that depends on it. Whoever is refused, gets no menu or has no room
   * left to store it keeps the session that there was. As long as the user's consent is missing the session counts as
   * expired: whoever asks for the consent has it kept once more afterwards.
   */
  async getToken(account: Account): Promise<Entry> {
    const reply = await this.#auth.postToken<TokenReply>("token", grantOf(account), {
      headers: { "Content-Type": "application/x-www-form-urlencoded; charset=UTF-8" },
      timeout: READ_TIMEOUT,
    });
    const token = reply.access_token;
    const issued = new Date();
    const [menu, user] = await Promise.all([this.#readMenu(token), this.#session.readUser(token)]);
    // Nothing waits for a back end from here on, so other windows find the old session or the new one, never a part.
    const keep = (consent?: number) =>
      this.#store.together(async () => {
        await this.#session.storeMenuList(menu);
        await this.#session.storeToken(token, user, issued);
        if (consent) await this.#session.storekvkkPermissionId(consent);
        await this.#remember(account);
        if (await this.#session.hasConsent()) await this.#session.storeExpiredIn(reply.expires_in);
      });
    await keep();
    void this.#session.storeLanguages();
    return { ...reply, keep };
  }

  async #readMenu(token: string): Promise<Menu[]> {
    const reply = await this.#auth.get(menuQuery, { headers: { authorization: `Bearer ${token}` } });
    const rows = listOf<Menu>(reply);
    return [...rows.filter(({ Id }) => Id !== lastEntry), ...rows.filter(({ Id }) => Id === lastEntry)];
  }

  async #remember({ email, status }: Account): Promise<void> {
    if (status) {
      await this.#session.storeUserEmail(email);
      await this.#session.storeRemindMeStatus(status);
    } else {
      await this.#session.removeRemindMeStatus();
      await this.#session.removeUserEmail();
    }
  }
}

function grantOf({ email, password, unitId }: Account): string {
  const fields = new URLSearchParams({
    username: email,
    password,
    grant_type: "password",
    client_id: environment.clientId,
    companyId: String(environment.companyId),
  });
  if (unitId) fields.set("unitId", String(unitId));
  return fields.toString();
}
