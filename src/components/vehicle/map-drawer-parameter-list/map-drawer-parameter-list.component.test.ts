/*
 * Checks the list of what a vehicle last told: how values are written, which rows are left out,
 * which time stands with them, and what stays or goes when a read fails or the vehicle changes.
 * Values are queued per product before open(), and the lines are read back as name, value and unit
 * in one text. Later reads are set off through the news and product signals, and toldAt supplies a
 * newer time than the rows hold.
 */
import { inputBinding, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { TestSandbox } from "~/testing/sandbox";
import { MapDrawerParameterListComponent } from "./map-drawer-parameter-list.component";

/**
 * The DashboardType decides how a value is written; the name of the unit is shown for only some of
 * the types.
 */
const gauge = { DashboardType: "gauge", Name: "°C" };
const plain = { DashboardType: "standart", Name: "km" };
const word = { DashboardType: "custom-label", Name: "GEAR" };

/** A value of a parameter that is named after its id. */
const row = (ParameterId: number, Value: number, ParameterUnitType: object, more: object = {}) => ({
  ParameterId,
  Value,
  ParameterUnitType,
  ParameterUnitTypeId: 1,
  DeviceDateTime: "2026-03-14T10:22:00",
  Parameter: { ParameterTranslation: [{ LanguageCode: "tr", Value: `P${ParameterId}` }], IsCanBusOn: false },
  ...more,
});
/**
 * Replaces the whole Parameter, translation included, so the line falls back on ShortDesc for its
 * name.
 */
const ofBus = { Parameter: { ShortDesc: "Bus", IsCanBusOn: true } };

describe("what a vehicle last told", () => {
  const back = new TestSandbox();
  const product = signal(1);
  const toldAt = signal<number | undefined>(undefined);
  const news = signal(0);
  let element: HTMLElement;

  const reply = (path: string, rows: object[]) =>
    back.sandbox.switches.next({ path, status: 200, body: JSON.stringify({ value: rows }) });
  const valuesOf = (id: number) => `PeriodicParameterValues/ByProduct(key=${id})`;
  // The trim matters for a value that is shown as nothing: the line is then "P1:" without a space
  // at its end.
  const lines = () =>
    [...element.querySelectorAll("dl > div")].map((line) =>
      [...line.querySelectorAll("dt, span")]
        .map((part) => part.textContent)
        .join(" ")
        .trim(),
    );

  function open(): void {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    product.set(1);
    toldAt.set(undefined);
    const bindings = [
      inputBinding("selectedProductId", product),
      inputBinding("selectedProductTypeId", () => 2),
      inputBinding("toldAt", toldAt),
      inputBinding("news", news),
    ];
    element = TestBed.createComponent(MapDrawerParameterListComponent, { bindings }).nativeElement as HTMLElement;
  }

  // The gauge cuts 7.256 to 7.25, while the plain unit rounds 7.25 to 7.3 and leaves 7 without
  // decimals. Unit type 14 is divided by 3600 and 13 by 60, so 5400 and 90 both come to 1.50
  // hours. A type that isn't known leaves the name alone.
  it.each([
    ["P1: 7.25 °C", row(1, 7.256, gauge)],
    ["P1: 7 km", row(1, 7, plain)],
    ["P1: 7.3 km", row(1, 7.25, plain)],
    ["P1: 1", row(1, 1, word)],
    ["P1: 87.5 %", row(1, 87.5, { DashboardType: "gpsSignalSvg" })],
    ["P1: 80 %", row(1, 80, { DashboardType: "batteryLevel" })],
    ["P1: LCOD_LBL_TRUE", row(1, 1, { DashboardType: "toggle" })],
    ["P1:", row(1, 3, { DashboardType: "unheard-of" })],
    ["P1: 1.50 LCOD_LBL_HOUR", row(1, 5400, gauge, { ParameterUnitTypeId: 14 })],
    ["P1: 1.50 LCOD_LBL_HOUR", row(1, 90, gauge, { ParameterUnitTypeId: 13 })],
    ["Bus: -- °C", row(1, 12, gauge, ofBus)],
    ["Bus: --", row(1, 1, word, ofBus)],
  ])("shows %s", async (text, value) => {
    // The row for 245 goes with each case, yet one line is expected: it must not appear itself.
    // With its value of 0, the two cases of the bus show dashes.
    reply(valuesOf(1), [value, row(245, 0, word)]);
    open();
    await vi.waitFor(() => expect(lines()).toEqual([text]));
  });

  it("leaves out what the type hides, whose time counts all the same, as does what the list beside it knows", async () => {
    const late = { DeviceDateTime: "2026-03-14T10:25:00" };
    // Parameter 9 is hidden by the type but has the later time, 10:25 against 10:22, and that is
    // the time the paragraph must show.
    reply(valuesOf(1), [row(9, 50, gauge, late), row(1, 7, plain)]);
    reply("GetParameterDefinitions", [{ IsVisibleInDashboard: false, ParameterDefinition: { ParameterId: 9 } }]);
    open();
    await vi.waitFor(() => expect(lines()).toEqual(["P1: 7 km"]));
    // DeviceDateTime carries no zone and is taken as UTC, while the page shows local time, so the
    // expected hour is worked out for the zone the test runs in.
    const [hours, minutes] = [new Date("2026-03-14T10:25:00Z").getHours(), 25];
    expect(element.querySelector("p")!.textContent).toContain(
      `14/03/2026 ${String(hours).padStart(2, "0")}:${minutes}`,
    );
  });

  it("reads newer values when there are any, until when the old ones stand with their time", async () => {
    const time = () => /\d\d:\d\d/.exec(element.querySelector("p")!.textContent)?.[0];
    const hour = (of: string) => String(new Date(`2026-03-14T${of}:00Z`).getHours()).padStart(2, "0");
    reply(valuesOf(1), [row(1, 7, plain)]);
    open();
    await vi.waitFor(() => expect(lines()).toEqual(["P1: 7 km"]));
    const before = time();
    expect(before).toBe(`${hour("10:22")}:22`);

    // toldAt is already newer when this read fails. Values and time have to stay as a pair, or the
    // old 7 km would stand beside the new time.
    back.sandbox.switches.next({ path: valuesOf(1), status: 500 });
    toldAt.set(Date.parse("2026-03-14T11:05:00Z"));
    news.set(1);
    await back.settled();
    expect([lines(), time()]).toEqual([["P1: 7 km"], before]);

    // The row still says 10:22, so the 11:05 expected below can only come from toldAt, which
    // counts once the read has succeeded.
    reply(valuesOf(1), [row(1, 8, plain)]);
    news.set(2);
    await vi.waitFor(() => expect(lines()).toEqual(["P1: 8 km"]));
    expect(time()).toBe(`${hour("11:05")}:05`);
  });

  it("never shows one vehicle's values below another's name", async () => {
    reply(valuesOf(1), [row(1, 7, plain)]);
    open();
    await vi.waitFor(() => expect(lines()).toHaveLength(1));

    // The delay keeps vehicle 2 without an answer for a while, in which the lines of vehicle 1
    // must already be gone.
    back.sandbox.switches.next({ path: valuesOf(2), delay: 200 });
    product.set(2);
    await vi.waitFor(() => expect(lines()).toEqual([]));
    back.sandbox.switches.next({ path: valuesOf(3), status: 500 });
    product.set(3);
    await vi.waitFor(() => expect(element.textContent).toContain("Liste okunamadı"));
    // Leaves the delayed answer for vehicle 2 time to come in; it must not fill the list of
    // vehicle 3.
    await back.settled();
    expect(lines()).toEqual([]);

    // Queued before the press, so that the retry finds an answer where the first read failed.
    reply(valuesOf(3), [row(1, 8, plain)]);
    element.querySelector<HTMLElement>("zep-failure button")!.click();
    await vi.waitFor(() => expect(lines()).toEqual(["P1: 8 km"]));
  });
});
