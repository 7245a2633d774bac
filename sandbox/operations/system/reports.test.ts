/*
 * Sends requests to the report operations through a fixture and checks which reports a user gets
 * and which bodies are refused. Before each test three reports are stored that differ only in
 * UserId: 1, 2 and null. The first test reads and deletes among them, the second compares the
 * whole store before and after refused requests.
 */
import { Fixture } from "./fixture.ts";

describe("Saved reports", () => {
  let fixture: Fixture;
  const report = { ReportName: "Hours", ChartTypeId: 1, ReportDataProcessTypeId: 1, DatePeriodDays: 7 };
  beforeEach(() => {
    fixture = new Fixture();
    fixture.add("ReportDataProcessType", { Name: "AVG" });
    fixture.add("ChartType", {});
    fixture.add("Unit", {});
    fixture.add("UnitReport", { ...report, UserId: 1 }, { ...report, UserId: 2 }, { ...report, UserId: null });
  });

  it("are for their user or for the whole company, whose administrator sees all", async () => {
    const ids = async () => (await fixture.rows("GET UnitReports?$orderby=Id")).map(({ Id }) => Id);
    expect(await ids()).toEqual([1, 3]);
    await expect(fixture.send("DELETE UnitReports/2")).rejects.toMatchObject({ status: 404 });
    // The same request is repeated after role 1 gets ability 15; only then does report 2 appear.
    fixture.db.table("auth", "RoleToAbility").insert({ RoleId: 1, AbilityId: 15 });
    expect(await ids()).toEqual([1, 2, 3]);
  });

  it.each([
    ["a name of blanks", { ReportName: " " }],
    ["no way to make one value of many", { ReportDataProcessTypeId: null }],
    ["a period of no days", { DatePeriodDays: 0 }],
    ["an unknown parameter", { ParameterId: 9 }],
    ["a link to nothing", { UnitReportToUnit: [{ UnitId: 9 }] }],
  ])("are refused with %s, new or changed", async (_name, flaw) => {
    // Only the last case replaces the valid link, so in the others nothing but the named flaw can
    // cause the 400.
    const links = { UnitReportToUnit: [{ UnitId: 1 }], ...flaw };
    await fixture.send("POST UnitReports?", { ...report, UnitReportToUnit: [{ UnitId: 1 }] });
    const body = { unitReport: { ...report, ...flaw }, unitReportToUnitArray: links.UnitReportToUnit };
    // For the unknown unit the PATCH fails in storeLists, after merge has updated the row, so
    // equality here also needs that update undone.
    const before = fixture.everything();
    await expect(fixture.send("POST UnitReports?", { ...report, ...flaw })).rejects.toMatchObject({ status: 400 });
    await expect(fixture.send("PATCH UnitReports/1?", body)).rejects.toMatchObject({ status: 400 });
    expect(fixture.everything()).toBe(before);
  });
});
