/*
 * Fills the sample database with the roles, accounts, page visits and operators of one company.
 * addPeople goes in a fixed order: roles first, because accounts store role ids, and visits last,
 * because they look up the roles that the accounts hold. Positions in the account list matter as
 * well as contents, since status, phone and dates are worked out from them. addOperators runs on
 * its own and needs none of these accounts.
 */
import type { Row } from "../store.ts";
import { DORVIN, HALVANE } from "./companies.ts";
import { menu } from "./menu.ts";
import { hashPassword } from "./passwords.ts";
import { type Names, pick, plainLetters, type Sample, scatter, translations } from "./sample.ts";
import { OFFICE, projectsOf, type SampleUnit, unitsOf } from "./units.ts";

/** Who works at a company: accounts with their roles, what they opened, and the operators of its machines. */

const roles = {
  admin: { tr: "Yönetici", en: "Administrator", es: "Administrador" },
  fleet: { tr: "Filo Yöneticisi", en: "Fleet manager", es: "Gestor de flota" },
  workshop: { tr: "Bakım Sorumlusu", en: "Maintenance lead", es: "Responsable de mantenimiento" },
  field: { tr: "Saha Operatörü", en: "Field operator", es: "Operador de campo" },
  dealer: { tr: "Eski Bayi Erişimi", en: "Former dealer access", es: "Acceso de antiguo distribuidor" },
  guard: { tr: "Gece Bekçisi", en: "Night guard", es: "Vigilante nocturno" },
  viewer: { tr: "İzleyici", en: "Viewer", es: "Observador" },
} satisfies Record<string, Partial<Names>>;
/**
 * Taken from the keys of roles, which "satisfies" keeps as literals. A role added there does not
 * compile until rights has an entry for it.
 */
type RoleName = keyof typeof roles;

/**
 * Gives [3, fleet], [3, field], [4, fleet] and so on: 14 pairs for 7 units. Unit 3 comes first, so
 * a sign-in leads there.
 */
const standIn = [3, 4, 5, 10, 11, 12, 18].flatMap((unit) => [[unit, "fleet"] as const, [unit, "field"] as const]);

/** After all others, so that these keep their places in the sample. */
const late: Record<number, readonly Account[]> = {
  [DORVIN]: [
    { mail: "workshop@example.com", name: "Sevgi", surname: "Arı", roles: [[60, "workshop"]] },
    // Stands in for everybody, everywhere.
    { name: "Orhan", surname: "Vardar", roles: standIn },
    { name: "Nermin", surname: "Usta", roles: [[1, "viewer"]] },
    // His role in the first unit is switched off.
    {
      name: "Deniz",
      surname: "Toprak",
      roles: [
        [60, "dealer"],
        [40, "field"],
      ],
    },
  ],
  [HALVANE]: [],
};

/**
 * An id added here also reaches workshop and fleet, which spread this list, and dealer, which uses
 * it as it is. guard and viewer have lists of their own and do not follow.
 */
const field = [3, 8, 25, 30, 34, 41, 53, 1006, 1007];
const workshop = [...field, 9, 24, 35, 37, 38, 39, 40, 52, 57, 65, 77, 83, 1005, 10095, 20094, 20099, 20111];
// prettier-ignore
const fleet = [...workshop, 13, 29, 31, 32, 33, 45, 46, 48, 54, 55, 56, 76, 82, 84, 85, 86, 1011, 10083, 10084, 10085, 10086, 10087, 10088, 10089, 20115, 20116, 20117, 20118, 20119, 20120];
/** What the roles may do; the administrator may do everything. */
const rights: Record<RoleName, readonly number[] | "all"> = {
  admin: "all",
  fleet,
  workshop,
  field,
  dealer: field,
  guard: [3, 41],
  // All pages of a fleet manager, and nothing to change on them.
  viewer: [
    3, 8, 9, 13, 24, 25, 29, 30, 34, 39, 40, 41, 45, 52, 53, 57, 65, 76, 77, 82, 83, 1005, 1006, 1007, 1011, 10083,
    10086, 20099, 20111,
  ],
};

interface Account {
  /**
   * Made up from the name by addAccount when absent.
   */
  mail?: string;
  name: string;
  surname: string;
  /** Roles by unit; the first unit is the one that a sign-in leads to. */
  roles: readonly (readonly [unit: number, role: RoleName])[];
  language?: string;
  /** Has not yet agreed to the company's terms. */
  consentOpen?: true;
}

