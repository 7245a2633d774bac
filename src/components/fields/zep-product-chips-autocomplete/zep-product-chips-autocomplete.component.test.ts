/*
 * Checks how the picker for several products presents its options: their texts with both serial
 * numbers, and their pictures. A search that is bound in the test returns two fixed products, one
 * complete and one with gaps, so the outcome doesn't depend on stored rows.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { inputBinding } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import type { Product } from "~/models/system/records";
import { TestSandbox } from "~/testing/sandbox";
import { ZepProductChipsAutocompleteComponent } from "./zep-product-chips-autocomplete.component";
import { ZepProductChipsAutocompleteHarness } from "./zep-product-chips-autocomplete.harness";

const loader = {
  Id: 1,
  Name: "Loader",
  SerialNo: "WL-7",
  Device: { Id: 5, SerialCode: "8624" },
  ProductType: { Icon: { ImagePath: "wheel-loader" } },
} as Product;
/**
 * Everything that may be null is null here: both numbers must then appear as "-" and the picture
 * as "hv-logo".
 */
const truck = { Id: 2, Name: "Truck", SerialNo: null, Device: null, ProductType: { Icon: null } } as Product;

describe("the picker for products", () => {
  new TestSandbox({ vehicles: 1 });

  it("offers them with their pictures and numbers", async () => {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    const fixture = TestBed.createComponent(ZepProductChipsAutocompleteComponent, {
      bindings: [inputBinding("customSearch", () => async () => [loader, truck])],
    });
    const picker = await TestbedHarnessEnvironment.harnessForFixture(fixture, ZepProductChipsAutocompleteHarness);
    // An option's text is read without breaks, so name, key and number run together.
    expect(await picker.getOptions()).toEqual([
      "LoaderLCOD_LBL_PRODUCT_SERIAL_NOWL-7LCOD_LBL_DEVICE_SERIAL_NO8624",
      "TruckLCOD_LBL_PRODUCT_SERIAL_NO-LCOD_LBL_DEVICE_SERIAL_NO-",
    ]);
    // Material draws the options in an overlay outside the component's element, so the whole
    // document is searched.
    const pictures = [...document.querySelectorAll("mat-option img")].map((image) => image.getAttribute("src"));
    expect(pictures).toEqual(["wheel-loader", "hv-logo"].map((name) => `assets/images/dvn/hvIcons/${name}.png`));
  });
});
