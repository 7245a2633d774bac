/*
 * Drives the filter form through a small host page, typing and pressing switches by harness, then
 * reads the outcome from the form's own `generateFilterString`. Two results are told apart:
 * undefined while an entry is unfinished, null when nothing limits the list.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component, viewChild } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { MatSlideToggleHarness } from "@angular/material/slide-toggle/testing";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";
import type { Unit } from "~/models/system/records";
import { TestSandbox } from "~/testing/sandbox";
import type { ZEPDetailedFilterData } from "./filter-definition";
import { FilterFormComponent } from "./filter-form.component";

@Component({ imports: [FilterFormComponent], template: `<zep-filter-form [filters]="filters" />` })
class Page {
  /**
   * The cast gets a field name past the type check on `prop`; the clause uses the name as plain
   * text.
   */
  readonly filters: ZEPDetailedFilterData<Unit>[] = [
    { type: "auto-complete", label: "Parent", prop: "ParentId", customSearch: async () => [] },
    { type: "city-country", parentProp: "CityId", prop: "City/CountryId" },
    { type: "slide-toggle", label: "Status", prop: "StatusId" },
    { type: "boolean", label: "Closed", prop: "IsClosed" as "Id" },
  ];
  readonly form = viewChild.required(FilterFormComponent);
}

describe("the fields of a detailed filter", () => {
  new TestSandbox({ vehicles: 1 });
  function open() {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    const fixture = TestBed.createComponent(Page);
    // `form` is handed on unread, as a required view child throws before the first change
    // detection. Looking for a harness brings that about, so tests do it before calling `form()`.
    return { form: fixture.componentInstance.form, loader: TestbedHarnessEnvironment.loader(fixture) };
  }

  it.each(["Parent", "LCOD_LBL_COUNTRY"])(
    "give no condition while %s holds text that was not picked",
    async (label) => {
      const { form, loader } = open();
      // The code of these fields is loaded late, so the search is repeated until the field is
      // there.
      const field = await vi.waitFor(() => loader.getHarness(ZepAutoCompleteHarness.with({ label })));
      await field.type("Ger");
      expect(await form().generateFilterString()).toBeUndefined();
      await field.leave();
      expect(await field.getErrors()).toEqual(["Listeden bir kayıt seçin."]);
      await field.type("");
      expect(await form().generateFilterString()).toBeNull();
    },
  );

  it.each([
    [0, "StatusId eq 1", "StatusId eq 2"],
    [1, "IsClosed eq true", "IsClosed eq false"],
  ])("limit nothing by switch %i until it is pressed", async (place, on, off) => {
    const { form, loader } = open();
    const toggle = (await loader.getAllHarnesses(MatSlideToggleHarness))[place];
    const conditions = [await form().generateFilterString()];
    for (let times = 0; times < 3; times++) {
      await toggle.toggle();
      conditions.push(await form().generateFilterString());
    }
    // Switches begin at their kind's empty entry, 0 or null, which gives null. Pressing only
    // alternates on and off: three presses give on, off, on, and never lead back to null.
    expect(conditions).toEqual([null, on, off, on]);
  });
});
