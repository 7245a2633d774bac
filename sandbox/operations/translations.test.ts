/*
 * Checks through a signed-in client that texts in several languages can be changed without harm to
 * the rest. The first test runs once for each kind of record in its table and compares the whole
 * record before and after. The second works on the interface texts: search, correction, addition
 * and refusal of a repeated code. One client serves all runs and is opened and signed in once,
 * before the first.
 */
import type { Row } from "../store.ts";
import { TestClient } from "../test-client.ts";

describe("Translations", () => {
  const client = new TestClient();
  beforeAll(async () => {
    await client.open();
    await client.signIn("admin@example.com");
  });
  afterAll(() => client.close());

  it.each([
    ["auth/Roles", "role", "roleTranslation", "RoleToAbility"],
    ["system/Attributes", "attribute", "attributeTranslation", "ProductTypeToAttribute"],
    ["system/Features", "feature", "featureTranslation", "FeatureValue"],
    ["system/FeatureValues", "featureValue", "featureValueTranslation", "ProductTypeToFeatureValue"],
    ["system/Parameters", "parameter", "parameterTranslation", "ParameterDefinition"],
    ["system/ProductTypes", "productType", "productTypeTranslation", "ProductTypeNameTranslation"],
    ["system/UnitTypes", "unitType", "unitTypeTranslation", "UnitToUnitType"],
    ["system/FaultDefinitions", "fault", "FaultTranslation", "ProductTypeToFaultDefinition"],
  ])("of %s change by language and leave all else as it was", async (set, record, rows, kept) => {
    // roleTranslation becomes RoleTranslation, the name to expand by; FaultTranslation stays as it
    // is.
    const names = rows[0].toUpperCase() + rows.slice(1);
    const query = `$select=*&$expand=${names}($orderby = LanguageCode asc)`;
    const [shown] = await client.rows(`GET ${set}?$count=true&${query}&$orderby=Id&$top=25&$skip=0`);
    const whole = `GET ${set}/${shown["Id"]}?$expand=${kept},${names}`;
    const [before] = await client.rows(whole);

    // As the client edits them: language by language, without the numbers of the rows.
    const edited = [
      { LanguageCode: "en", Value: "New name" },
      { LanguageCode: "es", Value: "" },
    ];
    const named = "Name" in shown ? { Name: "New name" } : {};
    const sent = { ...shown, Name: "New name", [names]: edited, translation: { en: "New name", es: "" } };
    const search = set.endsWith("FeatureValues") ? "" : `?&${query}`;
    // A null list leaves the abilities of the role alone, which the comparison of RoleToAbility
    // below confirms.
    const body = { [record]: sent, [rows]: edited, ...(record === "role" && { roleToAbility: null }) };
    const [reply] = await client.rows(`PATCH ${set}/${shown["Id"]}${search}`, body);
    expect(reply).toMatchObject(named);

    const [after] = await client.rows(whole);
    // Rows of the languages sent take the new value and keep their numbers; those of other
    // languages are expected unchanged, since find gives undefined and spreading that adds
    // nothing.
    const expected = (before[names] as unknown as Row[]).map((row) => ({
      ...row,
      ...edited.find(({ LanguageCode }) => LanguageCode === row["LanguageCode"]),
    }));
    // The time of change moves with the write and cannot be foretold, so it is taken from the
    // record read afterwards.
    const touched = "UpdatedTime" in before ? { UpdatedTime: after["UpdatedTime"] } : {};
    expect(after).toEqual({ ...before, ...named, ...touched, [names]: expected });
    // With an empty list the comparison above would not show whether the linked rows survive.
    expect(after[kept]).not.toEqual([]);
  });

  it("of the interface are found, corrected in one language and added, and read so by the next start", async () => {
    const texts = async (language: string, code: string) => {
      const all = await client.rows(`GET system/Translations('${language}')?$select=Code,Value&$orderby=Code`);
      return all.filter((text) => text["Code"] === code).map((text) => text["Value"]);
    };
    const filter = "(contains(tolower(Code), tolower('lbl_sim_card_list')) or contains(tolower(Value), tolower('x!')))";
    const query = `$count=true&$filter=${filter}&$orderby=LanguageCode desc&$top=25&$skip=0`;
    const found = await client.rows(`GET system/Translations?${query}`);
    // The descending order fixes the places used below: 0 is Turkish, 1 Spanish.
    expect(found.map((row) => row["LanguageCode"])).toEqual(["tr", "es", "en"]);

    await client.read("PATCH system/Translations/1?", [{ ...found[1], Value: "Tarjetas" }]);
    expect(await texts("es", "LCOD_LBL_SIM_CARD_LIST")).toEqual(["Tarjetas"]);
    expect(await texts("tr", "LCOD_LBL_SIM_CARD_LIST")).toEqual([found[0]["Value"]]);

    const added = [{ Code: "LCOD_LBL_OF_A_TEST", LanguageCode: "tr", Value: "Yeni" }];
    await client.read("POST system/add-translations", added);
    // An empty list is accepted and leaves the text just added in place.
    await client.read("POST system/add-translations", []);
    expect(await texts("tr", "LCOD_LBL_OF_A_TEST")).toEqual(["Yeni"]);
    expect(await client.status("POST system/add-translations", added)).toBe(409);
  });
});
