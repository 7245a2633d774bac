/*
 * Drives the gauge's choice through the harness of its search field, with `place` bound both ways
 * as a parent would, and checks the place and the shown name after a pick and after text that
 * matches nothing.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { inputBinding, outputBinding, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";
import { GaugeChoiceComponent } from "./gauge-choice.component";

describe("the choice of what a gauge shows", () => {
  it("finds one among thousands by its name, and goes back to the chosen one when none is picked", async () => {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    // Far more than the 100 names up to which a plain list shows.
    const names = Array.from({ length: 5000 }, (_, index) => `İş Makinesi ${index}`);
    const place = signal(0);
    const fixture = TestBed.createComponent(GaugeChoiceComponent, {
      bindings: [
        inputBinding("label", () => "LCOD_LBL_PRODUCT"),
        inputBinding("names", () => names),
        inputBinding("place", place),
        outputBinding<number>("placeChange", (chosen) => place.set(chosen)),
      ],
    });
    const picker = await TestbedHarnessEnvironment.loader(fixture).getHarness(ZepAutoCompleteHarness);
    expect(await picker.getValue()).toBe(names[0]);
    // Typed with other forms of the letter i than the name has; the search folds both.
    await picker.pick(names[4321], "IŞ MAKINESI 4321");
    // The place counts from 0, though the entries' ids count from 1.
    expect([place(), await picker.getValue()]).toEqual([4321, names[4321]]);
    await picker.type("none of them");
    await picker.leave();
    expect([place(), await picker.getValue()]).toEqual([4321, names[4321]]);
  });
});
