import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { inputBinding, outputBinding } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";
import type { PeriodicParameterValue } from "~/models/system/records";
import { TestSandbox } from "~/testing/sandbox";
import { type ChartRow, type ChartSlot, ZepMapCardComponent } from "./zep-map-card.component";

const data = (Value: number, MinValue: number, MaxValue: number, ValueUnit = "km") =>
  ({
    Value,
    DeviceDateTime: "2026-03-14T10:22:00",
    Parameter: { MinValue, MaxValue, ValueUnit, ParameterTranslation: [{ LanguageCode: "tr", Value: "Yakıt" }] },
  }) as PeriodicParameterValue;

describe("ZepMapCardComponent", () => {
  new TestSandbox();
  let saved: ChartRow[];

  beforeEach(() => TestBed.configureTestingModule({ imports: [MatIconTestingModule] }));

  function show(slot: ChartSlot) {
    saved = [];
    const fixture = TestBed.createComponent(ZepMapCardComponent, {
      bindings: [
        inputBinding("ProductChart", () => slot),
        outputBinding<ChartRow>("SaveOrUpdateChart", (row) => saved.push(row)),
      ],
    });
    fixture.autoDetectChanges();
    return { element: fixture.nativeElement as HTMLElement, loader: TestbedHarnessEnvironment.loader(fixture) };
  }

  it.each<[string, PeriodicParameterValue | undefined, string, string]>([
    ["running", data(1, 0, 1), "zep-state-mark", "Çalışıyor"],
    ["stopped", data(0, 0, 1), "zep-state-mark", "Duruyor"],
    ["neither", data(2, 0, 1), "zep-parameter-face:not(:has(*))", ""],
    ["a plain value", data(12, 0, 0), ".plain", "12km"],
    ["a gauge", data(12, 0, 50), "zep-arch-gauge", "12 km"],
    ["no value yet", undefined, "zep-arch-gauge", "-"],
  ])("shows %s", (_name, value, selector, text) => {
    const { element } = show({ chart: { Id: 1 }, data: value });
    expect(element.querySelector(selector)).not.toBeNull();
    expect(element.querySelector("zep-parameter-face")!.textContent.trim()).toBe(text);
    expect(element.querySelector("b")!.textContent).toBe(value ? "Yakıt" : "---");
  });

  it.each([
    [-1, "rgb(140, 255, 251)"],
    [39.9, "var(--zep-on)"],
    [40, "rgb(185, 130, 34)"],
    [75.5, "var(--mat-sys-error)"],
  ])("colours a gauge at %d", (value, color) => {
    const { element } = show({ chart: { Id: 1 }, data: data(value, -10, 100) });
    expect(element.querySelector<SVGElement>("circle:last-child")!.getAttribute("style")).toContain(color);
  });

  it("hands over the parameter that was picked, and leaves its own record alone", async () => {
    const save = async (slot: ChartSlot) => {
      const { element, loader } = show(slot);
      if (slot.chart) element.querySelector<HTMLElement>("[aria-label='Flip widget']")!.click();
      const picker = await loader.getHarness(ZepAutoCompleteHarness);
      const button = await loader.getHarness(MatButtonHarness.with({ text: "LCOD_LBL_SAVE" }));
      await picker.type("Hız");
      expect(await button.isDisabled()).toBe(true);
      await picker.pick("Hız");
      await button.click();
      return saved;
    };
    expect(await save({})).toEqual([{ Id: null, ParameterId: 4, StatusId: 1 }]);
    const chart = { Id: 7, ProductId: 3, ParameterId: 1 };
    expect(await save({ chart })).toEqual([{ Id: 7, ProductId: 3, ParameterId: 4 }]);
    expect(chart.ParameterId).toBe(1);
  });
});
