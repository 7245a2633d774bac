import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import { TestSandbox } from "~/testing/sandbox";
import { AttributeService } from "./attribute.service";
import { FeatureValueService } from "./feature-value.service";
import { FeatureService } from "./feature.service";

describe("what describes products", () => {
  const back = new TestSandbox();
  const all = () => new QueryBuilder().setSelect("*");
  const features = () => TestBed.inject(FeatureService).setQueryBuilder(all().setExpand("FeatureTranslation"));
  const values = () => TestBed.inject(FeatureValueService);
  const attributes = () => TestBed.inject(AttributeService).setQueryBuilder(all().setExpand("AttributeTranslation"));
  const named = (Value: string) => [{ LanguageCode: "tr", Value }];
  const idsOf = (rows: { Id: number }[]) => rows.map(({ Id }) => Id);
  const newFeature = async (name: string) => (await features().addFeature({ FeatureTranslation: named(name) })).Id;

  it("keeps features", async () => {
    const id = await newFeature("Kaptan'ın Işığı & 1%");
    expect(idsOf(await features().autoSearch("kaptan'ın ışığı & 1%"))).toEqual([id]);
    expect(await features().autoSearch("kaptan'ın", id)).toEqual([]);
    const changed = await features().updateFeature({ FeatureTranslation: named("Işık") }, id);
    expect(changed).toMatchObject({ Id: id, FeatureTranslation: named("Işık") });
  });

  it("makes a list a feature's values, under each parent value by itself", async () => {
    const [parent, child] = [await newFeature("Üst"), await newFeature("Alt")];
    const twelve = Array.from({ length: 12 }, (_, index) => ({ FeatureValueTranslation: named(`Değer ${index}`) }));
    const [first, second] = await values().updateFeatureValueByFeature(twelve, parent, 0);
    await values().updateFeatureValueByFeature(twelve, child, first.Id);
    await values().updateFeatureValueByFeature(twelve.slice(0, 1), child, second.Id);

    const below = await values().getByParentAndFeature("", first.Id, child);
    expect(below).toHaveLength(12);
    await values().updateFeatureValueByFeature(below.slice(1), child, first.Id);
    expect(idsOf(await values().search("", first.Id))).toEqual(idsOf(below.slice(1)));
    expect(await values().searchByFeature("değer", child)).toHaveLength(12);
    expect(await values().autoSearch("DEĞER 11", parent)).toHaveLength(1);
  });

  it("keeps a single feature value, without a word when it is new", async () => {
    const value = { FeatureId: await newFeature("Tek"), FeatureValueTranslation: named("Bir") };
    const { Id } = await values().addFeatureValue(value);
    expect(back.notices).toHaveLength(1);
    await values().updateFeatureValue({ FeatureValueTranslation: named("İki") }, Id);
    expect(idsOf(await values().search("iki"))).toEqual([Id]);
    expect(back.notices.at(-1)).toEqual(["success", "LCOD_LBL_FEATURE_VALUE_UPDATED_SUCCESSFULLY"]);
  });

  it("keeps attributes", async () => {
    const formats = await attributes().autoSearch();
    expect((await attributes().getAttributeFormats()).dataList).toEqual(formats);
    const draft = { AttributeFormatId: formats[0].Id, AttributeTranslation: named("Şasi No") };
    const { Id } = await attributes().addAttribute(draft);
    const changed = await attributes().updateAttribute({ AttributeTranslation: named("Motor No") }, Id);
    expect(changed).toMatchObject({ AttributeFormatId: formats[0].Id, AttributeTranslation: named("Motor No") });
    expect(await attributes().search("MOTOR")).toMatchObject([{ AttributeId: Id, Attribute: { Id } }]);
    expect(await attributes().searchExcluding("motor", [Id])).toEqual([]);
  });
});
