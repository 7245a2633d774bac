/*
 * Runs both panels in a browser-like document against a sandbox backend. Each test opens a panel
 * for the first product, presses buttons by their text and then reads the tables of the sandbox,
 * so it checks what was stored and not just what shows.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import type { Type } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { provideRouter } from "@angular/router";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";
import { ZepDateFieldHarness } from "~/components/fields/zep-date-field/zep-date-field.harness";
import { Abilities } from "~/models/abilities";
import { Configure } from "~/models/configure";
import { TestSandbox } from "~/testing/sandbox";
import { AttributeValueComponent } from "./attribute-value.component";
import { FeatureValueComponent } from "./feature-value.component";

describe("what is known of a product", () => {
  const back = new TestSandbox({ vehicles: 2 });
  let window: HarnessLoader;

  // The ability is set before the panel is created, because the buttons for adding and editing
  // depend on it. It also assigns window, so press works only after this has run.
  async function open(panel: Type<unknown>) {
    Configure.setAbilities([String(Abilities.productEdit)]);
    TestBed.configureTestingModule({ imports: [MatIconTestingModule], providers: [provideRouter([])] });
    const [{ Id, ProductTypeId }] = back.table("Product").all();
    const fixture = TestBed.createComponent(panel);
    fixture.componentRef.setInput("productId", Id);
    fixture.componentRef.setInput("product", { ProductTypeId });
    window = TestbedHarnessEnvironment.documentRootLoader(fixture);
    return Id as number;
  }
  const press = async (text: string) => (await window.getHarness(MatButtonHarness.with({ text }))).click();

  it("is written down, and goes back as it was, though it is no date where one belongs", async () => {
    const id = await open(AttributeValueComponent);
    const table = back.table("ProductToAttributeValue");
    const stored = () => table.where("ProductId", id).map(({ Value }) => Value);
    // The checks with at(-1) look at the same row, so the date attribute has to be the last one of
    // the product.
    const [last] = table.where("ProductId", id).toReversed();
    const field = () => window.getHarness(ZepDateFieldHarness);
    const saving = MatButtonHarness.with({ text: "LCOD_LBL_SAVE" });
    await press("LCOD_LBL_EDIT");
    await (await field()).setValue("24/12/2030");
    await press("LCOD_LBL_CANCEL");
    // A cancelled edit must leave no trace in the field.
    expect(await (await field()).getValue()).not.toContain("2030");
    await press("LCOD_LBL_EDIT");
    await (await field()).setValue("24/12/2030");
    await press("LCOD_LBL_SAVE");
    // Months count from 0, so 11 is December. The expected text is local midnight in UTC: in a
    // zone three hours ahead it is 2030-12-23T21:00:00.000Z.
    await vi.waitFor(() => expect(stored().at(-1)).toBe(new Date(2030, 11, 24).toISOString()));

    // Neither value is a date. Each is written straight into the table, and a save without any
    // change must send it back untouched.
    for (const Value of ["yakında", null]) {
      table.update(last, { Value });
      // The test module can't be configured again once it was used, so it is reset before the
      // panel is opened anew.
      TestBed.resetTestingModule();
      await open(AttributeValueComponent);
      await press("LCOD_LBL_EDIT");
      await press("LCOD_LBL_SAVE");
      // The editing ends once it is stored.
      await vi.waitFor(async () => expect(await window.getAllHarnesses(saving)).toEqual([]));
      expect(stored().at(-1)).toBe(Value);
    }
  });

  it("is chosen from what fits the value of the parent feature", async () => {
    const id = await open(FeatureValueComponent);
    await press("LCOD_LBL_EDIT");
    const field = await window.getHarness(ZepAutoCompleteHarness.with({ label: "Mülkiyet" }));
    const before = await field.getValue();
    // Typed text that matches no pick must give way to the former value when the field is left.
    await field.type("nothing");
    await field.leave();
    expect(await field.getValue()).toBe(before);
    // Takes whichever of the two names isn't shown yet, so the save is a real change whatever the
    // sandbox data start with.
    const next = ["Kiralık", "Taşeron"].find((name) => name !== before)!;
    await field.pick(next);
    await press("LCOD_LBL_SAVE");
    const names = () =>
      back
        .table("ProductToFeatureValue")
        .where("ProductId", id)
        .map(({ FeatureValueId }) => back.table("FeatureValue").find(FeatureValueId)!["Name"]);
    await vi.waitFor(() => expect(names()).toContain(next));
  });
});
