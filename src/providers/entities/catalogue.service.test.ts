import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import { TestSandbox } from "~/testing/sandbox";
import { GeneratedOperationService } from "./generated-operation.service";
import { PadasSourceService } from "./padas-source.service";
import { ParameterSourceService } from "./parameter-source.service";
import { TriggerDefinitionSupportService } from "./trigger-definition-support.service";
import { VariableTypeService } from "./variable-type.service";

describe("CatalogueService", () => {
  const back = new TestSandbox();
  const everything = () => new QueryBuilder().setSelect("*");

  it.each([
    { service: ParameterSourceService, entry: "PARAMETER_SOURCE" },
    { service: VariableTypeService, entry: "VARIABLE_TYPE" },
    { service: GeneratedOperationService, entry: "GENERATED_OPERATION" },
    { service: PadasSourceService, entry: "PADAS_SOURCE", updated: "LCOD_LBL_TRIGGER_PADAS_SOURCE_SUCCESS" },
    { service: TriggerDefinitionSupportService, entry: "TRIGGER_DEFINITION_SUPPORT" },
  ])("keeps the entries of $service.name", async ({ service, entry, updated }) => {
    const entries = TestBed.inject<ParameterSourceService>(service as never).setQueryBuilder(everything());
    const draft = { Id: 77, Name: "Yeni", StatusId: 1, isEditable: true, PropertyCount: 1 };
    const { Id, ...added } = await entries.add(draft);
    expect(draft).not.toHaveProperty("Id");
    await expect(entries.add({ ...added })).rejects.toMatchObject({ status: 409 });
    await entries.update({ ...added, Name: "Eski" }, Id);
    await entries.delete({ ...added, Name: "Eski", StatusId: 3 }, Id);
    expect((await entries.getEntity(Id)).data).toMatchObject({ Name: "Eski", StatusId: 3 });
    expect(back.notices).toEqual([
      ["success", `LCOD_LBL_${entry}_ADDED_SUCCESS`],
      ["error", `LCOD_LBL_${entry}_CONFLICT_WARNING`],
      ["success", updated ?? `LCOD_LBL_${entry}_UPDATED_SUCCESS`],
      ["success", `LCOD_LBL_${entry}_DELETED_SUCCESS`],
    ]);
  });

  it("offers deleted parameter sources to filters alone", async () => {
    const sources = TestBed.inject(ParameterSourceService).setQueryBuilder(everything());
    for (const StatusId of [1, 3]) await sources.add({ Name: `O'Neil ${StatusId}`, isEditable: true, StatusId });
    const names = (rows: { Name: string }[]) => rows.map(({ Name }) => Name);
    expect(names(await sources.autoSearch("o'neil"))).toEqual(["O'Neil 1", "O'Neil 3"]);
    expect(names(await sources.parameterSourceSearch("o'neil"))).toEqual(["O'Neil 1"]);
  });

  it("knows variable types by names of their own", async () => {
    const types = TestBed.inject(VariableTypeService).setQueryBuilder(everything());
    const { Id } = await types.addVariableType({ Name: "Long", StatusId: 1 });
    expect(await types.updateVariableType({ Name: "Short" }, Id)).toMatchObject({ Id, Name: "Short", StatusId: 1 });
  });
});
