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

/** The share of its type's faults that a vehicle ever has; machines that show a number on their display do so more often. */
const SHARE = 0.045;
const DISPLAY_SHARE = 0.3;
/** Of those whose CAN bus fails at times, some have a loose contact: it comes back twice a day. */
const LOOSE_SHARE = 0.15;
const LOOSE_SPN = 639;
/** A code of which the catalogue knows nothing. */
const stranger: Row = { Id: null, Spn: 516_112, Fmi: 31, DisplayCode: 0, WarningCode: 0, SourceCanId: "21" };

/** Which codes vehicles report, and when: each comes round after some days or weeks and lasts for minutes or days. */
export class Faults {
  readonly #types: Source;
  readonly #links: Source;
  readonly #definitions: Source;
  readonly #known = new Map<Cell, readonly Row[]>();
  #seen: readonly Row[] | undefined;
  /** What holds for a minute: lists of many vehicles ask for all of them again and again. */
  readonly #latest = new Map<Vehicle, { minute: number; type: Cell; episodes: readonly Episode[] }>();

  constructor({ db }: Fleet) {
    this.#types = db.source("system", "ProductType");
    this.#links = db.source("system", "ProductTypeToFaultDefinition");
    this.#definitions = db.source("system", "FaultDefinition");
  }

  /** The latest episode of each code that the vehicle has reported. */
  latest(vehicle: Vehicle): readonly Episode[] {
    const { minute, product } = vehicle;
    if (this.#seen !== this.#links.all()) this.#latest.clear();
    const known = this.#latest.get(vehicle);
    if (known?.minute === minute && known.type === product["ProductTypeId"]) return known.episodes;
    const episodes = this.#workOut(vehicle, minute);
    this.#latest.set(vehicle, { minute, type: product["ProductTypeId"], episodes });
    return episodes;
  }

  /** The definition that has an episode's codes, also when the catalogue got it later. */
  definitionOf({ definition }: Episode): Cell {
    const codes = ["Spn", "Fmi", "DisplayCode", "WarningCode"];
    const named = () =>
      this.#definitions
        .where("Spn", definition["Spn"])
        .find((row) => codes.every((code) => row[code] === definition[code]));
    return definition["Id"] ?? named()?.["Id"] ?? null;
  }

  #workOut(vehicle: Vehicle, now: number): Episode[] {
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
    const codes = this.#codesOfType(product["ProductTypeId"]).filter(
      ({ Id, Spn }) => chance(seed, Number(Id), 60) < (Number(Spn) < 0 ? DISPLAY_SHARE : SHARE),
    );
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
function roundOf({ seed }: Vehicle, { Id, Spn }: Row): { own: number; cycle: number } {
  const own = Math.floor(chance(seed, Number(Id), 62) * 2 ** 31);
  const isLoose = Spn === LOOSE_SPN && chance(own, 1, 63) < LOOSE_SHARE;
  return { own, cycle: isLoose ? 0.5 : Math.round(between(6, 45, chance(own, 0))) };
}

/** The episode of one round, when the vehicle worked on its day and it has begun by now. */
function episodeIn(vehicle: Vehicle, definition: Row, round: number, now: number): Episode | undefined {
  const { own, cycle } = roundOf(vehicle, definition);
  const { rota, first } = vehicle;
  const date = Math.floor(round * cycle) + Math.floor((chance(own, round, 1) * cycle) / 2);
  const spells = rota.spells(date).filter(({ mode }) => mode === "work");
  if (!spells.length) return undefined;
  const work = cycle < 1 ? partOf({ from: spells[0].from, to: spells.at(-1)!.to }, round % 2) : spells[0];
  const start = work.from + Math.floor((work.to - work.from) * chance(own, round, 2));
  if (start > now || start < first) return undefined;

  const kind = chance(own, round, 3);
  const length = chance(own, round, 4) ** 2;
  const days = kind < 0.55 || cycle < 1 ? 0 : 1 + Math.floor((length * (cycle - 2)) / 2);
  // It ends while the vehicle works: nobody would notice it otherwise.
  const last = days && rota.spells(date + days).find(({ mode }) => mode === "work");
  const usual = start + 2 + Math.floor(length * 200);
  const end = last ? last.to : cycle < 1 ? Math.min(usual, work.to + (work.to - work.from)) : usual;
  return {
    vehicle,
    definition,
    start: vehicle.at(start),
    end: end > now ? undefined : vehicle.at(end),
    count: round - Math.floor(first / DAY / cycle) + 1,
  };
}

/** The first quarter of one half of a working day, in which something begins that ends before the other half. */
function partOf({ from, to }: { from: number; to: number }, half: number): { from: number; to: number } {
  const quarter = Math.floor((to - from) / 4);
  return { from: from + 2 * half * quarter, to: from + 2 * half * quarter + quarter - 1 };
}
