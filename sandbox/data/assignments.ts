import type { Row } from "../store.ts";
import type { Customer } from "./customer.ts";
import { addOperators } from "./people.ts";
import { pick, type Sample } from "./sample.ts";
import { type UnitKind, unitsOf } from "./units.ts";

/** Which operator has which product, and the wishes to move products between units. */

const OPEN = 1;
const FINISHED = 2;

export function addAssignments({ sample, products }: Customer): void {
  const active = products.filter(({ StatusId }) => StatusId === 1);
  const operators = addOperators(sample, Math.min(3000, Math.ceil(active.length * 0.6)));
  const random = sample.random("assignments");
  for (const [index, operator] of operators.entries()) {
    // Old and new products alike have their operators.
    const product = active[Math.floor((index * active.length) / operators.length)];
    const since = 5 + Math.floor(random() * 300);
    // Whoever is passive has given everything back.
    const open = operator["StatusId"] === 1 && (index === 0 || random() < 0.8);
    if (random() < 0.5) add(sample, pick(operators, random()), product, since + 200, since + 3);
    add(sample, operator, product, since, open ? null : Math.floor(since / 2));
  }
}

const remarks = ["Vardiya teslimi", "Depo dolu, hasarsız", "Sağ ayna çatlak, tutanak tutuldu", null, null];

function add(sample: Sample, operator: Row, product: Row, since: number, until: number | null): void {
  sample.add("system", "Debt", {
    UserOperatorId: operator["Id"],
    ProductId: product["Id"],
    StartDate: sample.day(since, 0.2),
    EndDate: until === null ? null : sample.day(until, 0.9),
    Description: remarks[(since + (product["Id"] as number)) % remarks.length],
    DebtStatusId: until === null ? OPEN : FINISHED,
  });
}

const reasons = [
  "Şantiye iş programı değişti",
  "Makine yeni dekapaj sahasında gerekli",
  "Geçici görevlendirme, 3 ay",
  "Bölgedeki araç serviste, yerine geçecek",
];
const answers = { Create: null, Approved: "Nakliye cuma günü planlandı", Denied: "Ocak sonuna kadar yerinde gerekli" };

export function addUnitChanges({ sample, unitTypes, users, products }: Customer): void {
  const units = unitsOf(sample.company).filter(({ closed }) => !closed);
  const random = sample.random("unit changes");
  const states = ["Approved", "Denied", "Create", "Approved", "Create"] as const;
  const moved = products.filter(({ StatusId }, index) => StatusId === 1 && index % 9 === 4).slice(0, 30);
  for (const [index, product] of moved.entries()) {
    const home = units.find(({ id }) => id === product["$unit"])!;
    const kind: UnitKind = home.kinds[0];
    const others = units.filter(({ id, kinds }) => id !== home.id && kinds[0] === kind);
    if (!others.length) continue;
    const other = pick(others, random()).id;
    const state = states[index % states.length];
    // A product whose move was approved already stands where it should go.
    const [from, to] = state === "Approved" ? [other, home.id] : [home.id, other];
    sample.add("system", "UnitChangeRequests", {
      ProductId: product["Id"],
      UnitTypeId: unitTypes[kind],
      OldUnitId: from,
      NewUnitId: to,
      UserId: pick(users, random() ** 2)["Id"],
      ChangeReason: pick(reasons, random()),
      ChangeStatus: state,
      AdminChangeResult: answers[state],
      // Sites move their machines without asking.
      RequestAdminApproval: kind === "branch" || state !== "Approved",
      CreatedTime: sample.day(2 + (moved.length - index) * 3, random()),
    });
  }
}
