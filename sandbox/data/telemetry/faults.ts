import type { Cell, Row, Source } from "../../store.ts";
import { between, chance } from "./chance.ts";
import { DAY } from "./clock.ts";
import type { Fleet } from "./fleet.ts";
import type { Moment } from "./moment.ts";
import type { Vehicle } from "./vehicle.ts";

/** A time in which a vehicle reported a code as active. */
export interface Episode {
  vehicle: Vehicle;
  definition: Row;
  start: Moment;
  /** None while it lasts. */
  end: Moment | undefined;
  /** How often it has come by then. */
  count: number;
}

/** The share of its type's faults that a vehicle ever has. */
const SHARE = 0.045;
/** A code of which the catalogue knows nothing. */
const stranger: Row = { Id: null, Spn: 516_112, Fmi: 31, DisplayCode: 0, WarningCode: 0, SourceCanId: "21" };

/** Which codes vehicles report, and when: each comes round after some days or weeks and lasts for minutes or days. */
export class Faults {
  readonly #types: Source;
  readonly #links: Source;
  readonly #definitions: Source;
  readonly #known = new Map<Cell, readonly Row[]>();
  #seen: readonly Row[] | undefined;

  constructor({ db }: Fleet) {
    this.#types = db.source("system", "ProductType");
    this.#links = db.source("system", "ProductTypeToFaultDefinition");
    this.#definitions = db.source("system", "FaultDefinition");
  }

  /** The latest episode of each code that the vehicle has reported. */
  latest(vehicle: Vehicle): Episode[] {
    const now = vehicle.minute;
    return this.#codesOf(vehicle).flatMap((definition) => {
      const { cycle } = roundOf(vehicle, definition);
      const newest = Math.floor(now / DAY / cycle);
      for (let round = newest; round > newest - 4; round--) {
        const episode = episodeIn(vehicle, definition, round, now);
        if (episode) return episode;
      }
      return [];
    });
  }

  activeIn(vehicle: Vehicle): number {
    return this.latest(vehicle).filter(({ end }) => !end).length;
  }

  /** All episodes that touch a period, oldest first for each code. */
  between(vehicle: Vehicle, from: number, to: number): Episode[] {
    const now = vehicle.minute;
    const found: Episode[] = [];
    for (const definition of this.#codesOf(vehicle)) {
      const { cycle } = roundOf(vehicle, definition);
      const last = Math.floor(Math.min(to, now) / DAY / cycle);
      for (let round = Math.floor(Math.max(from, vehicle.first) / DAY / cycle) - 1; round <= last; round++) {
        const episode = episodeIn(vehicle, definition, round, now);
        if (episode && episode.start.minute <= to && (episode.end?.minute ?? now) >= from) found.push(episode);
      }
    }
    return found;
  }

  #codesOf({ seed, product }: Vehicle): Row[] {
    const codes = this.#codesOfType(product["ProductTypeId"]).filter(({ Id }) => chance(seed, Number(Id), 60) < SHARE);
    return chance(seed, 0, 61) < 0.06 ? [...codes, stranger] : codes;
  }

  /** The faults that a type can have, with those of the types above it. */
  #codesOfType(type: Cell): readonly Row[] {
    if (this.#seen !== this.#links.all()) this.#known.clear();
    this.#seen = this.#links.all();
    const known = this.#known.get(type);
    if (known) return known;
    const above = this.#types.find(type)?.["ParentId"] ?? null;
    const codes = new Set(above === null ? [] : this.#codesOfType(above));
    for (const link of this.#links.where("ProductTypeId", type)) {
      const definition = this.#definitions.find(link["FaultDefinitionId"]);
      if (definition) codes.add(definition);
    }
    this.#known.set(type, [...codes]);
    return [...codes];
  }
}

/** The code's own chance on this vehicle, and the days after which it comes round. */
function roundOf({ seed }: Vehicle, { Id }: Row): { own: number; cycle: number } {
  const own = Math.floor(chance(seed, Number(Id), 62) * 2 ** 31);
  return { own, cycle: Math.round(between(6, 45, chance(own, 0))) };
}

/** The episode of one round, when the vehicle worked on its day and it has begun by now. */
function episodeIn(vehicle: Vehicle, definition: Row, round: number, now: number): Episode | undefined {
  const { own, cycle } = roundOf(vehicle, definition);
  const { rota, first } = vehicle;
  const date = round * cycle + Math.floor((chance(own, round, 1) * cycle) / 2);
  const work = rota.spells(date).find(({ mode }) => mode === "work");
  if (!work) return undefined;
  const start = work.from + Math.floor((work.to - work.from) * chance(own, round, 2));
  if (start > now || start < first) return undefined;

  const kind = chance(own, round, 3);
  const length = chance(own, round, 4) ** 2;
  const days = kind < 0.55 ? 0 : 1 + Math.floor((length * (cycle - 2)) / 2);
  // It ends while the vehicle works: nobody would notice it otherwise.
  const last = days && rota.spells(date + days).find(({ mode }) => mode === "work");
  const end = last ? last.to : start + 2 + Math.floor(length * 200);
  return {
    vehicle,
    definition,
    start: vehicle.at(start),
    end: end > now ? undefined : vehicle.at(end),
    count: round - Math.floor(first / DAY / cycle) + 1,
  };
}
