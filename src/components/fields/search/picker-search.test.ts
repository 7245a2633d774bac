/*
 * Runs the search against two entity services in a sandbox, choosing all that is offered, round
 * after round, until nothing is left.
 */
import { TestBed } from "@angular/core/testing";

import type { Product } from "~/models/system/records";
import { AttributeService } from "~/providers/entities/attribute.service";
import { ProductService } from "~/providers/entities/product.service";
import { TestSandbox } from "~/testing/sandbox";
import { PickerSearch, type SearchFunction } from "./picker-search";
import { linkedRecord } from "./record-name";

describe("a picker's search", () => {
  new TestSandbox({ vehicles: 200 });

  it.each<[string, () => SearchFunction<object>, string[]]>([
    ["records", () => TestBed.inject(ProductService).productSearch, ["Name"]],
    ["links of records", () => TestBed.inject(AttributeService).search, ["Attribute", "Name"]],
  ])("finds %s behind those that are chosen, down to the last", async (_name, find, path) => {
    // A plain array and no signal: pushing to it doesn't refresh `options`, but the result of the
    // next start does.
    const chosen: object[] = [];
    const linked = (row: unknown) => linkedRecord(row, path, false) as Product;
    const search = new PickerSearch({ find: find(), chosen: () => chosen, linked, name: () => "" });
    let times = 0;
    for (await search.start(""); !search.foundNothing(); await search.start("")) {
      chosen.push(...search.options());
      times++;
    }
    expect(times).toBeGreaterThan(1);
    // A record offered twice would leave the set smaller than the list, as would two rows that
    // link to the same one.
    expect(new Set(chosen.map((row) => linked(row).Id)).size).toBe(chosen.length);
  });
});
