/*
 * Checks with the sandbox's records that picking another brand clears the model, and that the
 * second field then offers the models of the new brand. The component is bound both ways to a
 * signal, so the test acts through the field harnesses and reads the outcome from that signal.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { signal, twoWayBinding } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";
import { TestSandbox } from "~/testing/sandbox";
import { type OfModel, ZepBrandModelComponent } from "./zep-brand-model.component";

describe("the brand of a product and its model", () => {
  const back = new TestSandbox();

  async function open() {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    const [model] = back.table("ProductModel").all();
    // The brand is put inside the model, since that is where the component looks for it.
    const ProductBrand = back.table("ProductBrand").find(model["ProductBrandId"]);
    const value = signal({ ProductModel: { ...model, ProductBrand } } as unknown as OfModel);
    const fixture = TestBed.createComponent(ZepBrandModelComponent, { bindings: [twoWayBinding("value", value)] });
    fixture.autoDetectChanges();
    const loader = TestbedHarnessEnvironment.loader(fixture);
    // Harnesses come in the order of the page, so the brand's field has to stand before the
    // model's.
    const [brands, models] = await loader.getAllHarnesses(ZepAutoCompleteHarness);
    const others = back.table("ProductBrand").all().filter(({ Id }) => Id !== model["ProductBrandId"]); // prettier-ignore
    return { value, brands, models, others };
  }

  it("drops the model with its brand, and offers those of the next one", async () => {
    const { value, brands, models, others } = await open();
    const [{ Id, Name }] = others;
    await brands.pick(String(Name));
    expect(value().ProductModel).toMatchObject({ ProductBrand: { Id } });
    expect(value().ProductModel?.Id).toBeUndefined();
    // The options are compared in order too, so the field must keep the order of the table.
    const names = back.table("ProductModel").where("ProductBrandId", Id).map((model) => model["Name"]); // prettier-ignore
    expect(await models.getOptions()).toEqual(names);
  });
});
