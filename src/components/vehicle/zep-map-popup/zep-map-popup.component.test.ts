/*
 * Renders the map window against a sandbox back end and checks what a user can read and press in
 * it. The rendering tests call open, which waits until the requests have settled, then read the
 * list through lines and use the buttons through press. Answers given to the sandbox before open
 * stand in for its own, to get exact figures or failures. A table at the end checks the signal
 * bars without rendering.
 */
import { inputBinding, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { Router } from "@angular/router";

import { Abilities } from "~/models/abilities";
import { Configure } from "~/models/configure";
import type { GpsListRow } from "~/models/system/records";
import { TestSandbox } from "~/testing/sandbox";
import { customSignal } from "./signal-bars.component";
import { ZepMapPopupComponent } from "./zep-map-popup.component";

describe("the window over a vehicle", () => {
  const back = new TestSandbox();
  // openDrawer needs nothing of its host but these two signals. They are not reset between tests.
  const host = { rightOpened: signal(false), rightOpenedMobile: signal(false) };
  // Gives one string for each list item, joined from its direct child elements without the empty
  // ones. Tests pick items by index, so the order in the window matters.
  const lines = () =>
    [...document.querySelectorAll("li")].map((line) =>
      [...line.children]
        .map((part) => part.textContent.trim())
        .filter(Boolean)
        .join(" "),
    );
  // Clicks the first button whose text contains the words. Where there is none the call throws, so
  // a press also proves that the button is there.
  const press = (text: string) =>
    [...document.querySelectorAll("button")].find((button) => button.textContent.includes(text))!.click();

  // Configure holds the abilities for all tests, so they are set anew after a test that emptied
  // them.
  beforeEach(() => Configure.setAbilities([String(Abilities.reportView)]));

  async function open(change: Partial<GpsListRow> = {}) {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    const product = {
      ProductId: 1,
      ProductTypeId: back.table("Product").find(1)!["ProductTypeId"],
      ProductName: "<b>Loader</b>",
      IconUrl: null,
      CalculatedStatus: 1,
      ...change,
    } as GpsListRow;
    const fixture = TestBed.createComponent(ZepMapPopupComponent, {
      bindings: [
        inputBinding("mapPage", () => host),
        inputBinding("productId", () => product.ProductId),
        inputBinding("product", () => product),
      ],
    });
    await fixture.whenStable();
    return fixture;
  }

  it("tells its state, its next maintenance and who has it, and leads to more", async () => {
    const value = (ParameterId: number, Value: number, Id = 10) => ({ ParameterId, Value, ParameterUnitType: { Id } });
    // 90 under unit 13 is shown as 1.5 hours, 45.678 is cut to 45.67 instead of rounded, and 20.5
    // lights two bars because 20.5 / 20 is rounded up.
    const body = JSON.stringify({ value: [value(95, 90, 13), value(1, 45.678), value(59, 20.5)] });
    back.sandbox.switches.next({ path: "PeriodicParameterValues/ByProduct", status: 200, body });
    await open();
    // Had the name been taken as markup, textContent would be just "Loader".
    expect(document.querySelector("h2")!.textContent).toBe("<b>Loader</b>");
    expect(document.querySelector("img")!.getAttribute("src")).toContain("hv-logo.png");
    // The holder is looked up in the sandbox's own tables, so the expectation fits with or without
    // a debt.
    const [debt] = back.table("Debt").where(["ProductId", "DebtStatusId"], [1, 1]);
    const operator = debt && back.table("UserOperator").find(debt["UserOperatorId"])!;
    expect(lines()).toEqual([
      "LCOD_LBL_FUEL_LEVEL: 45.67 %",
      "LCOD_LBL_DIFFERENT_WORKING_TIME 1.5 LCOD_LBL_HOUR",
      "LCOD_LBL_IGNITION_ON",
      expect.stringMatching(/^LCOD_LBL_(MAINTENANCE_DATE (\d+ LCOD_LBL_DAY|\d+\.\d LCOD_LBL_HOUR)|LATE_MAINTENANCE)$/),
      operator ? `${operator["Name"]} ${operator["Surname"]}` : "LCOD_LBL_USER_OPERATOR: LCOD_LBL_FINISHED",
    ]);
    expect(document.querySelectorAll("zep-signal-bars .lit")).toHaveLength(2);

    press("LCOD_LBL_DETAIL");
    expect([host.rightOpened(), host.rightOpenedMobile()]).toEqual([true, true]);
    // The spy keeps the router from looking for a route, as none is set up here.
    const navigate = vi.spyOn(TestBed.inject(Router), "navigate").mockResolvedValue(true);
    press("Çalışma raporu");
    expect(navigate).toHaveBeenCalledWith(["/reports/working-report-detail", 1]);
  });

  it("tells no fuel while the unit doesn't hear the vehicle's own bus", async () => {
    const values = back.sandbox.db.source("system", "PeriodicParameterValue").all();
    const deaf = values.find(({ ParameterId, Value }) => ParameterId === 245 && Value === 0)!;
    await open({ ProductId: Number(deaf["ProductId"]) });
    expect(lines()[0]).toBe("LCOD_LBL_FUEL_LEVEL: --");
  });

  it("leads to no report that the user may not see", async () => {
    Configure.setAbilities([]);
    await open();
    expect(document.querySelectorAll("footer button")).toHaveLength(1);
  });

  it("says what could not be read, and reads it anew", async () => {
    // The maintenances are asked for only once the values have come. Their failure thus shows
    // after the first retry, and a second press is needed.
    back.sandbox.switches.next({ path: "PeriodicParameterValues/ByProduct", status: 500 });
    back.sandbox.switches.next({ path: "MaintenanceLists/ByProduct", status: 500 });
    const fixture = await open();
    expect(document.querySelector("zep-failure")!.textContent).toContain("500");
    press("Yeniden Dene");
    await fixture.whenStable();
    expect(lines()[3]).toBe("LCOD_LBL_MAINTENANCE_DATE Yeniden Dene");
    press("Yeniden Dene");
    await fixture.whenStable();
    expect(lines()[3]).not.toContain("Yeniden Dene");
    expect(back.notices).toEqual([]);
  });

  it.each([
    [undefined, 0],
    [-1, 0],
    [0, 0],
    [20, 1],
    [20.5, 2],
    [100, 5],
    [101, 0],
  ])("a signal of %s lights %i bars", (level, bars) => {
    expect(customSignal(level)).toBe(bars);
  });
});
