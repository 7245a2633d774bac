/*
 * Renders the drawer with rows from the list service and checks both what it shows and what it
 * hands on. Each test goes through `open`, which returns live lookups into the page and two logs:
 * the filters emitted and the zooms asked of a small fake map. Notices are read from the sandbox
 * that the tests share. After a press or a new input that changes the rows, a test awaits
 * `whenStable` before it looks again.
 */
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { provideRouter } from "@angular/router";

import { Abilities } from "~/models/abilities";
import { Configure } from "~/models/configure";
import type { GpsListRow } from "~/models/system/records";
import { GpsListService } from "~/providers/entities/gps-list.service";
import { TestSandbox } from "~/testing/sandbox";
import { type MapFilter, ZepDrawerComponent } from "./zep-drawer.component";

describe("the list beside the live map", () => {
  const back = new TestSandbox();

  // `change` works on the fetched rows before the drawer gets them, so a test can shorten the list
  // or take a position away.
  async function open(change: (rows: GpsListRow[]) => GpsListRow[] = (rows) => rows) {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule], providers: [provideRouter([])] });
    const fixture = TestBed.createComponent(ZepDrawerComponent);
    const zooms: number[] = [];
    const map = { markerClick: () => undefined, map: () => ({ setZoom: (zoom: number) => zooms.push(zoom) }) };
    const rows = change(await TestBed.inject(GpsListService).fetchCustom());
    fixture.componentRef.setInput("detailMap", map);
    fixture.componentRef.setInput("productGpsList", rows);
    const filters: MapFilter[] = [];
    fixture.componentInstance.productGroupQueryBuilderChange.subscribe((filter) => filters.push(filter));
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    // A function, because the list that a query returns is fixed, while the rows change with each
    // render.
    const shown = () => element.querySelectorAll<HTMLButtonElement>(".row");
    const more = () => element.querySelector<HTMLButtonElement>(".more button");
    return { fixture, drawer: fixture.componentInstance, rows, shown, more, filters, zooms };
  }

  it("shows ten rows, ten more at each press, and the first ten again after a search", async () => {
    const { fixture, drawer, shown, more } = await open((rows) => rows.slice(0, 11));
    expect(shown()).toHaveLength(10);
    more()!.click();
    await fixture.whenStable();
    expect([shown().length, more()]).toEqual([11, null]);
    // The rows shown before have the indexes 0 to 9, so 10 is the first new one.
    expect(document.activeElement).toBe(shown()[10]);
    drawer.onSearch("");
    await fixture.whenStable();
    expect(shown()).toHaveLength(10);
  });

  it("hands on a search with the fleet that was chosen, but not one of two letters", async () => {
    const { drawer, filters } = await open();
    // The fleets are added once they have been read; until then the entry for all products stands
    // alone.
    await vi.waitFor(() => expect(drawer.productGroups().length).toBeGreaterThan(1));
    const [all, fleet] = drawer.productGroups();
    expect([all.Id, all.ProductGroupToProduct]).toEqual([0, []]);
    // "ab" is refused, yet the fleet stays chosen: " a " has three characters with its blanks, and
    // its filter takes the fleet along.
    drawer.selectProductGroup(fleet, "ab");
    expect(back.notices).toEqual([["warning", "LCOD_LBL_MINUMUM_THREE_CARACTER_FOR_SEARCH"]]);
    drawer.onSearch(" a ");
    expect(filters).toEqual([{ searchText: " a ", productGroup: fleet }]);
  });

  it("offers all products even when the fleets can't be read", async () => {
    back.sandbox.switches.next({ path: "ProductGroups", status: 500 });
    const { drawer } = await open();
    expect(drawer.productGroups()).toHaveLength(1);
  });

  it.each([
    { who: "may read them", rights: [Abilities.productTypeView], isNamed: true },
    { who: "may not", rights: [], isNamed: false },
  ])("names types in the language of a user who $who", async ({ rights, isNamed }) => {
    // Set before `open`, because the drawer starts to read the type names in its constructor.
    Configure.setAbilities(rights.map(String));
    const { rows, shown } = await open((all) => all.slice(0, 1).map((row) => ({ ...row, ProductTypeName: "Own" })));
    const [{ Value }] = back.table("ProductTypeNameTranslation").where("ProductTypeId", rows[0].ProductTypeId);
    await back.settled();
    expect(shown()[0].querySelector(".pair span")!.textContent).toBe(isNamed ? Value : "Own");
  });

  it("marks the chosen product wherever it stands, and leaves the map alone for one without a position", async () => {
    const { fixture, rows, shown, zooms } = await open((all) => [
      { ...all[0], Latitude: 0, Longitude: 0 },
      ...all.slice(1),
    ]);
    // Latitude and longitude 0 count as no position, so a dash stands in their place.
    expect(shown()[0].querySelector(".pair:last-child .fact")!.textContent.trim()).toBe("-");
    shown()[0].click();
    expect([zooms, back.notices]).toEqual([[], [["info", "LCOD_LBL_NO_LOC_FOUND"]]]);
    shown()[1].click();
    expect(zooms).toEqual([15]);
    fixture.componentRef.setInput("focusProductId", rows[1].ProductId);
    // Without the first row the marked product moves from index 1 to 0, and the mark goes with its
    // id.
    fixture.componentRef.setInput("productGpsList", rows.slice(1));
    await fixture.whenStable();
    expect(shown()[0].getAttribute("aria-current")).toBe("true");
  });
});
