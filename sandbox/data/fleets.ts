import type { Row } from "../store.ts";
import type { Customer } from "./customer.ts";
import { kinds } from "./kinds.ts";

/** Fleets: products that somebody wants to see together. */

const groupOf = new Map(kinds.map(({ key, group }) => [key, group]));

const fleets: readonly (readonly [name: string, belongs: (product: Row) => boolean])[] = [
  ["Uzun Yol Çekicileri", ({ $kind }) => $kind === "tractor-unit"],
  ["Hafriyat Kamyonları", ({ $kind }) => $kind === "dump-truck"],
  ["Ağır İş Makineleri", ({ $kind }) => groupOf.get(String($kind)) === "earth"],
  ["Forklift Filosu", ({ $kind }) => $kind === "forklift"],
  ["Seyitömer Ocağı", ({ $unit }) => $unit === 40],
  ["Soğuk Zincir (frigorifik)", ({ $kind }) => $kind === "refrigerated"],
  ["Yönetim Araçları", ({ $kind }) => $kind === "car"],
  ["Kiralık & Taşeron", ({ Id }) => (Id as number) % 17 === 3],
  ["Bütün Araç ve Makineler", () => true],
  ["Yeni Filo", () => false],
  ["Gece Vardiyası Forkliftleri", ({ $kind, Id }) => $kind === "forklift" && (Id as number) % 2 === 0],
];

/** Adds the fleets and gives them, the largest first. Even those of a huge company stay within what a page can show. */
export function addFleets({ sample, users, products }: Customer): readonly Row[] {
  // What was deleted stays in its fleets until somebody takes it out.
  const known = products.filter(({ StatusId }) => StatusId !== 2);
  // One fleet stays empty: somebody has just made it.
  const filled = fleets.map(([name, belongs]) => ({ name, members: known.filter(belongs).slice(0, 250) }));
  return filled
    .filter(({ name, members }) => members.length || name === "Yeni Filo")
    .map(({ name, members }, index) =>
      sample.add("system", "ProductGroup", {
        Name: name,
        UserId: users[index % 4 === 3 ? users.length - 1 : 0]["Id"],
        CreatedTime: sample.day(380 - 33 * index, index / 9),
        ProductGroupToProduct: members.map(({ Id }) => ({ ProductId: Id })),
      }),
    );
}
