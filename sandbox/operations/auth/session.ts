/*
 * Signs users in and serves what depends on who they are: their menu and the log of their actions.
 * The token handler finds the account, settles on a unit, checks the password and packs user,
 * unit, company and rights into signed claims. The account and consent lookups are shared with the
 * handlers for users, passwords and companies.
 */
import type { Handlers } from "../../call.ts";
import { checkPassword } from "../../data/passwords.ts";
import { type Cell, type Database, Refusal, type Row } from "../../store.ts";
import { sign } from "../../token.ts";
import { rightsOf } from "../access.ts";

/** Signing in, and what the client asks for right afterwards. */

const lifetime = 12 * 60 * 60;

export const session: Handlers = {
  "POST /token": ({ db, body }) => {
    const { username, password, grant_type, client_id, companyId, unitId } = body as Record<string, string>;
    if (grant_type !== "password") throw new Refusal(400, { error: "unsupported_grant_type" });
    // A missing client_id is refused as well, since the test then sees the text "undefined".
    if (!/^[\da-f]{32}$/i.test(client_id)) throw new Refusal(400, { error: "invalid_client" });
    const user = accountOf(db, username);
    const unit = user && unitOf(db, user, Number(unitId));
    const known = user?.["StatusId"] === 1 && checkPassword(password, String(user["$password"] ?? ""));
    // Unknown name, wrong password, inactive account, no usable unit and wrong company all end in
    // one error, so the client can't tell which it was. A client that names no company sends the
    // text "null".
    if (!known || !unit || (companyId !== "null" && Number(companyId) !== user["CompanyId"]))
      throw new Refusal(400, { error: "invalid_grant" });

    const rights = [...rightsOf(db, user["Id"], unit)].map(String);
    // The claims hold texts. A single right goes in bare, so ["7"] becomes "7", while none or
    // several stay a list; a reader has to accept both forms.
    const claims = {
      email: user["UserName"],
      userId: String(user["Id"]),
      unitId: String(unit),
      companyId: String(user["CompanyId"]),
      kvkkPermissionId: String(consentOf(db, user["Id"])?.["Id"] ?? 0),
      role: rights.length === 1 ? rights[0] : rights,
    };
    return { access_token: sign(claims, lifetime), expires_in: lifetime };
  },

  "GET Menus": ({ db, session }) => {
    const rights = rightsOf(db, session.userId, session.unitId);
    const entries = db
      .source("auth", "CompanyToMenu")
      .where("CompanyId", session.companyId)
      .map(({ MenuId }) => db.source("auth", "Menu").find(MenuId))
      .filter((entry) => entry !== undefined)
      .filter(({ $ability }) => !$ability || rights.has($ability));
    // This runs after the filter by rights, so a heading without an address disappears when the
    // rights have removed all the entries below it that lead anywhere.
    return entries.filter((entry) => leadsSomewhere(entry, entries));
  },

  "POST UserActions": ({ db, session, body, now }) => {
    const action = body as Row;
    // The query is cut off before the lookup: "/devices?tab=2" is sought as "/devices". A path
    // that is in no menu is still logged, with MenuId null.
    const [path] = String(action["Url"]).split("?");
    const entry = db.source("auth", "Menu").where("Url", path)[0] as Row | undefined;
    const { userId: UserId, unitId: UnitId, companyId } = session;
    const added = { UserId, UnitId, MenuId: entry?.["Id"] ?? null, DateTime: now, $company: companyId };
    return [db.table("auth", "UserAction").insert({ ...action, ...added, Id: 0 })];
  },
};

/** The account with this sign-in name, an e-mail address, so capitals don't matter. */
export function accountOf(db: Database, name: string): Row | undefined {
  const wanted = name.trim().toLowerCase();
  return db
    .source("auth", "User")
    .all()
    .find(({ UserName }) => String(UserName).toLowerCase() === wanted);
}

/** A user's consent to the company's terms. */
export function consentOf(db: Database, userId: Cell): Row | undefined {
  return db.source("auth", "SystemLoginPermission").where("UserId", userId).at(-1);
}

/** The unit to sign into: the wished one if the user belongs to it, else the first. */
function unitOf(db: Database, user: Row, wished: number): Cell | undefined {
  const units = db
    .source("auth", "UserToUnit")
    .where("UserId", user["Id"])
    .map(({ UnitId }) => UnitId)
    .filter((unit) => db.source("auth", "Unit").find(unit)?.["StatusId"] === 1);
  // A missing or non-numeric wish arrives as NaN, which is falsy like 0, and takes the first
  // active unit. A wish such as 12 that is not among the user's active units gives undefined, and
  // the sign-in is refused.
  return wished ? units.find((unit) => unit === wished) : units[0];
}

/** Whether a menu entry has an address, or holds one that has. */
function leadsSomewhere(entry: Row, entries: readonly Row[]): boolean {
  return (
    entry["Url"] !== null ||
    entries.some((child) => child["ParentId"] === entry["Id"] && leadsSomewhere(child, entries))
  );
}
