/*
 * Runs the company service against the sandbox, adding one company and changing another, then
 * looks at what is stored. A company has a row in the system tables and one in the "auth" tables,
 * so both are compared.
 */
import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import type { Company } from "~/models/system/records";
import { TestSandbox } from "~/testing/sandbox";
import { CompanyService } from "./company.service";

describe("CompanyService", () => {
  const back = new TestSandbox();
  const query = () => new QueryBuilder().setSelect("*").setExpand("City,Status,LanguageCodeNavigation");
  const companies = () => TestBed.inject(CompanyService).setQueryBuilder(query());
  // Takes the first matching row, so it throws if the company has no such text stored.
  const consent = (CompanyId: number) => back.table("KvkkCompany", "auth").where("CompanyId", CompanyId)[0]["KvkkText"];

  it("creates and changes a company on both back ends", async () => {
    // The sandbox prints the mail to the new company's manager.
    vi.spyOn(console, "log").mockImplementation(() => undefined);
    const draft = { Name: "Yeni", LanguageCode: "tr", StatusId: 1, CityId: 34 };
    const added = await companies().addCompany(draft, "<p>Text</p>", "boss@example.com", "info@example.com");
    expect(consent(added.Id)).toBe("<p>Text</p>");

    const record = (await companies().getEntity(29)).dataList[0];
    // Only the navigation object says "en" here. `updateCompany` takes its `Code` before the
    // record's own `LanguageCode`, which is why "en" is expected in the store.
    const changed: Company = { ...record, Name: "Bozdoruk 2", LanguageCodeNavigation: { Id: 2, Code: "en", Name: "" } };
    await companies().updateCompany(changed, 29, "<p>New</p>", "new@example.com");
    // `CreatedTime` is taken out before the record is sent, so the stored time has to be the one
    // read earlier.
    expect(back.table("Company").find(29)).toMatchObject({
      Name: "Bozdoruk 2",
      LanguageCode: "en",
      CreatedTime: record.CreatedTime,
    });
    expect(back.table("Company", "auth").find(29)).toMatchObject({ ContactMailAddress: "new@example.com" });
    expect(consent(29)).toBe("<p>New</p>");
    expect(back.notices).toEqual([
      ["success", "LCOD_LBL_COMPANY_ADDED_SUCCESS"],
      ["success", "LCOD_LBL_COMPANY_UPDATED_SUCCESS"],
    ]);
  });
});
