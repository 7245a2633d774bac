/*
 * Runs the two configuration services against the sandbox: the values themselves, their links to
 * product types, and the files generated for a product type. Each test follows a record through
 * its changes, reads it back, and then compares the notices shown to the user. The notices are
 * compared as whole lists, so their order and number count too.
 */
import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import { Overtaken } from "~/providers/rest/today";
import { TestSandbox } from "~/testing/sandbox";
import { ConfigDataService } from "./config-data.service";
import { GeneratedConfigService } from "./generated-config.service";

describe("Configuration of units", () => {
  const back = new TestSandbox();
  const everything = () => new QueryBuilder().setSelect("*");
  // The expanded `ParameterSource` is what lets the first test find the source in the answer to an
  // added value.
  const values = () => TestBed.inject(ConfigDataService).setQueryBuilder(everything().setExpand("ParameterSource"));
  const files = () => TestBed.inject(GeneratedConfigService).setQueryBuilder(everything());

  it("keeps the values that units are sent", async () => {
    const draft = { Id: 77, Explanation: "Hız & sınır", SendValue: "MAX=90", ParameterSourceId: 1, StatusId: 1 };
    const { Id, ParameterSource } = await values().addConfigData(draft);
    // `Id` is removed from the caller's own object, not from a copy. The 77 is gone from `draft`,
    // and the `Id` used from here on is the one in the answer.
    expect(draft).not.toHaveProperty("Id");
    expect(ParameterSource).toMatchObject({ Id: 1 });
    // The same values a second time are answered with 409, which selects the `conflict` text
    // instead of the general error.
    await expect(values().addConfigData({ ...draft })).rejects.toMatchObject({ status: 409 });
    await values().updateConfigData({ ...draft, SendValue: "MAX=80" }, Id);
    // The removal is a change to `StatusId` 3, so the record must still be in the list that is
    // read next.
    await values().delete({ ...draft, SendValue: "MAX=80", StatusId: 3 }, Id);
    const stored = (await values().getConfigDatas()).dataList.find((value) => value.Id === Id);
    expect(stored).toMatchObject({ SendValue: "MAX=80", StatusId: 3 });
    expect(back.notices).toEqual([
      ["success", "LCOD_LBL_CONFIGDATA_ADDED_SUCCESSFULLY"],
      ["error", "LCOD_LBL_PARAMETER_SOURCE_CONFLICT_WARNING"],
      ["success", "LCOD_LBL_CONFIGDATA_UPDATED_SUCCESSFULLY"],
      ["success", "LCOD_LBL_CONFIGDATA_DELETED_SUCCESS"],
    ]);
  });

  it("gives a product type a value and takes it back", async () => {
    // Takes the method's name, so that one helper reads both lists: the values the product type
    // has and those it can still get.
    const ids = async (read: "getProductTypesConfigDatas" | "getProductTypesConfigDatasForAdd") =>
      (await values()[read](2, everything())).dataList.map((value) => value.Id);
    // Needs at least one value that product type 2 does not have yet; without one, `ConfigDataId`
    // would be undefined.
    const [ConfigDataId] = await ids("getProductTypesConfigDatasForAdd");
    const link = { ConfigDataId, ProductTypeId: 2 };
    expect(await values().addProductTypeToConfigData(link)).toMatchObject({ Id: ConfigDataId });
    expect(await ids("getProductTypesConfigDatas")).toContain(ConfigDataId);
    // Taking a link back answers with a list of values, while adding one answers with a single
    // value.
    expect(await values().removeProductTypeConfigData(link)).toMatchObject([{ Id: ConfigDataId }]);
    expect(await ids("getProductTypesConfigDatasForAdd")).toContain(ConfigDataId);
    expect(back.notices).toEqual([
      ["success", "LCOD_LBL_SUCCESS_ADD_PRODUCT_TYPES_EXIST"],
      ["success", "LCOD_LBL_SUCCESS_DELETE_PRODUCT_TYPES_EXIST"],
    ]);
  });

  it("has files made for a product type, switches them off and removes them", async () => {
    // Starts from an active file, because the test switches it off. Its product type is used again
    // for the new file below.
    const file = (await files().setQueryBuilder(everything().setFilter("StatusId eq 1")).fetch()).dataList[0];
    const { ProductTypeId, Id: former } = file;
    await files().changeStatusToGeneratedConfig(file);
    // Whoever still sees it active means the same, and would switch it on again.
    await expect(files().changeStatusToGeneratedConfig(file)).rejects.toBeInstanceOf(Overtaken);
    // `file` still carries the `StatusId` 1 it was read with, while 2 is stored by now, so a
    // removal based on it is refused as well.
    await expect(files().removeGeneratedConfig(file)).rejects.toBeInstanceOf(Overtaken);
    const stands = "Kayıt bu arada değişti. Şimdiki durumu: LCOD_LBL_PASSIVE";
    // `splice(1)` cuts out everything after the first notice. Of the three notices so far, two are
    // compared here and one stays for the full list at the end.
    expect(back.notices.splice(1)).toEqual([
      ["error", stands],
      ["error", stands],
    ]);
    expect(await files().getGeneratedConfigs(former)).toMatchObject({ Id: former, StatusId: 2 });

    const draft = { Id: 77, ProductTypeId, Description: "Yeni", StatusId: 1, FileContext: "" };
    const { generatedConfig } = await files().add(draft);
    expect(draft).not.toHaveProperty("Id");
    // The content has to name its own version. The conflict notice further down is made from that
    // same version.
    expect(generatedConfig.FileContext).toContain(generatedConfig.PcfgVersion);
    // The product type already has a file from this draft, so a second one is refused, and the
    // notice names the file in the way.
    await expect(files().add(draft)).rejects.toMatchObject({ status: 409 });

    // This record is passed as it came back and nothing has changed it since, so the removal goes
    // through, unlike the one with the outdated `file`.
    await files().removeGeneratedConfig(generatedConfig);
    const left = (await files().getGeneratedConfigToProductType(ProductTypeId)).dataList.map((file) => file.Id);
    // The file that was switched off stays listed and the removed one is gone, hence true and then
    // false.
    expect([left.includes(former), left.includes(generatedConfig.Id)]).toEqual([true, false]);
    expect(back.notices).toEqual([
      ["success", "LCOD_LBL_SUCCESS_CHANGE_CONFIG_HISTORY"],
      ["success", "LCOD_LBL_GENERATED_CONFIG_ADDED_SUCCESS"],
      ["error", `LCOD_LBL_GENERATED_CONFIG_CONFLICT_WARNING ${generatedConfig.PcfgVersion}.pcfg`],
      ["success", "LCOD_LBL_SUCCESS_DELETE_CONFIG_HISTORY"],
    ]);
  });

  it("leaves out the file that a conflict does not name", async () => {
    // Makes the next POST fail with 409 and a body without any field, so there is no file name to
    // put behind the text.
    back.sandbox.switches.next({ method: "POST", status: 409, body: "{}" });
    await expect(files().add({ ProductTypeId: 2 })).rejects.toMatchObject({ status: 409 });
    expect(back.notices).toEqual([["error", "LCOD_LBL_GENERATED_CONFIG_CONFLICT_WARNING"]]);
  });
});
