/*
 * Checks the three gauges and the figure below them, from what is drawn to what is stored. Most
 * tests queue replies for the places, the ranges and the values before open() creates the
 * component; the last one queues none and works on the sandbox's own tables, so that a saved
 * choice can be read back. Harnesses drive the dialog, while the gauges are read straight from the
 * DOM. The signals for product and type outlive a single test and are set again in open().
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { inputBinding, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MatDialogHarness } from "@angular/material/dialog/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";
import { TestSandbox } from "~/testing/sandbox";
import { MapDrawerGaugeComponent } from "./map-drawer-gauge.component";

const slot = (GraphicNo: number, ParameterId: number) => ({ GraphicNo, ParameterId });
const link = (ParameterId: number, MinValue: number, MaxValue: number) => ({
  MinValue,
  MaxValue,
  IsVisibleInDashboard: true,
  ParameterDefinition: { ParameterId },
});
/**
 * The name defaults to P and the number, so P9 in an expectation points at parameter 9.
 */
const value = (ParameterId: number, Value: number, name = `P${ParameterId}`) => ({
  ParameterId,
  Value,
  Parameter: { ParameterTranslation: [{ LanguageCode: "tr", Value: name }] },
  ParameterUnitType: { Name: "km" },
});

describe("the gauges of a vehicle", () => {
  const back = new TestSandbox();
  const product = signal<number | undefined>(1);
  const type = signal<number | undefined>(2);
  let element: HTMLElement;

  const valuesOf = (id: number) => `PeriodicParameterValues/ByProduct(key=${id})`;
  // A delay holds the reply back, which lets a test look at the component while a read is still
  // under way.
  const reply = (path: string, rows: object[], delay?: number) =>
    back.sandbox.switches.next({ path, status: 200, body: JSON.stringify({ value: rows }), delay });
  const texts = (selector: string) => Array.from(element.querySelectorAll(selector), (part) => part.textContent);
  /** The number and its name below the gauges. */
  const figure = () => texts(":scope > .value, :scope > .name");

  function open(typeId: number | undefined = 2) {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    product.set(1);
    type.set(typeId);
    const bindings = [inputBinding("selectedProductId", product), inputBinding("selectedProductTypeId", type)];
    const fixture = TestBed.createComponent(MapDrawerGaugeComponent, { bindings });
    element = fixture.nativeElement as HTMLElement;
    return fixture;
  }

  // Queues the three replies that one read needs, for product 1 and type 2, the defaults of
  // open().
  function replyAll(slots: object[], links: object[], values: object[]): void {
    reply("ParameterCustomMaps/GetByProductType(key=2)", slots);
    reply("ProductTypes/GetParameterDefinitions(key=2)", links);
    reply(valuesOf(1), values);
  }

  it("shows the chosen parameters, names cut after 20 letters", async () => {
    const long = "A name of 25 letters long";
    // The places come unsorted on purpose: they must be found by GraphicNo, not by position.
    // Parameter 7 has a range but no value, so its gauge has to stay blank.
    replyAll(
      [slot(4, 9), slot(1, 5), slot(3, 7), slot(2, 6)],
      [link(5, 0, 120), link(6, 0, 5), link(7, 3, 3)],
      [value(5, 62.44), value(6, 3, long), value(9, -57.5)],
    );
    open();
    // -57.5 becomes -58, as halves are rounded away from zero.
    await vi.waitFor(() => expect(figure()).toEqual(["-58 km", "P9"]));
    // The order is top, left, right, thus parameters 6, 5 and 7. The first 20 of the long name's
    // 25 characters are "A name of 25 letters", followed by three dots.
    expect(texts("zep-gauge .label")).toEqual([`${long.slice(0, 20)}...\n(km)`, "P5\n(km)", " "]);
    expect(texts("svg .value")).toEqual(["3", "62.4", ""]);
    const marks = Array.from(element.querySelectorAll("zep-gauge svg"), (dial) =>
      Array.from(dial.querySelectorAll(".mark"), (mark) => mark.textContent).join(" "),
    );
    // The range from 0 to 5 is numbered in ones, that from 0 to 120 in steps of 24; 3 to 3 spans
    // nothing and has no numbers.
    expect(marks).toEqual(["0 1 2 3 4 5", "0 24 48 72 96 120", ""]);
  });

  it("tells nothing of the vehicle's own bus while its unit doesn't hear that", async () => {
    const ofBus = (id: number) => ({ ...value(id, 50), Parameter: { IsCanBusOn: true } });
    // The row for 245 with the value 0 belongs to the case: beside it, the two bus values of 50
    // give way to dashes.
    replyAll([slot(2, 5), slot(4, 9)], [link(5, 0, 100)], [ofBus(5), ofBus(9), value(245, 0)]);
    open();
    // Only the number is replaced; the unit stays.
    await vi.waitFor(() => expect(figure()[0]).toBe("-- km"));
    expect(texts("svg .value")[0]).toBe("--");
  });

  // After the title come the places, the values and the expected figure. In the second case one
  // place is chosen, so the usual parameters no longer step in and the text place stays blank. In
  // the last one an empty name turns into a single space.
  it.each<[string, object[], object[], string[]]>([
    ["the speed until somebody has chosen", [], [value(4, 57.4, "Hız")], ["57 km", "Hız"]],
    ["blanks for a place that nobody has filled", [slot(1, 5)], [value(5, 1)], [" ", " "]],
    ["blanks for what the vehicle has never told", [slot(4, 9)], [], [" ", " "]],
    ["a value without a name", [slot(4, 9)], [value(9, 1, "")], ["1 km", " "]],
  ])("shows %s", async (_name, slots, values, shown) => {
    replyAll(slots, [], values);
    open();
    await vi.waitFor(() => expect(figure()).toEqual(shown));
    // The gauges stand even where they have nothing to show.
    expect(element.querySelectorAll("zep-gauge")).toHaveLength(3);
  });

  it("forgets a vehicle with the next one, whose values can be read again after a failure", async () => {
    replyAll([], [], [value(4, 11)]);
    open();
    await vi.waitFor(() => expect(figure()[0]).toBe("11 km"));
    // The delay leaves time to see that the figure of vehicle 1 is gone before that of vehicle 2
    // arrives.
    reply(valuesOf(2), [value(4, 22)], 300);
    product.set(2);
    await vi.waitFor(() => expect(figure()).toEqual([]));
    back.sandbox.switches.next({ path: valuesOf(3), status: 500 });
    product.set(3);
    await vi.waitFor(() => expect(element.textContent).toContain("Değerler okunamadı"));
    // The slow answer for vehicle 2 may still be on its way when vehicle 3 is selected; it must
    // not fill the figure afterwards.
    await back.settled();
    expect(figure()).toEqual([]);
    reply(valuesOf(3), [value(4, 33)]);
    element.querySelector<HTMLElement>("zep-failure button")!.click();
    await vi.waitFor(() => expect(figure()[0]).toBe("33 km"));
  });

  it("stores the choice for the vehicle's type, and shows it", async () => {
    const types = back.table("ProductTypeNameTranslation");
    const typeId = types.where("Value", "Çekici")[0]["ProductTypeId"] as number;
    const fixture = open(typeId);
    // Dialogs are rendered in an overlay outside the component's element, so the loader has to
    // start at the document's root.
    const root = TestbedHarnessEnvironment.documentRootLoader(fixture);
    const press = async (text: string | RegExp) => (await root.getHarness(MatButtonHarness.with({ text }))).click();
    const edit = async () => {
      await vi.waitFor(() => expect(figure()).toHaveLength(2));
      element.querySelector<HTMLElement>(":scope > button")!.click();
      // The dialog gives the focus to its main button once it is open.
      await vi.waitFor(() => expect(document.activeElement!.textContent).toContain("LCOD_LBL_ADD"));
      return root.getAllHarnesses(ZepAutoCompleteHarness);
    };
    // Reads the table anew at each call, so that the rows before and after a dialog can be
    // compared.
    const stored = () => {
      const slots = back.table("ParameterCustomMap").where("ProductTypeId", typeId);
      return slots.slice(0, 4).map((row) => [row["GraphicNo"], row["ParameterId"]]);
    };
    const before = stored();

    await edit();
    await press("LCOD_LBL_CANCEL");
    // The dialog has to be gone before the table is compared and the next one is opened; otherwise
    // edit() could find the old pickers.
    await vi.waitFor(async () => expect(await root.getAllHarnesses(MatDialogHarness)).toEqual([]));
    expect(stored()).toEqual(before);

    // The pickers stand in the order of the GraphicNo values 1 to 4, so the left gauge comes
    // before the top one.
    const [left, top, right, text] = await edit();
    // The same parameter may be chosen for two places.
    for (const picker of [left, top]) await picker.pick("Yakıt Seviyesi");
    await right.pick("Hız");
    // Typed text alone is no choice: the button stays disabled until the entry is picked from the
    // list.
    await text.type("Çalışma Saati");
    const add = await root.getHarness(MatButtonHarness.with({ text: "LCOD_LBL_ADD" }));
    expect(await add.isDisabled()).toBe(true);
    await text.pick("Çalışma Saati");
    await add.click();
    await vi.waitFor(() => expect(figure()[1]).toBe("Çalışma Saati"));
    // Pairs of GraphicNo and ParameterId: the first two places share parameter 1, the third has 4
    // and the fourth 95.
    expect(stored()).toEqual([
      [1, 1],
      [2, 1],
      [3, 4],
      [4, 95],
    ]);
    // A single notice in the whole test also shows that cancelling told nothing.
    expect(back.notices).toEqual([["success", "LCOD_LBL_GRAPH_UPDATE_SUCCESSFULLY"]]);
  });
});
