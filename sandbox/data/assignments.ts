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
  const operators = addOperators(sample, Math.min(3000, Math.ceil(active.length * 0.8)));
  const random = sample.random("assignments");
  // Old and new products alike have their operators.
  const given = operators.map((_, index) => active[Math.floor((index * active.length) / operators.length)]);
  const held = new Set(given);
  // First, or he would fill the first page of the list, which begins with the last record.
  addBusyOperator(
    sample,
    operators.findLast(({ StatusId }) => StatusId === 1),
    active.filter((product) => !held.has(product)),
  );
  for (const [index, operator] of operators.entries()) {
    const product = given[index];
    const since = 5 + Math.floor(random() * 300);
    // Whoever is passive has given everything back.
    const open = operator["StatusId"] === 1 && (index === 0 || random() < 0.8);
    if (random() < 0.5) add(sample, pick(operators, random()), product, since + 200, since + 3);
    if (open) addOpen(sample, operator, product, index, since);
    else add(sample, operator, product, since, Math.floor(since / 2));
  }
  // Nobody has given back what was deleted meanwhile.
  for (const product of products.filter(({ StatusId }) => StatusId === 3).slice(0, 3))
    add(sample, operators[0], product, 90, -30, OPEN);
}

/** Most are running. Some are late, some are still to begin, and a few have no end. */
function addOpen(sample: Sample, operator: Row, product: Row, index: number, since: number): void {
  if (index % 11 === 4) add(sample, operator, product, since, Math.min(4, since - 1), OPEN);
  else if (index % 11 === 7) add(sample, operator, product, -3 - (index % 9), -40 - (index % 30), OPEN);
  else add(sample, operator, product, since, index % 37 === 12 ? null : -7 - (index % 80), OPEN);
}

/** Has had nearly everything, and some of it for now. */
function addBusyOperator(sample: Sample, operator: Row | undefined, free: readonly Row[]): void {
  if (!operator) return;
  const now = free.slice(-3);
  for (const [index, product] of free.slice(0, -3).slice(0, 14).entries())
    add(sample, operator, product, 400 - 25 * index, 385 - 25 * index);
  for (const [index, product] of now.entries()) addOpen(sample, operator, product, [4, 0, 7][index], 12);
}

const remarks = ["Vardiya teslimi", "Depo dolu, hasarsız", "Sağ ayna çatlak, tutanak tutuldu", null, null];

function add(
  sample: Sample,
  operator: Row,
  product: Row,
  since: number,
  until: number | null,
  DebtStatusId = FINISHED,
): void {
  sample.add("system", "Debt", {
    UserOperatorId: operator["Id"],
    ProductId: product["Id"],
    StartDate: sample.day(since, 0.2),
    EndDate: until === null ? null : sample.day(until, 0.9),
    Description: remarks[(Math.abs(since) + (product["Id"] as number)) % remarks.length],
    DebtStatusId,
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
