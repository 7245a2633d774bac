/*
 * Tests the dashboard from its helpers up to the whole component. The first two groups call the
 * functions for tile places and gauge scales directly. The last one renders the component against
 * a `TestSandbox`, whose tables, prepared failures and collected notices set the scene and show
 * the outcome. There the tests look for tiles in the document, and the component is removed after
 * each test.
 */
import { inputBinding, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { ConstantParameterUnitTypes as Unit } from "~/models/constant-parameter-unit-types";
import { ConstantParameters } from "~/models/constant-parameters";
import { TestSandbox } from "~/testing/sandbox";
import { bandsOf, scaleOf } from "./gauge-scale";
import { ProductSingleDashboardComponent } from "./product-single-dashboard.component";
import { inPlaces, readPlaces, swapped, writePlaces } from "./tile-places";

describe("the places of tiles", () => {
  const tiles = [1, 2, 3, 4].map((ParameterId) => ({ ParameterId }));
  const order = (json: string) => inPlaces(tiles, readPlaces(json)).map(({ ParameterId }) => ParameterId);

  it("change for two alone, also when others don't show or have none yet", () => {
    // Tile 9 has a place but isn't shown, while 2 and 4 are shown without one. Those with a place
    // come first, by place, and the rest follow in their own order: 3, 1, 2, 4.
    const stored = writePlaces(new Map([[9, 0], [3, 1], [1, 2]])); // prettier-ignore
    expect(order(stored)).toEqual([3, 1, 2, 4]);
    // Only 3 and 4 trade positions, so 4 leads and 3 ends the list. Tile 9 keeps its 0 although it
    // isn't among the ids passed in.
    const changed = writePlaces(swapped(readPlaces(stored), [1, 2, 3, 4], 3, 4));
    expect(order(changed)).toEqual([4, 1, 2, 3]);
    expect(readPlaces(changed).get(9)).toBe(0);
  });

  // Missing, cut off or differently shaped JSON has to read as no places, without an error.
  it.each([null, "", "{", "[1]", '{"dataType":"Set","value":[1]}'])("say nothing when %j is stored", (json) => {
    expect(readPlaces(json).size).toBe(0);
  });
});

describe("the scale of a gauge", () => {
  // From 5 to 5 is no range, because the maximum must be greater, so percent falls back to 0 to
  // 100. A span of 6 bar is below ten and gets one part for each unit.
  it.each([
    [Unit.percent, null, null, { min: 0, max: 100, divisions: 10 }],
    [Unit.percent, 5, 5, { min: 0, max: 100, divisions: 10 }],
    [Unit.bar, 0, 6, { min: 0, max: 6, divisions: 6 }],
    [Unit.rpm, 0, 2400, { min: 0, max: 2400, divisions: 10 }],
  ])("of unit type %i from %j to %j", (unitType, min, max, scale) => {
    expect(scaleOf(unitType, min, max)).toEqual(scale);
  });

  it("has no colour where values are usual", () => {
    // Each number is the upper end of a band that starts where the one before ended. The widths
    // are 0.1, 0.7 and 0.2, so green is the widest and drops out.
    expect(bandsOf('[[0.1,"red"],[0.8,"green"],[1,"orange"]]')).toEqual([
      { from: 0, to: 0.1, color: "red" },
      { from: 0.8, to: 1, color: "orange" },
    ]);
    for (const wrong of ["{", "3", '[["x"]]', null]) expect(bandsOf(wrong)).toEqual([]);
  });
});

describe("the dashboard of a product", () => {
  const back = new TestSandbox();
  const tiles = () => document.querySelectorAll("[data-tile]");

  // Returns the signal behind `productId`, so that a test can change the product while the
  // dashboard is open. The type stays the one given at the start.
  function open(ProductTypeId: unknown, id = 1) {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    const productId = signal(id);
    const fixture = TestBed.createComponent(ProductSingleDashboardComponent, {
      bindings: [inputBinding("productId", productId), inputBinding("product", () => ({ ProductTypeId }))],
    });
    document.body.append(fixture.nativeElement as HTMLElement);
    fixture.autoDetectChanges();
    return productId;
  }
  afterEach(() => document.querySelector("product-single-dashboard-component")?.remove());

  it("keeps its tiles over a failed load, but not those of another product", async () => {
    const productId = open(back.table("Product").find(1)!["ProductTypeId"]);
    await vi.waitFor(() => expect(tiles().length).toBeGreaterThan(10));
    expect(document.querySelector(`[data-tile="${ConstantParameters.isCanBusOn}"]`)).toBeNull();
    // Lets the read of the order fail during the refresh that the click starts.
    back.sandbox.switches.next({ path: "ParameterOrder", status: 500 });
    document.querySelector<HTMLElement>("[aria-label=LCOD_LBL_REFRESH]")!.click();
    await vi.waitFor(() => expect(back.notices).toEqual([["error", "Değerler okunamadı"]]));
    expect(tiles().length).toBeGreaterThan(10);

    back.sandbox.switches.next({ path: "ParameterOrder", status: 500 });
    // A new id clears the former values before it loads, so this failure has no tiles left to
    // stand beside.
    productId.set(2);
    await vi.waitFor(() => expect(document.querySelector("zep-failure")).toBeTruthy());
    expect(tiles()).toHaveLength(0);
  });

  it("tells what the bus would only where the unit hears it, also after a search", async () => {
    const values = back.sandbox.db.source("system", "PeriodicParameterValue").all();
    // Chosen by its data and not by a fixed id: a product with 0 stored for parameter 245.
    const deaf = values.find(({ ParameterId, Value }) => ParameterId === 245 && Value === 0)!;
    open(back.table("Product").find(deaf["ProductId"])!["ProductTypeId"], Number(deaf["ProductId"]));
    const fuel = () => document.querySelector("[data-tile='1'] .value")?.textContent;
    await vi.waitFor(() => expect(fuel()).toBe("--"));
    const gaps = [...document.querySelectorAll("svg .value")].filter(({ textContent }) => textContent === "--");
    expect(gaps.filter((gap) => gap.getAttribute("style")?.includes("fill"))).toEqual([]);
    const count = tiles().length;
    const box = document.querySelector<HTMLInputElement>("input")!;
    box.value = "Yakıt";
    box.dispatchEvent(new Event("input"));
    box.dispatchEvent(new KeyboardEvent("keydown", { key: "Enter" }));
    // The search leaves fewer values, but the dashboard keeps what it already knew about the bus,
    // so the gap must stay.
    await vi.waitFor(() => expect(tiles().length).toBeLessThan(count));
    expect(fuel()).toBe("--");
  });

  it("swaps two tiles in the order as it is stored by then, once, and shows no swap that was refused", async () => {
    const orders = back.table("ParameterOrder");
    const ProductTypeId = back.table("Product").find(1)!["ProductTypeId"];
    const order = () => [...tiles()].map((tile) => Number(tile.getAttribute("data-tile")));
    // Goes to whatever has the focus at that moment, because an arrow key moves the focus to
    // another tile.
    const key = (name: string) =>
      document.activeElement!.dispatchEvent(new KeyboardEvent("keydown", { key: name, bubbles: true }));
    /** Swaps the first tile with the second one. */
    async function swap(): Promise<void> {
      // A swap ends with one more notice whether it was stored or refused, which makes the count a
      // sign that it is over.
      const told = back.notices.length;
      document.querySelector<HTMLElement>("[data-tile]")!.focus();
      for (const name of ["Enter", "ArrowRight", "Enter"]) key(name);
      await vi.waitFor(() => expect(back.notices).toHaveLength(told + 1));
    }
    for (const row of orders.where("ProductTypeId", ProductTypeId)) orders.remove(row);
    open(ProductTypeId);
    await vi.waitFor(() => expect(tiles().length).toBeGreaterThan(10));
    const [first, second, third, fourth, ...others] = order();
    const theirs = [first, second, fourth, third, ...others];
    // Stored after the dashboard has read that there is no order, as if another user had swapped
    // the third and fourth tiles meanwhile.
    orders.insert({ Id: 0, ProductTypeId, OrderJSON: writePlaces(new Map(theirs.map((id, place) => [id, place]))) });
    for (const surprise of [{ status: 500 }, { lost: true }]) {
      back.sandbox.switches.next({ path: "ParameterOrders", method: "PATCH", ...surprise });
      await swap();
      await vi.waitFor(() => expect(order()).toEqual([first, second, third, fourth, ...others]));
    }
    // Must count once on top of the others' order, whatever became of the two attempts before:
    // first and second swapped, third and fourth as the others left them.
    await swap();
    await vi.waitFor(() => expect(order()).toEqual([second, first, fourth, third, ...others]));
    // The existing order is updated; a second one for the same type must not appear.
    expect(orders.where("ProductTypeId", ProductTypeId)).toHaveLength(1);
  });

  it("has nothing to show without a type", async () => {
    // Without a type the component sets empty lists itself and reads no values.
    open(null);
    await vi.waitFor(() => expect(document.querySelector("zep-nothing-found")).toBeTruthy());
  });
});
