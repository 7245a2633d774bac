/*
 * Feeds the component with prepared fault lists for several vehicles and reads the lines it draws.
 * The tests cover which faults are shown and how they are named, who gets the button to the
 * vehicle's page, and what happens to the list when the vehicle changes, a read fails or nothing
 * is left to show.
 */
import { inputBinding, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { Router } from "@angular/router";

import { Abilities } from "~/models/abilities";
import { Configure } from "~/models/configure";
import { TestSandbox } from "~/testing/sandbox";
import { MapDrawerAlarmsComponent } from "./map-drawer-alarms.component";

const fault = (Spn: number, Fmi: number, Oc: number, name?: string) => ({
  Spn,
  Fmi,
  Oc,
  FaultDefinition: name ? { FaultTranslation: [{ LanguageCode: "tr", Value: name }] } : null,
});

describe("the faults of a vehicle", () => {
  const back = new TestSandbox();
  const product = signal(1);
  let element: HTMLElement;

  const faultsOf = (id: number) => `FaultLists/ByProduct(key=${id})`;
  const reply = (id: number, rows: object[], delay?: number) =>
    back.sandbox.switches.next({ path: faultsOf(id), status: 200, body: JSON.stringify({ value: rows }), delay });
  const names = () => Array.from(element.querySelectorAll("li"), (line) => line.textContent.trim());

  function open(): void {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    // The signal is shared by the tests, and one of them leaves it at another vehicle.
    product.set(1);
    const bindings = [inputBinding("selectedProductId", product)];
    element = TestBed.createComponent(MapDrawerAlarmsComponent, { bindings }).nativeElement as HTMLElement;
  }

  it("names each fault with its count, and leads those who may see it to the vehicle's page", async () => {
    const markup = "<b>Yağ</b>";
    reply(1, [
      fault(100, 3, 5, markup),
      fault(100, 3, 2, markup),
      fault(520, 3, -1),
      fault(99999, 3, 7, "No fault"),
      fault(100, 250, 7, "No fault"),
    ]);
    open();
    // Each line is the name followed directly by the count, with a dash for the count of -1. The
    // markup has to appear as plain text, and equal names stay two lines. The last two rows drop
    // out, one for its Spn and the other for its Fmi.
    await vi.waitFor(() => expect(names()).toEqual([`${markup}5`, `${markup}2`, "Spn: 520 - Fmi: 3-"]));
    const navigate = vi.spyOn(TestBed.inject(Router), "navigateByUrl").mockResolvedValue(true);
    // Only a direct child counts, so a retry button inside the area is not mistaken for it.
    const button = () => element.querySelector<HTMLElement>(":scope > button");
    Configure.setAbilities([String(Abilities.productView)]);
    await vi.waitFor(() => expect(button()).toBeNull());
    Configure.setAbilities([Abilities.productView, Abilities.menuAlarmView].map(String));
    await vi.waitFor(() => button()!.click());
    expect(String(navigate.mock.calls[0][0])).toBe("/products/1?tab=faults");
  });

  it("forgets a vehicle with the next one, whose faults can be read again after a failure", async () => {
    reply(1, [fault(1, 1, 1)]);
    open();
    await vi.waitFor(() => expect(names()).toHaveLength(1));
    // The delay keeps this answer out while the list is checked: vehicle 1's fault must go at
    // once, not when the next list arrives.
    reply(2, [fault(2, 2, 2)], 200);
    product.set(2);
    await vi.waitFor(() => expect(names()).toEqual([]));
    back.sandbox.switches.next({ path: faultsOf(3), status: 500 });
    product.set(3);
    await vi.waitFor(() => expect(element.textContent).toContain("Liste okunamadı"));
    // Waits until the delayed answer for vehicle 2 is through as well. It must not turn up under
    // vehicle 3.
    await back.settled();
    expect(names()).toEqual([]);
    reply(3, [fault(3, 3, 3)]);
    element.querySelector<HTMLElement>("zep-failure button")!.click();
    // The name is "Spn: 3 - Fmi: 3", and the last 3 is the count.
    await vi.waitFor(() => expect(names()).toEqual(["Spn: 3 - Fmi: 33"]));

    // A row does arrive, but it stands for no fault, so the area has to say that there is no data.
    reply(4, [fault(99999, 0, 1)]);
    product.set(4);
    await vi.waitFor(() => expect(element.textContent).toContain("LCOD_LBL_NO_DATA_FOUND!"));
  });
});
