/*
 * Tests product types through requests to the system service, from inheritance along the tree to
 * the generation of configuration files. Each test starts with a new Fixture that holds a small
 * tree, so the numbers in requests and expectations follow from the order in which records are
 * added. The inner group adds a parameter definition linked to the root, which the types below it
 * inherit.
 */
import type { Draft } from "../../store.ts";
import { Fixture } from "./fixture.ts";

describe("Product types", () => {
  let fixture: Fixture;
  // Gives just the Ids in the order of the reply, so the expectations also fix that order.
  const ids = async (request: string) => (await fixture.rows(request)).map((row) => row["Id"]);

  beforeEach(() => {
    fixture = new Fixture();
    // The root gets Id 1, and its two children get 2 and 3. The tests rely on these numbers.
    const name = (Value: string): Draft => ({ ProductTypeTranslation: [{ LanguageCode: "tr", Value }] });
    fixture.add(
      "ProductType",
      name("Makine"),
      { ParentId: 1, ...name("Ekskavatör") },
      { ParentId: 1, ...name("Dozer") },
    );
  });

  // Attribute 1 is linked to type 1 and to type 2. Once type 2 loses its own link, it still shows
  // the attribute through its parent. A second removal finds no link of its own and ends in 404.
  it("hands attributes down; only the type that has a link can remove it", async () => {
    fixture.add("Attribute", {}, {});
    await fixture.send("PATCH ProductTypes(1)/AddAttributes", { attributes: [{ AttributeId: 1 }] });
    await fixture.send("PATCH ProductTypes(2)/AddAttributes", { attributes: [{ AttributeId: 1 }, { AttributeId: 2 }] });
    await fixture.send("PATCH ProductTypes(2)/RemoveAttributes", { attributeId: 1 });
    expect(await ids("GET ProductTypes/GetAttributes(key=2)")).toEqual([1, 2]);
    expect(await ids("GET ProductTypes/GetAttributes(key=0)")).toEqual([]);
    const again = fixture.send("PATCH ProductTypes(2)/RemoveAttributes", { attributeId: 1 });
    await expect(again).rejects.toMatchObject({ status: 404 });
  });

  it("takes away the values of a feature that are not among those that stay", async () => {
    fixture.add("Feature", {}, {});
    // Values 1 and 2 belong to feature 1, and value 3 to feature 2.
    fixture.add("FeatureValue", { FeatureId: 1 }, { FeatureId: 1 }, { FeatureId: 2 });
    await fixture.send("POST ProductTypes(null,1)/AddFeatureValues", [{ Id: 1 }, { Id: 2 }, { Id: 3 }]);
    await fixture.send("PATCH ProductTypes(1)/RemoveFeatureValues", { featureValues: [] });
    await fixture.send("PATCH ProductTypes(1)/RemoveFeatureValues", { featureValues: [{ Id: 2 }] });
    // Value 2 was the one named to stay, so value 1 of the same feature is gone. The type still
    // has both features.
    expect(await ids("GET ProductTypes/GetFeatureValues(key=1, key2=1)")).toEqual([2]);
    expect(await ids("GET ProductTypes/GetFeatures(key=1)")).toEqual([1, 2]);
  });

  it("refuses a name that a sister has, and a place below itself", async () => {
    const ProductTypeTranslation = [{ LanguageCode: "tr", Value: "Dozer" }];
    const same = { ParentId: 1, ProductTypeTranslation };
    // A taken name gives 406 when a type is created, but 409 when one is changed.
    await expect(fixture.send("POST ProductTypes?", same)).rejects.toMatchObject({ status: 406 });
    const change = (productType: Draft, productTypeTranslation: Draft[]) =>
      fixture.rows("PATCH ProductTypes/2?", { productType, productTypeTranslation });
    // Without a ParentId in the change, type 2 stays under type 1, where type 3 is already called
    // Dozer.
    await expect(change({}, ProductTypeTranslation)).rejects.toMatchObject({ status: 409 });
    await expect(change({ ParentId: 2 }, [])).rejects.toMatchObject({ status: 409 });
    // The same name is accepted under type 3: sisters are compared, not the parent.
    expect(await change({ ParentId: 3 }, ProductTypeTranslation)).toMatchObject([{ Id: 2, ParentId: 3 }]);
  });

  describe("with a parameter definition", () => {
    // A complete set of link settings. What a test passes comes last and replaces the defaults.
    const link = (settings: object = {}) => ({
      parameterDefReturnModel: {
        minValue: 0,
        maxValue: 100,
        localParameterNumber: 7,
        parameterDefinition: { Id: 1 },
        isVisibleDashboard: true,
        isVisibleReport: false,
        isActiveParse: true,
        triggerDefinitions: [],
        ...settings,
      },
    });
    const generate = () => fixture.send("POST GeneratedConfigs", { ProductTypeId: 2, Description: "first" });

    // Runs after the outer setup, which has to create type 1 before the definition can be linked
    // to it.
    beforeEach(async () => {
      fixture.add("Parameter", { ParameterTranslation: [{ LanguageCode: "tr", Value: "Yakıt" }] });
      const frame = { CanRxCanIdValue: "18FEFC00", CanPosition: 8, CanLength: 8, CanResolution: 0.4 };
      fixture.add("ParameterDefinition", { ParameterId: 1, ParameterSourceId: 1, ...frame });
      fixture.add("TriggerDefinition", {}, {});
      const triggerDefinitions = [{ Id: 1 }];
      await fixture.send("PATCH ProductTypes(1)/AddParameterDefinition", link({ triggerDefinitions }));
    });

    it("changes its settings and triggers and leaves the cockpit alone", async () => {
      const [row] = fixture.db.table("system", "ProductTypeToParameterDefinition").all();
      // The cockpit flag is written straight to the table because the settings sent by these tests
      // have no field for it.
      fixture.db.table("system", "ProductTypeToParameterDefinition").update(row, { IsVisibleInCockpit: true });
      const triggerDefinitions = [{ Id: 2 }];
      const settings = link({ maxValue: 50, isVisibleDashboard: false, triggerDefinitions });
      await fixture.send("PATCH ProductTypes(1)/UpdateParameterDefinition", settings);
      const expand = "$expand=ProductTypeToParameterDefinitionToTriggerDefinition";
      // Type 3 has no link of its own, so the reply shows the row of type 1, with ProductTypeId 1.
      const value = await fixture.rows(`GET ProductTypes/GetParameterDefinitions(key=3)?${expand}`);
      expect(value).toMatchObject([
        {
          ProductTypeId: 1,
          ParameterId: 1,
          MaxValue: 50,
          IsVisibleInDashboard: false,
          IsVisibleInCockpit: true,
          ProductTypeToParameterDefinitionToTriggerDefinition: [{ TriggerDefinitionId: 2 }],
        },
      ]);
    });

    it("generates a file, and another one only when something has changed", async () => {
      // The second line holds the local number 7, the limits 0 and 100 from the link, and the
      // frame values of the definition.
      const FileContext = "PCFG 1;2.1\nP;7;1;1;0;100;18FEFC00;8;8;0.4;";
      expect(await generate()).toMatchObject({
        mismatch: false,
        generatedConfig: { StatusId: 1, PcfgVersion: "2.1", FileContext },
      });
      // Nothing has changed since the first file, so the refusal names that file.
      await expect(generate()).rejects.toMatchObject({ status: 409, body: { fileName: "2.1.pcfg" } });

      // The link keeps its limits of 0 to 100 while the definition now has 0 to 80. The next file
      // is still generated, but reports the difference.
      await fixture.send("PATCH Parameters/PatchParameterDefinitions(1)?", { MinValue: 0, MaxValue: 80 });
      await fixture.send("POST Parameters/PostParameterDefinitions?", { ParameterId: 1, ParameterSourceId: 4 });
      const second = link({ parameterDefinition: { Id: 2 }, localParameterNumber: 8 });
      await fixture.send("PATCH ProductTypes(2)/AddParameterDefinition", second);
      expect(await generate()).toMatchObject({
        mismatch: true,
        mismatchDetails: [{ ParameterName: "Yakıt", Reason: "LCOD_LBL_MIN_MAX_VALUE" }],
        generatedConfig: { PcfgVersion: "2.2" },
      });
    });

    // Both faults of the one parameter come back in a single reply. An empty CanLength counts as
    // missing, and XY is not hexadecimal.
    it("says for each parameter why no file can be generated", async () => {
      await fixture.send("PATCH Parameters/PatchParameterDefinitions(1)?", { CanRxCanIdValue: "XY", CanLength: "" });
      const error = { ParameterName: "Yakıt", LocalParameterNumber: 7 };
      await expect(generate()).rejects.toMatchObject({
        status: 400,
        body: {
          generationErrors: [
            { ...error, ErrorMessage: "CanLength is missing." },
            { ...error, UserMessage: "LCOD_LBL_MUST_BE_HEX" },
          ],
        },
      });
      // A refused generation must leave no row behind.
      expect(fixture.db.source("system", "GeneratedConfig").all()).toEqual([]);
    });
  });
});
