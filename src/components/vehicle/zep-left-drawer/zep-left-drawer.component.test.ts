import { BreakpointObserver } from "@angular/cdk/layout";
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { inputBinding, outputBinding, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { MatSnackBarHarness } from "@angular/material/snack-bar/testing";
import { provideRouter } from "@angular/router";
import { of } from "rxjs";

import type { GpsListRow } from "~/models/system/records";
import { ThisDevice } from "~/providers/platform/this-device";
import { TestSandbox } from "~/testing/sandbox";
import { ZepLeftDrawerComponent } from "./zep-left-drawer.component";

const row = (ProductId: number, more: Partial<GpsListRow> = {}): GpsListRow => ({
  ProductId,
  ProductName: `<i>EX & ${ProductId}</i>`,
  ProductSerialNo: null,
  DeviceSerialCode: null,
  ProductTypeId: null,
  ProductTypeName: null,
  Latitude: 39.5,
  Longitude: 29.8,
  Altitude: 1000,
  DeviceDateTime: new Date().toISOString(),
  CalculatedStatus: 1,
  IconUrl: null,
  IconColorCode: null,
  ...more,
});

describe("the drawer of a vehicle", () => {
  const back = new TestSandbox();
  const [rows, selected, phone] = [signal([row(1), row(2)]), signal<number | undefined>(2), signal("")];
  /** What the map follows. */
  const tracked = signal<number | undefined>(undefined);
  let loader: HarnessLoader;
  let element: HTMLElement;
  let told: string[];

  async function open({ isPhone = false, isIos = false } = {}): Promise<void> {
    told = [];
    rows.set([row(1), row(2), row(3, { Latitude: 0, Longitude: 0 })]);
    selected.set(2);
    tracked.set(undefined);
    const device = {
      isIos,
      open: (address: string) => told.push(address),
      position: async () => ({ Latitude: 40, Longitude: 30 }),
    };
    TestBed.configureTestingModule({
      imports: [MatIconTestingModule],
      providers: [
        provideRouter([]),
        { provide: ThisDevice, useValue: device },
        { provide: BreakpointObserver, useValue: { observe: () => of({ matches: isPhone }) } },
      ],
    });
    const fixture = TestBed.createComponent(ZepLeftDrawerComponent, {
      bindings: [
        inputBinding("productGpsList", rows),
        inputBinding("selectedProductId", selected),
        inputBinding("unitPhone", phone),
        inputBinding("trackedProductId", tracked),
        outputBinding("goToProductChange", (id) => told.push(`go to ${String(id)}`)),
        outputBinding("productTrackChange", (id) => told.push(`follow ${String(id)}`)),
      ],
    });
    element = fixture.nativeElement as HTMLElement;
    loader = TestbedHarnessEnvironment.documentRootLoader(fixture);
    await fixture.whenStable();
  }
  const name = () => element.querySelector("h3")!.textContent;
  const press = (label: string) => element.querySelector<HTMLElement>(`button[aria-label="${label}"]`)!.click();
  const isFollowed = () => !!element.querySelector('[aria-label="Haritada izle"][aria-pressed=true]');
  const bars = () => loader.getAllHarnesses(MatSnackBarHarness);

  it("shows the vehicle that is named, else the first", async () => {
    await open();
    expect(name()).toBe("<i>EX & 2</i>");
    expect(element.textContent).toContain("304.80 m");
    selected.set(99);
    await vi.waitFor(() => expect(name()).toBe("<i>EX & 1</i>"));
  });

  it.each([
    ["", null],
    ["-", null],
    ["+90 274 224 18 60", "tel:+90 274 224 18 60"],
  ])("takes the service phone %j for the link %j", async (number, link) => {
    phone.set(number);
    await open();
    expect(element.querySelector("a.service")?.getAttribute("href") ?? null).toBe(link);
    expect(element.textContent.includes("LCOD_LBL_SERVICE_NOT_FOUND")).toBe(link === null);
  });

  it("hands on every press, and forgets way and notice with the vehicle", async () => {
    await open();
    press("Yol tarifi");
    press("Yol tarifi");
    expect(told).toEqual(["go to 2", "go to 2"]);
    expect(await bars()).toHaveLength(1);

    selected.set(1);
    await vi.waitFor(async () => expect(await bars()).toHaveLength(0));
  });

  it("follows and ends that in turn, by what the map does", async () => {
    await open();
    for (const [id, request] of [
      [undefined, "follow 2"],
      [2, "follow -2"],
      [1, "follow 2"],
    ] as const) {
      tracked.set(id);
      await vi.waitFor(() => expect(isFollowed()).toBe(id === 2));
      press("Haritada izle");
      expect(told.at(-1)).toBe(request);
    }
  });

  const web = "https://www.google.com/maps/search/?api=1&query=39.5,29.8";
  const own = "https://maps.apple.com/?q=%3Ci%3EEX%20%26%202%3C%2Fi%3E";

  it.each([
    { isPhone: true, isIos: false, address: web },
    { isPhone: true, isIos: true, address: `${own}&ll=39.5,29.8` },
    { isPhone: false, isIos: false, address: web },
    { isPhone: false, isIos: true, address: `${own}&sll=39.5,29.8,40,30` },
  ])("opens the place in another map: $address", async ({ isPhone, isIos, address }) => {
    await open({ isPhone, isIos });
    press("Yol tarifi");
    if (!isPhone) {
      // The first bar opened before the device had told where it is.
      await vi.waitFor(async () => expect(await bars()).toHaveLength(1));
      press("Yol tarifi");
      const buttons = await loader.getAllHarnesses(MatButtonHarness.with({ text: "LCOD_LBL_OPEN_NAVIGATION" }));
      await buttons.at(-1)!.click();
    }
    expect(told.at(-1)).toBe(address);
  });

  it("says on phones that a vehicle has never told its place", async () => {
    await open({ isPhone: true });
    selected.set(3);
    await vi.waitFor(() => expect(name()).toContain("3"));
    press("Yol tarifi");
    expect([told, back.notices]).toEqual([[], [["warning", "LCOD_LBL_NO_LOC_FOUND"]]]);
  });
});
