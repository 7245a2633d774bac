/*
 * Handles requests that create, change and read companies with their consent texts, and records
 * the consent of a signed-in user. Creating a company stores it in two services under one Id, adds
 * its text as a row of a separate table and, if a manager's mail is given, goes on to addManager.
 * There the order role, unit, account matters, because each later record carries the Ids of the
 * earlier ones.
 */
import type { Call, Handlers } from "../../call.ts";
import type { Draft, Row } from "../../store.ts";
import { isVisible, need, rightsOf } from "../access.ts";
import { sendResetLink } from "./mail.ts";
import { consentOf } from "./session.ts";
import { checkName, gatherRoles } from "./users.ts";

/** The record that comes inside a new company. */
interface Consent {
  KvkkCompany?: { KvkkText?: string };
}

/** Companies with their consent texts, and who agreed to them. */

export const companies: Handlers = {
  "POST Companies": (call) => {
    const { company, sysCompany, managerMail } = call.body as {
      company: Draft & Consent;
      sysCompany: Draft;
      managerMail?: string;
    };
    // The address is checked before the first write, so one that is already taken refuses the
    // request while no company has been stored yet.
    if (managerMail) checkName(call.db, managerMail);
    const { KvkkCompany, ...own } = company;
    const row = call.db.create("auth", "Company", { ...own, Id: 0 });
    // The Id stands after the spread, so the system record takes the Id that the auth record has
    // just got, whatever the client sent.
    call.db.create("system", "Company", { ...sysCompany, Id: row["Id"], CreatedTime: call.now });
    const KvkkText = KvkkCompany?.KvkkText ?? "";
    call.db.create("auth", "KvkkCompany", { CompanyId: row["Id"], KvkkText, $company: row["Id"] });
    if (managerMail) addManager(call, row, managerMail);
    return { ...row, KvkkText };
  },

  "PATCH Companies/{id}": (call) => {
    const { company, kvkkToCompany } = call.body as { company: Draft; kvkkToCompany?: string | null };
    const row = need(call, "auth", "Company", call.keys["id"]);
    call.db.table("auth", "Company").update(row, { ...company, Id: row["Id"] });
    // A missing or null text leaves the stored one as it is; only a string is written.
    if (typeof kvkkToCompany !== "string") return;
    const texts = call.db.table("auth", "KvkkCompany");
    const text = texts.where("CompanyId", row["Id"])[0] as Row | undefined;
    if (text) texts.update(text, { KvkkText: kvkkToCompany });
    else texts.insert({ CompanyId: row["Id"], KvkkText: kvkkToCompany, $company: row["Id"] });
  },

  "GET KvkkCompanies": ({ db, session }) => db.source("auth", "KvkkCompany").where("CompanyId", session.companyId),

  "GET KvkkCompanies/GetKvkkWithCompanies(key={companyId})": (call) => {
    const company = call.db.source("auth", "Company").find(call.keys["companyId"]);
    // An unknown company and one hidden from the caller give the same empty list, so the answer
    // doesn't tell them apart.
    if (!company || !isVisible(call, company)) return [];
    // Who may see the company may see its text too.
    const texts = call.db.source("auth", "KvkkCompany").where("CompanyId", company["Id"]);
    return texts.map((text) => ({ ...text, $company: null }));
  },

  "POST SystemLoginPermissions": ({ db, session, now, headers }) => [
    db.table("auth", "SystemLoginPermission").insert({
      UserId: session.userId,
      CompanyId: session.companyId,
      ConfirmDate: now,
      IP: "127.0.0.1",
      DeviceInfo: headers["user-agent"] ?? "",
      $company: session.companyId,
    }),
  ],

  "GET SystemLoginPermissions/{userId}": (call) => {
    const user = need(call, "auth", "User", call.keys["userId"]);
    // The result is a list of one consent or of none: [row].flat() stays [row], while a missing
    // consent gives [[]].flat(), which is [].
    return [consentOf(call.db, user["Id"]) ?? []].flat();
  },
};

/** Gives a new company its first unit and a manager, who holds the rights and the menu of whoever made the company. */
function addManager(call: Call, company: Row, address: string): void {
  const { db, session } = call;
  const CompanyId = company["Id"];
  const own = { CompanyId, $company: CompanyId };
  for (const { MenuId } of db.source("auth", "CompanyToMenu").where("CompanyId", session.companyId))
    db.table("auth", "CompanyToMenu").insert({ CompanyId, MenuId });

  // The rights are those that the creator holds in the unit of this session. They are copied into
  // rows of the new role, so a later change to the creator's rights doesn't reach the manager.
  const rights = [...rightsOf(db, session.userId, session.unitId)];
  const role = db.create("auth", "Role", {
    ...own,
    Name: "Manager",
    RoleTranslation: [
      { LanguageCode: "tr", Value: "Yönetici" },
      { LanguageCode: "en", Value: "Manager" },
      { LanguageCode: "es", Value: "Gerente" },
    ],
    RoleToAbility: rights.map((AbilityId) => ({ AbilityId })),
  });
  const RoleId = role["Id"];
  const { Id: UnitId } = db.create("auth", "Unit", { ...own, UnitToRole: [{ RoleId }] });
  db.create("system", "Unit", { Id: UnitId, ShortName: company["Name"], $company: CompanyId });

  const user = db.create("auth", "User", {
    ...own,
    UserName: address,
    UserToUnit: [{ UnitId }],
    UserToUnitToRole: [{ UnitId, RoleId }],
  });
  // This must follow the creation of the user, because gatherRoles builds the account's overall
  // role list from the UserToUnitToRole rows given there.
  gatherRoles(db, user);
  db.create("system", "User", { ...own, Id: user["Id"], Email: address, Name: address, UnitToUser: [{ UnitId }] });
  // The account is created without a password, so the link lets the manager set the first one. It
  // goes out last, when the account that it names exists.
  sendResetLink(call, address);
}
