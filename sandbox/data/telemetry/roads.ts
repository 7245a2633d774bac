import { towns } from "../places.ts";
import { chance } from "./chance.ts";
import { type Point, Road, type Spot } from "./road.ts";
import { roadmap } from "./roadmap.ts";

/** One road as part of a way: towards the town `to`. */
interface Turn {
  road: Road;
  to: number;
  backwards: boolean;
}

const turns: Turn[][] = towns.map(() => []);

for (const [index, line] of roadmap.trim().split("\n").entries()) {
  const names = line.split(" - ");
  const ends = [names[0], names[names.length - 1]].map((name) => towns.findIndex((town) => town.name === name));
  if (ends.includes(-1)) throw new Error(`A road leads to no known town: ${line}`);
  const vias = names.slice(1, -1).map((text) => text.split(" ").map(Number));
  const corners = [towns[ends[0]], ...vias.map(([longitude, latitude]) => ({ longitude, latitude })), towns[ends[1]]];
  const road = new Road(corners, index * 100);
  turns[ends[0]].push({ road, to: ends[1], backwards: false });
  turns[ends[1]].push({ road, to: ends[0], backwards: true });
}

/** The shortest ways from one town to all others: the last turn before each town, and where that turn starts. */
interface Ways {
  km: number[];
  last: (Turn & { from: number })[];
}
const known = new Map<number, Ways>();

function waysFrom(start: number): Ways {
  const found = known.get(start);
  if (found) return found;
  const ways: Ways = { km: towns.map((_, town) => (town === start ? 0 : Infinity)), last: [] };
  const open = new Set([start]);
  while (open.size) {
    let nearest = -1;
    for (const town of open) if (nearest < 0 || ways.km[town] < ways.km[nearest]) nearest = town;
    open.delete(nearest);
    for (const turn of turns[nearest]) {
      const km = ways.km[nearest] + turn.road.km;
      if (km >= ways.km[turn.to]) continue;
      ways.km[turn.to] = km;
      ways.last[turn.to] = { ...turn, from: nearest };
      open.add(turn.to);
    }
  }
  known.set(start, ways);
  return ways;
}

/** Where a home joins the roads. Neighbours join at the same place, so that it is looked for once. */
interface Junction {
  turn: Turn;
  km: number;
}
const junctions = new Map<string, Junction>();

function junctionOf(home: Point): Junction {
  const area = `${home.latitude.toFixed(2)} ${home.longitude.toFixed(2)}`;
  let junction = junctions.get(area);
  if (!junction) {
    let shortest = Infinity;
    for (const turn of turns.flat()) {
      const { km, distance } = turn.backwards ? { km: 0, distance: Infinity } : turn.road.nearestTo(home);
      if (distance < shortest) junction = { turn, km };
      shortest = Math.min(shortest, distance);
    }
    junctions.set(area, junction!);
  }
  return junction!;
}

/** A way along the roads from some place, at least as long as asked for; the seed chooses where it leads. */
export class Route {
  /** Its parts: from which kilometre of the way, and from which of the road, in its direction or against it. */
  readonly #stretches: { start: number; road: Road; from: number; backwards: boolean }[] = [];
  #km = 0;

  constructor(home: Point, km: number, seed: number) {
    const { turn, km: joins } = junctionOf(home);
    const { road } = turn;
    this.#add(new Road([home, road.at(joins)], seed), 0, false);
    const backwards = chance(seed, 0, 1) < 0.5;
    this.#add(road, joins, backwards);
    let town = backwards ? turns[turn.to].find((back) => back.road === road)!.to : turn.to;
    for (let part = 0; this.#km < km; part++) town = this.#goOn(town, km - this.#km, chance(seed, part));
  }

  at(km: number): Spot {
    let index = this.#stretches.length - 1;
    while (index > 0 && this.#stretches[index].start > km) index--;
    const { start, road, from, backwards } = this.#stretches[index];
    const spot = road.at(backwards ? from - (km - start) : from + (km - start));
    return backwards ? { ...spot, course: spot.course + 180 } : spot;
  }

  /** Goes to a town that is far enough, but not much farther; to the farthest of all when none is. */
  #goOn(from: number, km: number, share: number): number {
    const ways = waysFrom(from);
    const far = towns.map((_, town) => town).filter((town) => ways.km[town] >= km);
    far.sort((one, other) => ways.km[one] - ways.km[other]);
    const farthest = ways.km.indexOf(Math.max(...ways.km));
    const goal = far.length ? far[Math.floor(share * Math.min(far.length, 8))] : farthest;
    const way: Turn[] = [];
    for (let town = goal; town !== from; town = ways.last[town].from) way.unshift(ways.last[town]);
    for (const { road, backwards } of way) this.#add(road, backwards ? road.km : 0, backwards);
    return goal;
  }

  #add(road: Road, from: number, backwards: boolean): void {
    this.#stretches.push({ start: this.#km, road, from, backwards });
    this.#km += backwards ? from : road.km - from;
  }
}
