/** Where the tiles of a product type stand, by their parameter. */
export type TilePlaces = ReadonlyMap<number, number>;

interface Tile {
  ParameterId: number;
}

/** Reads the places as they are stored. What isn't written that way says nothing. */
export function readPlaces(json: string | null | undefined): TilePlaces {
  try {
    const { dataType, value } = JSON.parse(json ?? "") as { dataType?: string; value?: [number, number][] };
    return new Map(dataType === "Map" ? value : []);
  } catch {
    return new Map();
  }
}

export function writePlaces(places: TilePlaces): string {
  return JSON.stringify({ dataType: "Map", value: [...places] });
}

/** Tiles without a place follow the others, in the order in which they came. */
export function inPlaces<T extends Tile>(tiles: readonly T[], places: TilePlaces): T[] {
  const placeOf = ({ ParameterId }: T) => places.get(ParameterId) ?? Infinity;
  return tiles.toSorted((a, b) => (placeOf(a) === placeOf(b) ? 0 : placeOf(a) - placeOf(b)));
}

/**
 * Swaps two tiles. All others stay where they are, also those that don't show for now. Where the places have changed since
 * the user saw them, others may have done the same.
 */
export function swapped(
  places: TilePlaces,
  all: readonly number[],
  first: number,
  second: number,
  seen = places,
): TilePlaces {
  const [today, before] = [withAll(places, all), withAll(seen, all)];
  const isFirst = (places: TilePlaces) => places.get(first)! < places.get(second)!;
  if (isFirst(today) !== isFirst(before)) return today;
  return new Map(today).set(first, today.get(second)!).set(second, today.get(first)!);
}

/** Tiles without a place get one behind the others. */
function withAll(places: TilePlaces, all: readonly number[]): TilePlaces {
  const next = Math.max(-1, ...places.values()) + 1;
  const others = all.filter((id) => !places.has(id));
  return new Map([...places, ...others.map((id, count) => [id, next + count] as const)]);
}
