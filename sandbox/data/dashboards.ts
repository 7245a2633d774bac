import type { Customer } from "./customer.ts";
import { kinds } from "./kinds.ts";
import { parametersOf } from "./parameters.ts";

/** How people have laid out the newest values: the order of the tiles, the gauges and the cards on the map. */

/** Gauges of a kind: left, middle, right, and the figure below. */
const gauges: Record<string, readonly number[]> = {
  excavator: [1, 2, 3, 95],
  "wheel-loader": [1, 2, 13, 95],
  "tractor-unit": [1, 4, 2, -1],
  generator: [1, 2, 53, 95],
};

/** What stands first on a dashboard: the dials, then the figures. */
const firstTiles = [
  2, 1, 3, 5, 13, 12, 53, 23, 21, 8, 7, 6, 11, 4, 15, 95, 40000, -1, 9, 40002, 264, 20, 59, 54, 17, 16, 14, 29, 46,
];

export function addDashboards({ sample, types, users, products }: Customer): void {
  for (const { key } of kinds) {
    const ids = parametersOf(key).map(({ id }) => id);
    const first = firstTiles.filter((id) => ids.includes(id));
    const order = [...first, ...ids.filter((id) => !first.includes(id))];
    sample.add("system", "ParameterOrder", {
      ProductTypeId: types[key],
      OrderJSON: JSON.stringify({ dataType: "Map", value: order.map((id, place) => [id, place]) }),
    });
  }
  for (const user of users.slice(0, 2))
    for (const [kind, parameters] of Object.entries(gauges))
      for (const [index, ParameterId] of parameters.entries())
        sample.add("system", "ParameterCustomMap", {
          GraphicNo: index + 1,
          ParameterId,
          ProductTypeId: types[kind],
          UserId: user["Id"],
        });
  for (const [index, { Id, StatusId }] of products.slice(0, 24).entries())
    for (const ParameterId of StatusId === 1 ? [1, 95, 2].slice(index % 3) : [])
      sample.add("system", "ProductChart", {
        ProductId: Id,
        ParameterId,
        StatusId: 1,
        CreatedTime: sample.day(90 - index, 0.5),
      });
}
