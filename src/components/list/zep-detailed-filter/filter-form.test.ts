import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component, viewChild } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";
import type { Unit } from "~/models/system/records";
import { TestSandbox } from "~/testing/sandbox";
import type { ZEPDetailedFilterData } from "./filter-definition";
import { FilterFormComponent } from "./filter-form.component";

@Component({ imports: [FilterFormComponent], template: `<zep-filter-form [filters]="filters" />` })
class Page {
  readonly filters: ZEPDetailedFilterData<Unit>[] = [
    { type: "auto-complete", label: "Parent", prop: "ParentId", customSearch: async () => [] },
    { type: "city-country", parentProp: "CityId", prop: "City/CountryId" },
  ];
  readonly form = viewChild.required(FilterFormComponent);
}

describe("the fields of a detailed filter", () => {
  new TestSandbox({ vehicles: 1 });

  it.each(["Parent", "LCOD_LBL_COUNTRY"])(
    "give no condition while %s holds text that was not picked",
    async (label) => {
      TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
      const fixture = TestBed.createComponent(Page);
      const { form } = fixture.componentInstance;
      const loader = TestbedHarnessEnvironment.loader(fixture);
      const field = await vi.waitFor(() => loader.getHarness(ZepAutoCompleteHarness.with({ label })));
      await field.type("Ger");
      expect(await form().generateFilterString()).toBeUndefined();
      await field.leave();
      expect(await field.getErrors()).toEqual(["Listeden bir kayıt seçin."]);
      await field.type("");
      expect(await form().generateFilterString()).toBeNull();
    },
  );
});