// prettier-ignore
const accounts: Record<number, readonly Account[]> = {
  [DORVIN]: [
    { mail: 'admin@example.com', name: 'Elif', surname: 'Yıldırım', roles: [[2, 'admin'], [1, 'admin'], [18, 'fleet'], [40, 'field']] },
    { mail: 'operator@example.com', name: 'Hasan', surname: 'Kılıç', roles: [[40, 'field']] },
    { mail: 'new@example.com', name: 'Zeynep', surname: 'Ayaz', roles: [[10, 'fleet']], consentOpen: true },
    { name: 'Murat', surname: 'Öztürk', roles: [[3, 'fleet'], [60, 'workshop']] },
    { name: 'Carmen', surname: 'Ruiz', roles: [[1, 'fleet']], language: 'es' },
    { name: 'James', surname: "O'Neil", roles: [[5, 'fleet']], language: 'en' },
  ],
  [HALVANE]: [
    { mail: 'halvane@example.com', name: 'Derya', surname: 'Işık', roles: [[101, 'admin']] },
    { name: 'Yusuf', surname: 'Çınar', roles: [[102, 'field']] },
  ],
};

// prettier-ignore
const names = ['Ahmet', 'Ayşe', 'Mehmet', 'Fatma', 'Mustafa', 'Emine', 'Ali', 'Hatice', 'Hüseyin', 'Selin', 'İbrahim', 'Gül', 'İsmail', 'Merve', 'Osman', 'Büşra', 'Ramazan', 'Esra', 'Kemal', 'Şeyma', 'Serkan', 'Derya', 'Uğur', 'Irmak', 'Çağrı', 'Özlem', 'Tolga', 'Nazlı', 'Volkan', 'Işıl'];
// prettier-ignore
const surnames = ['Şahingöz', 'Yılmaz', 'Kaya', 'Demir', 'Çelik', 'Şahin', 'Aydın', 'Özdemir', 'Arslan', 'Doğan', 'Koç', 'Kurt', 'Işıklar', 'Şimşek', 'Polat', 'Güneş', 'Aksoy', 'Ünal', 'Tekin', 'Ergün', 'Sarı', 'Güler', 'Bulut', 'Ateş', 'İnce', 'Karadağ', 'Uçar', 'Keskin', 'Özçelik', 'Turan', 'Bıçakçı'];

/** Adds the roles and accounts; gives the accounts, the administrator's first. */
export function addPeople(sample: Sample): readonly Row[] {
  const ids = addRoles(sample);
  // Each generated account draws twice, first for the role and then for the surname. One draw more
  // or less would change all accounts after it.
  const random = sample.random("accounts");
  const units = unitsOf(sample.company);
  // One account for every second unit: 5 units give 2 accounts, at positions 0 and 2. First names
  // are taken in order without repeats, which keeps the generated addresses apart; the 30 names
  // last for up to 61 units.
  const others = Array.from({ length: Math.floor(units.length / 2) }, (_, index): Account => {
    const role = pick(["fleet", "workshop", "field"] as const, random());
    return { name: names[index], surname: pick(surnames, random()), roles: [[units[index * 2].id, role]] };
  });
  // One hash for all: it takes its time, and everybody here has the same password.
  const password = hashPassword("sandbox", "sample");
  // New accounts belong at the end: addAccount derives values from the index, and reports.ts picks
  // owners by position.
  const users = [...accounts[sample.company], ...others, ...late[sample.company]].map((account, index) =>
    addAccount(sample, account, index, ids, password),
  );
  addActivity(sample, users);
  return users;
}

function addRoles(sample: Sample): Record<RoleName, number> {
  // "all" becomes the abilities that are in the table at this moment, so the table has to be
  // filled before the roles.
  const all = sample.db
    .table("auth", "Ability")
    .all()
    .map(({ Id }) => Id as number);
  // Complete only after the loop below, so the links to units and parameters have to come later.
  const ids = {} as Record<RoleName, number>;
  for (const [index, name] of (Object.keys(roles) as RoleName[]).entries()) {
    const granted = rights[name] === "all" ? all : rights[name];
    const role = sample.add("auth", "Role", {
      Name: roles[name].tr,
      CompanyId: sample.company,
      StatusId: name === "dealer" ? 2 : 1,
      DateTime: sample.day(900 - 120 * index),
      RoleTranslation: translations(roles[name]),
      RoleToAbility: granted.map((AbilityId) => ({ AbilityId })),
    });
    ids[name] = role["Id"] as number;
  }
  // The order of the tests decides. The guard is settled first and gets unit 40 alone; the office
  // then takes just workshop and field. Elsewhere everyone but the dealer is granted, except fleet
  // at a service unit, which leaves admin, workshop, field and viewer there.
  const grants = ({ id, kinds }: SampleUnit, name: string) => {
    if (name === "guard") return id === 40;
    if (id === OFFICE) return name === "workshop" || name === "field";
    return name !== "dealer" && !(kinds.includes("service") && name === "fleet");
  };
  for (const unit of [...unitsOf(sample.company), ...projectsOf(sample.company)])
    for (const [name, RoleId] of Object.entries(ids))
      if (grants(unit, name)) sample.db.table("auth", "UnitToRole").insert({ UnitId: unit.id, RoleId });
  // The versions of its software tell the crew of a machine nothing.
  for (const ParameterId of [46, 47])
    for (const name of ["admin", "fleet", "workshop"] as const)
      sample.add("system", "ParameterPermission", { ParameterId, RoleId: ids[name] });
  return ids;
}

