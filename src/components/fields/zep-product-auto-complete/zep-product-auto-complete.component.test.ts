/*
 * Checks that a product can be found by the serial code of its device, while the field then shows
 * the product's name. The rows come from the sandbox's tables, so the expected name and the code
 * that is searched for always belong together.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { inputBinding } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { ProductService } from "~/providers/entities/product.service";
import { TestSandbox } from "~/testing/sandbox";
import { ZepProductAutoCompleteComponent } from "./zep-product-auto-complete.component";
import { ZepProductAutoCompleteHarness } from "./zep-product-auto-complete.harness";

describe("the picker for one product", () => {
  const back = new TestSandbox({ vehicles: 3 });

  it("finds a product by the number of its device and shows its name", async () => {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    // The binding hands over the search function itself, which the picker calls later, and not a
    // result of it.
    const fixture = TestBed.createComponent(ZepProductAutoCompleteComponent, {
      bindings: [inputBinding("customSearch", () => TestBed.inject(ProductService).productSearch)],
    });
    const picker = await TestbedHarnessEnvironment.harnessForFixture(fixture, ZepProductAutoCompleteHarness);
    const product = back.table("Product").all()[0];
    // The product only holds its device's id, so the code has to be looked up there.
    const device = back.table("Device").where("Id", product["DeviceId"])[0];
    const number = String(device["SerialCode"]);
    await picker.pick(new RegExp(number), number);
    expect(await picker.getValue()).toBe(product["Name"]);
  });
});
