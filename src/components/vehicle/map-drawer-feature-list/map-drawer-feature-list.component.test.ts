/*
 * Runs the drawer's three fact lists against a sandboxed back end: replies are queued by path, the
 * component is created, and the rendered tables are read back as plain text. One test covers
 * formatting and sorting, the other what happens when reads fail after the positions or the
 * vehicle have changed. Both share the signals that feed the inputs, which is why open() puts the
 * product back to 1.
 */
import { inputBinding, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import type { GpsListRow } from "~/models/system/records";
import { TestSandbox } from "~/testing/sandbox";
import { MapDrawerFeatureListComponent } from "./map-drawer-feature-list.component";

describe("what is known of a vehicle", () => {
  const back = new TestSandbox();
  const [product, positions] = [signal(1), signal<GpsListRow[]>([])];
  let element: HTMLElement;

  const reply = (path: string, rows: object[]) =>
    back.sandbox.switches.next({ path, status: 200, body: JSON.stringify(rows) });
  /** The rows of the three lists. */
  const lists = () =>
    [...element.querySelectorAll("tbody")].map((list) =>
      [...list.rows].map((row) => [...row.cells].map((cell) => cell.textContent.trim()).join(": ")),
    );

  function open(): void {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    product.set(1);
    const bindings = [inputBinding("selectedProductId", product), inputBinding("productGpsList", positions)];
    element = TestBed.createComponent(MapDrawerFeatureListComponent, { bindings }).nativeElement as HTMLElement;
  }

  it("stands in three lists, each of which can be put in order", async () => {
    // The markup in SerialNo has to come out as literal text; set as HTML, it would leave just the
    // 7. CreatedTime keeps its hour, while DeliveryDate is cut to the day.
    const facts = { SerialNo: "<b>7</b>", CreatedTime: "2026-03-14T13:22:00", DeliveryDate: "2026-03-01T00:00:00" };
    reply("GetProductForDrawer(1)", [{ ...facts, Doors: 4, Note: null }]);
    reply("GetProductAttributesForDrawer(1)", []);
    reply("GetProductFeatureForDrawer(1)", [
      { FeatureName: "Colour", Value: "Red" },
      { FeatureName: "Axles", Value: "3" },
    ]);
    open();
    await vi.waitFor(() =>
      expect(lists()).toEqual([
        [
          "LCOD_LBL_SERIALNO: <b>7</b>",
          "LCOD_LBL_CREATEDTIME: 14 Mar 2026 13:22",
          "LCOD_LBL_DELIVERYDATE: 01 Mar 2026",
          "LCOD_LBL_DOORS: 4",
          "LCOD_LBL_NOTE: ",
        ],
        ["LCOD_LBL_NO_ATTRIBUTES"],
        ["Colour: Red", "Axles: 3"],
      ]),
    );
    // The last caption is the value column of the third list, where "3" sorts before "Red".
    const caption = [...element.querySelectorAll<HTMLElement>("th button")].at(-1)!;
    caption.click();
    await vi.waitFor(() => expect(lists()[2]).toEqual(["Axles: 3", "Colour: Red"]));
    caption.click();
    await vi.waitFor(() => expect(lists()[2]).toEqual(["Colour: Red", "Axles: 3"]));
  });

  it("goes with its vehicle, but stays when only the positions are read anew", async () => {
    open();
    await vi.waitFor(() => expect(lists()).toHaveLength(3));
    const before = lists();

    // The fragment occurs in the paths of the three reads, so three uses let each list fail once.
    const refuse = (id: number) => back.sandbox.switches.next({ path: `ForDrawer(${id})`, status: 500, times: 3 });
    refuse(1);
    // A new array is another reference, so the signal counts as changed although the content is
    // equally empty.
    positions.set([]);
    await back.settled();
    expect(lists()).toEqual(before);

    refuse(2);
    product.set(2);
    await vi.waitFor(() => expect(element.querySelectorAll("zep-failure")).toHaveLength(1));
    expect(lists()).toEqual([]);
    element.querySelector<HTMLElement>("zep-failure button")!.click();
    await vi.waitFor(() => expect(lists()).toHaveLength(3));
  });
});