function addAccount(
  sample: Sample,
  account: Account,
  index: number,
  ids: Record<RoleName, number>,
  password: string,
): Row {
  const { name, surname, language = "tr" } = account;
  const domain = sample.company === DORVIN ? "dvn.example.com" : "hlv.example.com";
  // The apostrophe would not suit an address, so it goes first. plainLetters comes before
  // toLowerCase, which on its own turns İ into an i with a separate combining dot.
  const mail = account.mail ?? `${plainLetters(`${name}.${surname}`.replace("'", "")).toLowerCase()}@${domain}`;
  // Two have left: one is switched off, one deleted.
  const state = { 25: 2, 27: 3 }[index] ?? 1;
  // An account may hold several roles in one unit, but is linked to the unit once: the 14 pairs of
  // standIn give 7 units here, while held keeps all 14.
  const units = [...new Set(account.roles.map(([unit]) => unit))].map((UnitId) => ({ UnitId }));
  const held = account.roles.map(([UnitId, role]) => ({ UnitId, RoleId: ids[role] }));
  const common = { LanguageCode: language, CompanyId: sample.company, StatusId: state };
  const user = sample.add("auth", "User", {
    ...common,
    UserName: mail,
    UserToUnit: units,
    UserToUnitToRole: held,
    UserToRole: [...new Set(held.map(({ RoleId }) => RoleId))].map((RoleId) => ({ RoleId })),
    $password: password,
  });
  // The second half of the same account, tied to the first by its Id, so the auth row has to be
  // added before it.
  sample.add("system", "User", {
    ...common,
    Id: user["Id"],
    Name: name,
    SurName: surname,
    Email: mail,
    Phone: index % 7 === 6 ? null : `+90532555${1000 + (user["Id"] as number)}`,
    NotificationStatusConfig: 1,
    CreatedTime: sample.day(1200 - 31 * index),
    UpdatedTime: index % 3 ? null : sample.day(40 + index),
    UnitToUser: units,
  });
  // The date is one day after the account was created: at index 2, 1137 days back against 1138.
  if (!account.consentOpen)
    sample.add("auth", "SystemLoginPermission", {
      UserId: user["Id"],
      CompanyId: sample.company,
      ConfirmDate: sample.day(1199 - 31 * index),
      IP: `192.0.2.${10 + index}`,
      DeviceInfo: index % 2 ? "Chrome, Android" : "Firefox, Windows",
    });
  return user;
}

/** The pages that the accounts opened in the last weeks, and tried to. */
function addActivity(sample: Sample, users: readonly Row[]): void {
  const { db } = sample;
  const random = sample.random("activity");
  const pages = menu.filter(({ url }) => url);
  const count = users.length * 15;
  for (let index = 0; index < count; index++) {
    // Squaring favours the front of the list: half of the draws fall below 0.25, so the first
    // quarter of the accounts makes about half of the visits.
    const user = pick(users, random() ** 2);
    const page = pick(pages, random() ** 1.6);
    // Just the first role found is judged, so every account needs at least one.
    const [held] = db.table("auth", "UserToUnitToRole").where("UserId", user["Id"]);
    const allowed = db.table("auth", "RoleToAbility").find([held["RoleId"], page.right!]);
    // Visits are spaced evenly over 45 days, oldest first. With 20 accounts there are 300 of them,
    // from 1080 hours back to 3.6, one every 3.6 hours.
    sample.add("auth", "UserAction", {
      Url: page.url,
      AttemptStatus: allowed ? "Success" : "Failure",
      Roles: String(page.right),
      UserId: user["Id"],
      UnitId: held["UnitId"],
      MenuId: page.id,
      DateTime: sample.hour(((count - index) * 24 * 45) / count),
    });
  }
}

/** The people who drive the vehicles and run the machines. They have no accounts. */
export function addOperators(sample: Sample, count: number): readonly Row[] {
  const random = sample.random("operators");
  const units = unitsOf(sample.company).filter(({ kinds, closed }) => !closed && !kinds.includes("region"));
  return Array.from({ length: count }, (_, index) => {
    // Nobody is called like somebody else as long as there are names.
    const name = scatter(index, names.length * surnames.length, names.indexOf("Mehmet"));
    // One number holds both names: 95 gives names[5] and surnames[3], as 95 is 3 × 30 + 5. The 30
    // first names and 31 surnames make 930 pairs. The first operator always gets the first open
    // unit and makes no draw for it.
    return sample.add("system", "UserOperator", {
      Name: names[name % names.length],
      Surname: surnames[Math.floor(name / names.length)],
      IdentityNumber: index % 11 === 7 ? null : `1${String(scatter(index, 10 ** 10, 4_281_906_553)).padStart(10, "0")}`,
      UnitId: index ? pick(units, random()).id : pick(units, 0).id,
      StatusId: index % 23 === 19 ? 2 : 1,
      CreatedTime: sample.day(30 + random() * 1400, random()),
    });
  });
}
