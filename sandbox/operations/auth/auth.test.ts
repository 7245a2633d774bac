/*
 * Drives the authorisation service through one test client, whose store lives as long as the whole
 * suite. Before each test the administrator signs in again and console output is caught, because
 * password links are printed there. What a test changes stays for the later ones, so their order
 * matters: the first sign-ins need the operator's original password, the reset test replaces it,
 * and the test after that sets it back.
 */
import { TestClient } from "../../test-client.ts";

const admin = "admin@example.com";
const operator = "operator@example.com";

describe("The authorisation service", () => {
  const client = new TestClient();
  let printed: string[];
  beforeAll(() => client.open());
  afterAll(() => client.close());
  beforeEach(async () => {
    printed = [];
    vi.spyOn(console, "log").mockImplementation((text: string) => void printed.push(text));
    await client.signIn(admin);
  });

  // Reads the store directly, without a request, so it works whoever is signed in. The name must
  // exist, as the first match is used unchecked.
  const idOf = (name: string) => client.db.source("auth", "User").where("UserName", name)[0]["Id"] as number;

  it("signs into the first unit or the wished one, with the rights held there", async () => {
    expect(await client.signIn(operator)).toMatchObject({
      email: operator,
      userId: String(idOf(operator)),
      unitId: "40",
    });
    // The capitals show that case doesn't matter in a user name. With no unit wished, this session
    // has the rights of the first unit, which the smaller set in unit 40 is measured against
    // below.
    const whole = (await client.signIn("ADMIN@example.com")) as { role: string[]; companyId: string };
    const small = (await client.signIn(admin, { unitId: "40", companyId: whole.companyId })) as { role: string[] };
    expect(whole.role).toContain("20110");
    expect(small).toMatchObject({ unitId: "40" });
    expect(small.role.length).toBeLessThan(whole.role.length);
  });

  // Each row changes one thing about a sign-in that otherwise works, so the refusal can be put
  // down to that. All of them give the same status, which doesn't tell a caller whether the name
  // or the password was wrong.
  it.each([
    ["a wrong password", admin, { password: "Sandbox" }],
    ["nobody", "nobody@example.com", {}],
    ["another company", admin, { companyId: "31" }],
    ["a unit that isn't the user's", operator, { unitId: "2" }],
    ["no known client", admin, { client_id: "" }],
  ])("refuses to sign in with %s", async (_, name, form) => {
    expect(await client.signIn(name, form)).toBe(400);
  });

  it("puts the consent into the tokens that follow it", async () => {
    expect(await client.signIn("new@example.com")).toMatchObject({ kvkkPermissionId: "0" });
    // The body names no user, yet the consent is found under the new user's number below: the
    // service takes the owner from the session.
    const blank = { Id: 0, UserId: 0, CompanyId: 0, IP: " ", DeviceInfo: " " };
    const [{ Id: id }] = await client.rows("POST auth/SystemLoginPermissions", blank);
    expect(await client.signIn("new@example.com")).toMatchObject({ kvkkPermissionId: String(id) });
    expect(await client.rows(`GET auth/SystemLoginPermissions/${idOf("new@example.com")}?`)).toMatchObject([
      { Id: id },
    ]);
  });

  it("sends a link that sets a new password for its owner alone", async () => {
    // An unknown address gets the answer 0 and no link, a known one 1 and a link on the console.
    expect(await client.read("POST auth/Utilities/ForgotPassword", { Email: "nobody@example.com" })).toBe(0);
    expect(printed).toEqual([]);
    expect(await client.read("POST auth/Utilities/ForgotPassword", { Email: operator })).toBe(1);
    const [, Token] = /http:\/\/127\.0\.0\.1:\d+\/reset-password\?token=(\S+)/.exec(printed.join())!;

    const change = { Password: "Yeni parola 1", Email: operator, Token };
    const update = "POST auth/Utilities/UpdatePassword";
    // The token is good for its owner's address only, and a changed ending spoils it. Both
    // refusals must come before the successful change, which is the last use of the token here.
    expect(await client.status(update, { ...change, Email: admin })).toBe(400);
    expect(await client.status(update, { ...change, Token: Token.slice(0, -3) + "abc" })).toBe(400);
    expect(await client.status(update, change)).toBe(200);
    expect(await client.signIn(operator)).toBe(400);
    expect(await client.signIn(operator, { password: change.Password })).toMatchObject({ email: operator });
    // Neither the output nor the user list may show the new password, a member whose name ends in
    // password, or 64 hex digits in a row. The quote in the pattern keeps the link's own
    // "reset-password?" from matching.
    expect(JSON.stringify([printed, await client.read("GET auth/Users")])).not.toMatch(/parola|password"|[0-9a-f]{64}/);
  });

  it("lets nobody change another's password without the right to", async () => {
    const change = { Id: idOf(operator), Password: "sandbox" };
    expect(await client.status("POST auth/Users/UpdatePassword", change)).toBe(403);
    // Also puts back the password that the reset test replaced, which the operator's sign-in on
    // the next step relies on.
    expect(await client.status("POST auth/Users/UpdatePasswordAsAdmin", change)).toBe(200);
    await client.signIn(operator);
    expect(await client.status("POST auth/Users/UpdatePasswordAsAdmin", { ...change, Id: idOf(admin) })).toBe(403);
  });

  it("creates accounts and gives and takes roles by unit", async () => {
    const user = { UserName: "kaya@example.com", UserToUnit: [{ UnitId: 40 }], LanguageCode: "tr", UserToRole: [] };
    const [{ Id: id }] = await client.rows("POST auth/Users", user);
    // Differs from the first name only in its capital K, so names must be unique regardless of
    // case.
    expect(await client.status("POST auth/Users", { ...user, UserName: "Kaya@example.com" })).toBe(400);
    const [{ Id: role }] = await client.rows("POST auth/Roles", {
      RoleToAbility: [{ AbilityId: 41 }],
      RoleTranslation: [{ LanguageCode: "tr", Value: "Gözcü" }],
    });
    // A role can be given in a unit only after the unit offers it. The same request is refused
    // here and goes through once the unit has been patched.
    expect(await client.status(`POST auth/Users(${id},40)/AddRolesByUnit`, [role])).toBe(400);
    const unitToRole = [{ UnitId: 40, RoleId: role }];
    await client.rows("PATCH auth/Units/40", { unit: { StatusId: 1, ParentId: null }, unitToRole });
    // The role is sent twice, but the list below must have exactly one entry.
    await client.read(`POST auth/Users(${id},40)/AddRolesByUnit`, [role, role]);
    const held = `GET auth/Users/GetUnitToRoles(key=${id})?$expand=Role($expand=RoleTranslation)`;
    expect(await client.rows(held)).toMatchObject([{ UnitId: 40, Role: { RoleTranslation: [{ Value: "Gözcü" }] } }]);

    await client.read("POST auth/Users/UpdatePasswordAsAdmin", { Id: id, Password: "sandbox" });
    // A single right arrives as plain text, "41", where the administrator's many arrive as a list.
    expect(await client.signIn("kaya@example.com")).toMatchObject({ role: "41" });
    await client.signIn(admin);
    await client.read(`GET auth/Users(${id},40)/RemoveRole(${role})`);
    expect(await client.rows(held)).toEqual([]);
  });

  it("serves the menu entries that the rights in the unit open, and no empty group", async () => {
    // Writes entries straight into the store and links them to company 29. Their numbers lie above
    // 900, so that the filter below can tell them from the sample's own.
    const menu = (id: number, ParentId: number | null, Url: string | null, right: number | null) => {
      client.db.create("auth", "Menu", { Id: id, ParentId, Url, $ability: right });
      client.db.create("auth", "CompanyToMenu", { CompanyId: 29, MenuId: id });
    };
    menu(901, null, null, null);
    menu(902, 901, "/first", 20127);
    menu(903, null, "/second", 41);
    const served = async () => {
      const entries = await client.rows("GET auth/Menus?$expand=MenuTranslation($orderby = LanguageCode asc)");
      return entries.map((entry) => entry["Id"]).filter((id) => Number(id) > 900);
    };
    expect(await served()).toEqual([901, 902, 903]);
    await client.signIn(admin, { unitId: "40" });
    // In unit 40 the administrator lacks right 20127, so entry 902 goes, and its group 901, now
    // empty, goes with it. Entry 903 needs only right 41 and stays.
    expect(await served()).toEqual([903]);
  });

  it("creates a company on both sides, whose manager gets a link and can sign in", async () => {
    const shared = { Name: "Deneme", StatusId: 1, Info: null };
    const kvkk = { Id: 0, CompanyId: 0, KvkkText: "<p>Metin</p>", Company: null };
    const company = { ...shared, KvkkCompany: kvkk, ContactMailAddress: "info@example.com", User: [], Unit: [] };
    const sysCompany = { ...shared, LanguageCode: "tr", Phone: "+902125550000" };
    const body = { company, sysCompany, managerMail: "deneme@example.com" };
    const created = (await client.read("POST auth/Companies?&$select=*&$expand=City", body)) as { Id: number };
    expect(created).toMatchObject({ Name: "Deneme", KvkkText: "<p>Metin</p>", ContactMailAddress: "info@example.com" });
    // The system service knows the company under the same number that the authorisation service
    // gave it.
    expect(await client.rows(`GET system/Companies/${created.Id}`)).toMatchObject([{ Phone: "+902125550000" }]);

    const [, Token] = /token=(\S+)/.exec(printed.join())!;
    const change = { Password: "Deneme parola", Email: body.managerMail, Token };
    await client.read("POST auth/Utilities/UpdatePassword", change);
    const claims = await client.signIn(body.managerMail, { password: change.Password });
    expect(claims).toMatchObject({ companyId: String(created.Id) });
    // The manager is signed in now, and the match demands exactly one row, so other companies'
    // texts and users must not show up in these two lists.
    expect(await client.rows("GET auth/KvkkCompanies")).toMatchObject([{ KvkkText: "<p>Metin</p>" }]);
    expect(await client.rows("GET system/Users?$expand=UnitToUser($expand=Unit)")).toMatchObject([
      { Email: body.managerMail, UnitToUser: [{ Unit: { ShortName: "Deneme" } }] },
    ]);
  });

  it("keeps units from standing below themselves", async () => {
    const [{ Id: upper }] = await client.rows("POST auth/Units", { StatusId: 1, UnitToRole: [{ RoleId: 1 }] });
    const [{ Id: lower }] = await client.rows("POST auth/Units", { StatusId: 1, ParentId: upper, UnitToRole: [] });
    // The upper unit would move below its own child, closing a circle: upper under lower, lower
    // under upper.
    const move = { unit: { StatusId: 1, ParentId: lower }, unitToRole: [] };
    expect(await client.status(`PATCH auth/Units/${upper}`, move)).toBe(409);
  });
});
