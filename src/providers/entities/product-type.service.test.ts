import { TestBed } from "@angular/core/testing";

import type { TranslationRow } from "~/models/languages";
import { QueryBuilder } from "~/models/query/query-builder";
import { TestSandbox } from "~/testing/sandbox";
import { ProductTypeService } from "./product-type.service";

describe("ProductTypeService", () => {
  const back = new TestSandbox();
  const all = () => new QueryBuilder().setSelect("*");
  const types = () => TestBed.inject(ProductTypeService).setQueryBuilder(all().setExpand("ProductTypeTranslation"));
  const idOf = (type: string, name: string) => back.table(type).where("Name", name)[0]["Id"] as number;
  const typeOf = (name: string) =>
    back.table("ProductTypeNameTranslation").where("Value", name)[0]["ProductTypeId"] as number;
  const nameRow = (Value: string) => [{ LanguageCode: "tr", Value }];
  const newType = async (name: string, ParentId: number | null = null) =>
    (await types().addProductType({ ParentId, StatusId: 1, ProductTypeTranslation: nameRow(name) })).Id;

  it("creates a type and changes it with its names", async () => {
    const draft = { CreatedTime: "x", StatusId: 1, ProductTypeTranslation: nameRow("O'Neil Işık & Co") };
    const added = await types().addProductType(draft);
    expect(draft).not.toHaveProperty("CreatedTime");
    expect(await types().autoSearch("o'neil ışık & co")).toMatchObject([{ Id: added.Id }]);

    const names = { ProductTypeTranslation: nameRow("Kule Vinç"), ProductTypeNameTranslation: nameRow("Vinç") };
    await types().updateProductType({ ...added, StatusId: 2, ...names }, added.Id);
    const { data } = await types().getEntity(added.Id);
    expect(data).toMatchObject({ StatusId: 2, ProductTypeTranslation: nameRow("Kule Vinç") });
    expect(back.notices).toEqual([
      ["success", "LCOD_LBL_PRODUCT_TYPE_ADDED_SUCCESSFULLY"],
      ["success", "LCOD_LBL_PRODUCT_TYPE_UPDATED_SUCCESSFULLY"],
    ]);
  });

  it.each<[string, (service: ProductTypeService) => Promise<object[]>, string[]]>([
    ["autoSearch", (service) => service.autoSearch("KARAYOLU"), ["KY Karayolu Araçları"]],
    [
      "autoSearch without the type itself",
      (service) => service.autoSearch("karayolu", typeOf("Karayolu Araçları")),
      [],
    ],
    ["autoSearch of a new type", (service) => service.autoSearch("karayolu", "new"), ["KY Karayolu Araçları"]],
    [
      "autoSearch for attributes",
      (service) => service.autoSearch("kova", typeOf("Paletli Ekskavatör"), "attribute"),
      ["Kova Hacmi (m³)"],
    ],
    [
      "autoSearch for feature values",
      (service) => service.autoSearch("euro 6", typeOf("Çekici"), "featureValue", idOf("Feature", "Emisyon Sınıfı")),
      ["Euro 6"],
    ],
    ["search", (service) => service.search("kırm", idOf("Feature", "Renk")), ["Kırmızı"]],
    [
      "search below a parent type",
      (service) => service.search("", idOf("Feature", "Emisyon Sınıfı"), typeOf("Hafriyat Makineleri")),
      [],
    ],
    [
      "searchFeatureExcluding",
      (service) => {
        const others = ["Renk", "Mülkiyet", "Sözleşme"].map((name) => idOf("Feature", name));
        return service.searchFeatureExcluding("", typeOf("Çekici"), others);
      },
      ["Emisyon Sınıfı"],
    ],
    [
      "searchFeatureValueFor",
      (service) => {
        const [feature, parentValue] = [idOf("Feature", "Sözleşme"), idOf("FeatureValue", "Kiralık")];
        return service.searchFeatureValueFor("", typeOf("Çekici"), feature, parentValue);
      },
      ["Aylık", "Yıllık"],
    ],
    [
      "searchChipsAutocomplete",
      async (service) => (await service.searchChipsAutocomplete("ÇEKİCİ")).map(({ ProductType }) => ProductType),
      ["KY-01 Çekici"],
    ],
    [
      "search for gauges",
      async (service) => {
        const found = await service.getProductTypesParameterDefinitionsForMapDrawerGauge("yakıt sev", typeOf("Çekici"));
        return found.map(({ Parameter }) => Parameter);
      },
      ["Yakıt Seviyesi"],
    ],
    [
      "search for plain values",
      async (service) => {
        const found = await service.getProductTypesParameterDefinitionsForMapDrawerText(
          "çalışma saati",
          typeOf("Çekici"),
        );
        return found.map(({ Parameter }) => Parameter);
      },
      ["Çalışma Saati"],
    ],
  ])("finds what was typed: %s", async (_name, search, names) => {
    expect((await search(types())).map(nameOf)).toEqual(names);
  });

  it.each<[string, Record<"add" | "read" | "remove", (service: ProductTypeService, type: number) => Promise<unknown>>]>(
    [
      [
        "attributes",
        {
          add: (service, type) => service.addProductTypeAttributes([{ AttributeId: 1 }], type),
          read: (service, type) => service.getProductTypesAttribute(type, all()),
          remove: (service, type) => service.removeProductTypeAttributes(1, type),
        },
      ],
      [
        "maintenance",
        {
          add: async (service, type) => {
            await service.addProductTypeMaintenance({ MaintenanceId: 1, ProductTypeId: type, KmPeriod: 10 }, type);
            await service.updateProductTypeMaintenance({ MaintenanceId: 1, ProductTypeId: type, KmPeriod: 20 }, type);
          },
          read: (service, type) => service.getProductTypesMaintenances(type, all().setFilter("KmPeriod eq 20")),
          remove: (service, type) => service.removeProductTypeMaintenance(1, type),
        },
      ],
      [
        "fault definitions",
        {
          add: (service, type) => service.addProductTypeFaultDefinition({ Id: 1, Spn: 94, Fmi: 1 }, type),
          read: (service, type) => service.getProductTypesFaultDefinitions(type, all()),
          remove: (service, type) => service.removeProductTypeFaultDefinition(1, type),
        },
      ],
    ],
  )("adds %s to a type and removes them", async (name, { add, read, remove }) => {
    const type = await newType(name);
    await add(types(), type);
    expect(await read(types(), type)).toMatchObject({ totalCount: 1 });
    await remove(types(), type);
    expect(await read(types(), type)).toMatchObject({ dataList: [] });
    expect(back.notices.filter(([kind]) => kind !== "success")).toEqual([]);
  });

  it("allows feature values and keeps those that stay", async () => {
    const type = await newType("Renkli");
    const feature = idOf("Feature", "Renk");
    const colors = await types().search("", feature);
    await types().addProductTypeFeaturesValues(colors, type, null);
    expect((await types().getProductTypesFeatures(type, all())).dataList).toMatchObject([{ Id: feature }]);
    await types().removeProductTypeFeaturesValues(colors.slice(1), type);
    const { dataList } = await types().getProductTypesFeatureValues(type, all(), feature);
    expect(dataList.map(({ Id }) => Id)).toEqual(colors.slice(1).map(({ Id }) => Id));
  });

  it("gives a parameter definition its settings for the type", async () => {
    const type = await newType("Ölçer");
    const definition = { Id: 1, ParameterSourceId: 1, StatusId: 1 };
    await types().addProductTypeParameterDefinition(definition, type, 7, 0, 10, null, false, false, false, []);
    const trigger = { Id: 1, ParameterId: 264, Description: "x", StatusId: 1 };
    const colors = '[[1,"red"]]';
    await types().updateProductTypeParameterDefinition(definition, type, 8, 1, 20, colors, true, false, true, [
      trigger,
    ]);

    const query = all().setExpand("ProductTypeToParameterDefinitionToTriggerDefinition");
    expect((await types().getProductTypesParameterDefinitions(type, query)).data).toMatchObject({
      ...{ ParameterDefinitionId: 1, LocalParameterNumber: 8, MinValue: 1, MaxValue: 20, ColorJSON: colors },
      ...{ IsVisibleInDashboard: true, IsVisibleInReports: false, IsParserActive: true },
      ProductTypeToParameterDefinitionToTriggerDefinition: [{ TriggerDefinitionId: 1 }],
    });
    const ofType = all().setFilter(`ProductTypeId eq ${type}`);
    expect(await types().getAllProductTypesParameterDefinitions(ofType)).toMatchObject({ totalCount: 1 });
    await types().removeProductTypeParameterDefinition(1, type);
    expect(await types().getAllProductTypesParameterDefinitions(ofType)).toMatchObject({ dataList: [] });
  });

  it("reads the tree", async () => {
    const top = await newType("Üst");
    const below = await newType("Alt", top);
    const ids = (rows: { Id: number }[]) => rows.map(({ Id }) => Id).sort((a, b) => a - b);
    expect(ids(await types().getAllProductTypesChild(top))).toEqual([top, below]);
    expect(ids(await types().getAllProductTypesParent(below))).toEqual([top, below]);
    expect((await types().getAllProductTypes(all().setFilter(`ParentId eq ${top}`))).data).toMatchObject({ Id: below });
    expect(await types().getProductTypesWithIcons(typeOf("Çekici"))).toMatchObject({ Icon: { ImagePath: "truck" } });
    await expect(types().getMaintenancesByProductList([], all())).resolves.not.toThrow();
  });
});

/** The first name of a record of any kind. */
function nameOf(row: object): string | undefined {
  const names = Object.entries(row).find(([member]) => member.endsWith("Translation"))?.[1] as TranslationRow[];
  return names[0].Value;
}
