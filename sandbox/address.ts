import { places } from "./data/places.ts";
import { random } from "./data/random.ts";
import { Refusal } from "./store.ts";

/** The service that turns a position into an address. Streets are made up, the same for the same spot; towns are true. */

const streets = [
  "Atatürk Cd.",
  "Cumhuriyet Cd.",
  "İnönü Cd.",
  "Gazi Blv.",
  "Fevzi Çakmak Cd.",
  "Sanayi Cd.",
  "Çınar Sk.",
];
const quarters = ["Merkez", "Yeni", "Cumhuriyet", "Fatih", "Hürriyet", "Organize Sanayi", "Bahçelievler"];
/** Kilometres from the next town in which there is still something to name. */
const reach = 120;

export function addressAt(query: URLSearchParams): { display_name: string } | { error: string } {
  const latitude = numberOf(query, "lat");
  const longitude = numberOf(query, "lon");
  const near = places
    .filter(({ rank }) => rank !== null)
    .map((place) => ({ place, distance: distance(latitude, longitude, place.latitude, place.longitude) }))
    .reduce((nearest, other) => (other.distance < nearest.distance ? other : nearest));
  if (near.distance > reach) return { error: "Unable to geocode" };
  const draw = random("address", latitude.toFixed(3), longitude.toFixed(3));
  const pick = (names: readonly string[]): string => names[Math.floor(draw() * names.length)];
  const street = `${pick(streets)} No: ${1 + Math.floor(draw() * 120)}`;
  return { display_name: `${street}, ${pick(quarters)} Mah., ${near.place.name}, ${near.place.country}` };
}

function numberOf(query: URLSearchParams, name: string): number {
  const text = query.get(name);
  const value = text ? Number(text) : NaN;
  if (Number.isNaN(value)) throw new Refusal(400, `"${name}" is no number`);
  return value;
}

/** Kilometres between two positions. */
function distance(latitude: number, longitude: number, otherLatitude: number, otherLongitude: number): number {
  const radians = Math.PI / 180;
  const x = (otherLongitude - longitude) * Math.cos(((latitude + otherLatitude) / 2) * radians);
  return 111.2 * Math.hypot(x, otherLatitude - latitude);
}
