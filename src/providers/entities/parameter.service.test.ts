/*
 * Checks parameters, their definitions and their unit types against a sandbox back end, through
 * the two services that share the parameters' address. New parameters get names that the tests
 * then search for, while the tests on product types and unit types rely on rows that the sandbox
 * already holds.
 */
import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import { TestSandbox } from "~/testing/sandbox";
import { ParameterDefinitionService } from "./parameter-definition.service";
import { ParameterService } from "./parameter.service";

describe("ParameterService", () => {
  const back = new TestSandbox();
  const all = () => new QueryBuilder().setSelect("*");
  // Within a test the injected service is the same object each time, so this helper and the next
  // set a fresh query on every call; a filter from an earlier step would otherwise stay in force.
  const parameters = () => TestBed.inject(ParameterService).setQueryBuilder(all().setExpand("ParameterTranslation"));
  const definitions = () => TestBed.inject(ParameterDefinitionService).setQueryBuilder(all());
  const names = (Value: string) => ({ ParameterTranslation: [{ LanguageCode: "tr", Value }] });
  const newParameter = (name: string) => parameters().addParameter({ ...names(name), StatusId: 1 });

  it("keeps parameters and the roles that may see them", async () => {
    const { Id } = await newParameter("Kule Açısı");
    await parameters().updateParameter({ CustomOrder: 5, ...names("Bom'un Açısı") }, Id);
    await parameters().addParameterPermission([{ ParameterId: String(Id), RoleId: 1, Parameter: null }], Id);
    // StatusId was not part of the update, so finding it here shows that an update leaves the
    // fields it does not name as they were.
    expect((await parameters().getEntity(Id)).data).toMatchObject({
      ...{ StatusId: 1, CustomOrder: 5, ParameterPermission: [{ RoleId: 1 }] },
      ...names("Bom'un Açısı"),
    });
    expect(back.notices).toEqual([
      ["success", "LCOD_LBL_PARAMETER_ADDED_SUCCESSFULLY"],
      ["success", "LCOD_LBL_PARAMETER_UPDATED_SUCCESSFULLY"],
      ["success", "LCOD_LBL_PARAMETER_PERMISSION_ADDED_SUCCESSFULLY"],
    ]);
    // The searches are taken off the service and called bare, as a search box would do, which
    // works because they are arrow functions. The capitals and the quote test the filter as well.
    for (const search of [parameters().searchForReports, parameters().autoSearchWithoutProductType])
      expect(await search("BOM'UN")).toMatchObject([{ Id }]);
  });

  it("finds the parameters of a product type", async () => {
    const [{ ProductTypeId }] = back.table("ProductTypeToParameterDefinition").all();
    const found = await parameters().search("yakıt sev", ProductTypeId as number);
    // The hits are links to the product type, so the parameter's id is in ParameterId and its
    // names are one level down, under Parameter.
    expect(found).toMatchObject([{ ParameterId: 1, Parameter: names("Yakıt Seviyesi") }]);
    expect(await parameters().autoSearch("yakıt sev", ProductTypeId as number)).toEqual(found);
  });

  it("finds unit types", async () => {
    const { dataList } = await definitions().getParameterUnitTypes();
    // toSorted gives a sorted copy to compare with; sort would reorder dataList itself, and the
    // check could then never fail.
    expect(dataList).toEqual(dataList.toSorted((one, other) => one.CustomOrder - other.CustomOrder));
    const [unit] = dataList;
    expect(await parameters().getParameterUnitType(unit.Id)).toEqual(unit);
    // An id that does not exist gives undefined, not a rejection.
    expect(await parameters().getParameterUnitType(99999)).toBeUndefined();
    expect(await parameters().autoSearchWithParameterUnitType(unit.Name.toLowerCase())).toContainEqual(unit);
  });

  it("keeps the definitions of a parameter", async () => {
    const { Id: ParameterId } = await newParameter("Eğim");
    const active = all().setFilter("StatusId eq 1");
    const draft = { ParameterId, ParameterSourceId: 1, StatusId: 1, Desc: "CAN" };
    const { Id } = await definitions().addParameterDefinition(draft, active);
    expect(await definitions().getParameterDefinition(Id, active)).toMatchObject(draft);
    await definitions().updateParameterDefinition({ StatusId: 2 }, Id, active);
    // The definition still exists, but in status 2 it falls outside the filter for active ones.
    expect(await definitions().getParameterDefinition(Id, active)).toBeUndefined();
    const ofParameter = all().setFilter(`ParameterId eq ${ParameterId}`);
    const { data } = await definitions().setQueryBuilder(ofParameter).getParameterDefinitions();
    // The parameter is new and has just this definition, so data is the one that was changed, with
    // its Desc kept.
    expect(data).toMatchObject({ Id, StatusId: 2, Desc: "CAN" });
    expect(back.notices.at(-1)).toEqual(["success", "LCOD_LBL_PARAMETER_DEFINITION_UPDATED_SUCCESS"]);
  });

  it("reads which product types use a parameter", async () => {
    const { dataList } = await definitions().getParameterProductType(1, all().setExpand("ProductType"));
    expect(dataList[0]).toMatchObject({ ParameterId: 1, ProductType: { Id: dataList[0].ProductTypeId } });
  });
});
