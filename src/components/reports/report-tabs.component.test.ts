/*
 * Checks who may delete which report, and that rights are compared as whole strings.
 */
import { TestBed } from "@angular/core/testing";

import { Abilities } from "~/models/abilities";
import { Configure } from "~/models/configure";
import { ReportTabsComponent } from "./report-tabs.component";

it("A report can be deleted by who may: its own users, or the administrator of the company", () => {
  const page = TestBed.createComponent(ReportTabsComponent).componentInstance;
  const deletable = (rights: string[]) => {
    Configure.setAbilities(rights);
    // An id of 0 counts like null, as a report of the company.
    return [page.isAuthorizedToDelete(7), page.isAuthorizedToDelete(0), page.isAuthorizedToDelete(null)];
  };
  expect(deletable(["55"])).toEqual([true, false, false]);
  expect(deletable(["15"])).toEqual([false, true, true]);
  // `155` contains both `15` and `55`, so a comparison by parts would wrongly pass.
  expect(deletable(["155", "150"])).toEqual([false, false, false]);
  Configure.setAbilities(["", "15"]);
  // An empty right grants nothing, even when listed.
  expect(["15", "", "companyAdmin"].map((key) => page.zepIsAuthorized(key))).toEqual([true, false, false]);
  expect(page.zepIsAuthorized(Abilities.companyAdmin)).toBe(true);
});
