import type { Cell, Row, Source } from "../../store.ts";
import { DAY, MINUTE, minuteOf } from "./clock.ts";
import type { Fleet } from "./fleet.ts";
import { LOCAL } from "./rota.ts";
import { valueAt } from "./values.ts";

/** The states of a maintenance, as numbers and as the words that the product list has for them. */
export const LATE = 0;
export const COMING = 1;
export const DONE = 2;
export const words = ["expired", "upcoming", "ok"] as const;

/** What counts towards a maintenance, and the fields that say how much of it has passed at the last one and may pass until the next. */
const measures = {
  hours: { last: "MaintenanceWorkingHour", period: "WorkingHourPeriod", warning: "WarningWorkingHourPeriod" },
  km: { last: "MaintenanceKm", period: "KmPeriod", warning: "WarningKmPeriod" },
  days: { last: "MaintenanceDateTime", period: "DayPeriod", warning: "WarningDayPeriod" },
} as const;
export type Measure = keyof typeof measures;

/** When maintenance falls due: from what was done, what the product has done since, and the periods of its type. */
export class Upkeep {
  readonly #fleet: Fleet;
  readonly #products: Source;
  readonly #types: Source;
  readonly #periods: Source;
  readonly #done: Source;

  constructor(fleet: Fleet) {
    this.#fleet = fleet;
    this.#products = fleet.db.source("system", "Product");
    this.#types = fleet.db.source("system", "ProductType");
    this.#periods = fleet.db.source("system", "MaintenanceToProductType");
    this.#done = fleet.db.source("system", "MaintenanceList");
  }

  /** The product of a current maintenance row. */
  product({ ProductId }: Row): Row | undefined {
    return this.#products.find(ProductId);
  }

  /** The periods that the product's type sets, or the nearest type above it that does. */
  periods(row: Row): Row | undefined {
    let type = this.#types.find(this.product(row)?.["ProductTypeId"] ?? null);
    for (let depth = 0; type && depth < 20; depth++) {
      const found = this.#periods.find([row["MaintenanceId"], type["Id"]]);
      if (found) return found;
      type = this.#types.find(type["ParentId"]);
    }
    return undefined;
  }

  /** Where the product's counter stands now, in days since 1970 for the calendar. */
  now(row: Row, measure: Measure): number | null {
    if (measure === "days") return date(this.#fleet.now() / MINUTE);
    const vehicle = this.#fleet.of(this.product(row));
    return vehicle ? valueAt(measure === "hours" ? 95 : -1, vehicle.newestValues) : null;
  }

  /** Where the counter will stand when the maintenance falls due; none without such a period. */
  next(row: Row, measure: Measure): number | null {
    const period = this.periods(row)?.[measures[measure].period];
    return period ? round(last(row, measure) + Number(period)) : null;
  }

  /** What is left until then; below 0 when it is late. */
  left(row: Row, measure: Measure): number | null {
    const next = this.next(row, measure);
    const now = next === null ? null : this.now(row, measure);
    return next === null || now === null ? null : round(next - now);
  }

  /** By the calendar and the working hours: kilometres are counted, but change no state. */
  state(row: Row): number {
    const periods = this.periods(row);
    let state = DONE;
    if (!periods) return state;
    for (const measure of ["hours", "days"] as const) {
      const { period, warning } = measures[measure];
      const now = periods[period] ? this.now(row, measure) : null;
      if (now === null) continue;
      const passed = round(now - last(row, measure));
      if (passed >= Number(periods[period])) return LATE;
      if (periods[warning] && passed >= Number(periods[warning])) state = COMING;
    }
    return state;
  }

  /** The worst state of a product's maintenances. */
  stateOf(product: Cell): number {
    return this.#done.where("ProductId", product).reduce((worst, row) => Math.min(worst, this.state(row)), DONE);
  }
}

function last(row: Row, measure: Measure): number {
  const value = row[measures[measure].last];
  return measure === "days" ? date(minuteOf(String(value))) : Number(value ?? 0);
}

/** The calendar day of a minute, by the clocks of the country. */
function date(minute: number): number {
  return Math.floor((minute + LOCAL) / DAY);
}

function round(value: number): number {
  return Math.round(value * 100) / 100;
}
