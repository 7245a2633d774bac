/*
 * Sends write requests to the system service through a small fixture and reads back what they
 * left, by a GET or straight from the store. The fixture is rebuilt before each test, and rows are
 * numbered from 1 per type in the order they are added, so the bare numbers in paths and bodies
 * point at rows added in beforeEach or in the test itself. The table at the end sends requests
 * that must be refused and compares the whole store before and after.
 */
import type { Draft } from "../../store.ts";
import { Fixture } from "./fixture.ts";

const names = (tr: string, en: string): Draft[] => [
  { LanguageCode: "tr", Value: tr },
  { LanguageCode: "en", Value: en },
];

const noLists = { productToUnitToUnitType: [], productToAttributeValue: [], productToFeatureValue: [] };

describe("Writes of the system service", () => {
  let fixture: Fixture;
  beforeEach(() => {
    fixture = new Fixture();
    fixture.add("UnitType", { Description: "old", MapView: true, UnitTypeTranslation: names("Şube", "Branch") }, {});
    // A chain: unit 2 lies under 1 and unit 3 under 2, so giving unit 1 the parent 3 would close a
    // circle.
    fixture.add("Unit", {}, { ParentId: 1 }, { ParentId: 2 });
    for (const UnitId of [1, 2, 3]) fixture.add("UnitToUnitType", { UnitId, UnitTypeId: 1 });
    fixture.add("Feature", { Name: "Colour" }, { Name: "Owner" });
    // Values 1 and 2 belong to feature 1, value 3 to feature 2. Product 1 below holds 1 and 3, one
    // of each feature.
    fixture.add("FeatureValue", { FeatureId: 1 }, { FeatureId: 1 }, { FeatureId: 2 });
    fixture.add("Product", {
      Name: "EX-1",
      SerialNo: "A1",
      DeviceId: 1,
      ProductToUnitToUnitType: [{ UnitId: 1, UnitTypeId: 1 }],
      ProductToFeatureValue: [{ FeatureValueId: 1 }, { FeatureValueId: 3 }],
    });
    fixture.add("Product", { Name: "EX-2" });
    fixture.add("UserOperator", { Name: "Ali" });
    fixture.add("Simcard", {});
    fixture.add("Device", {});
  });

  it("changes what is sent, merges names by language and leaves the rest", async () => {
    // The 9 contradicts the path; the record keeps number 1.
    const unitType = { Id: 9, Description: "new" };
    const unitTypeTranslation = [{ LanguageCode: "tr", Value: "Depo" }];
    const value = await fixture.rows("PATCH UnitTypes/1?&$expand=UnitTypeTranslation", {
      unitType,
      unitTypeTranslation,
    });
    expect(value).toMatchObject([
      { Id: 1, Description: "new", MapView: true, UnitTypeTranslation: names("Depo", "Branch") },
    ]);
  });

  it("gives new records numbers of their own, also to rows copied from another record", async () => {
    // Id 1 and UnitTypeId 1 are those of the Turkish name of the first unit type. The read below
    // must find the copy under unit type 3 and the first type's names untouched.
    const copy = { UnitTypeTranslation: [{ Id: 1, UnitTypeId: 1, LanguageCode: "tr", Value: "Depo" }] };
    await fixture.send("POST UnitTypes?", copy);
    const value = await fixture.rows("GET UnitTypes?$expand=UnitTypeTranslation");
    expect(value).toMatchObject([
      { UnitTypeTranslation: names("Şube", "Branch") },
      {},
      { UnitTypeTranslation: [{ Value: "Depo" }] },
    ]);
  });

  it("replaces lists that are sent and leaves those that are null", async () => {
    fixture.add("ProductGroup", { ProductGroupToProduct: [{ ProductId: 1 }] });
    const fleet = { group: { Name: "Night" }, groupToProduct: [{ ProductId: 2 }] };
    await fixture.send("PATCH ProductGroups/1?", fleet);
    const products = await fixture.rows("GET ProductGroups/GetProductsByGroup(groupId=1)?$select=Id");
    expect(products).toEqual([{ Id: 2 }]);

    fixture.add("GeneralReport", { GeneralReportToProduct: [{ ProductId: 1 }, { ProductId: 2 }] });
    // An empty list would clear the products; null means no change.
    const report = { generalReport: { Name: "Fuel" }, generalReportToParameter: [], generalReportToProduct: null };
    await fixture.send("PATCH GeneralReports/1", report);
    const [stored] = await fixture.rows("GET GeneralReports/1?$expand=GeneralReportToProduct");
    expect(stored).toMatchObject({ Name: "Fuel", GeneralReportToProduct: [{ ProductId: 1 }, { ProductId: 2 }] });
  });

  it("keeps one value of each feature on a product", async () => {
    // Value 2 is of the same feature as value 1 and pushes it out; value 3 is of another feature
    // and stays.
    await fixture.send("PATCH Products(1)/AddFeatureValues", { featureValue: { FeatureValueId: 2 } });
    const value = await fixture.rows("GET Products/GetFeatureValues(key=1)?$orderby=FeatureValueId");
    expect(value.map((row) => row["FeatureValueId"])).toEqual([2, 3]);
  });

  it("makes a list the values of a feature, with everything that hangs on the others", async () => {
    // Value 2 is kept by its number, the entry without a number becomes value 4, and value 1 goes
    // because it is not listed, along with the link of product 1 to it. The parent 0 stands for
    // none and is stored as null.
    const body = {
      featureValue: [{ Id: 2 }, { FeatureValueTranslation: names("Mavi", "Blue") }],
      parentFeatureValueId: 0,
    };
    await fixture.send("POST UpdateFeatureValueByFeature(1)", body);
    const value = await fixture.rows(
      "GET ProductTypes/GetFeatureValues(key=0, key2=1)?$expand=FeatureValueTranslation",
    );
    expect(value).toMatchObject([{ Id: 2 }, { Id: 4, ParentId: null, FeatureValueTranslation: names("Mavi", "Blue") }]);
    const left = await fixture.rows("GET Products/GetFeatureValues(key=1)");
    expect(left).toEqual([{ ProductId: 1, FeatureValueId: 3 }]);
  });

  it("lets users change and delete what they add to a catalogue, and bring it back while its name is free", async () => {
    const [{ Id: id }] = await fixture.rows("POST ParameterSources?&$select=*", { Name: "BLE", StatusId: 1 });
    const change = (fields: Draft) =>
      fixture.rows(`PATCH ParameterSources/${id as number}?&$select=*&$expand=ParameterDefinition`, fields);
    const stored = { Id: id, isEditable: true, ParameterDefinition: [] };
    // The new name differs from the stored one only in case, so a name must not be held to clash
    // with its own record.
    expect(await change({ Id: id, Name: "ble", StatusId: 2 })).toEqual([{ ...stored, Name: "ble", StatusId: 2 }]);
    await change({ Id: id, Name: "ble", StatusId: 3 });
    // Status 3 counts as deleted and frees the name. Once a new record has taken it, the old one
    // cannot return to status 1, although one is spelled "ble" and the other "BLE".
    await fixture.send("POST ParameterSources?", { Name: "BLE" });
    await expect(change({ StatusId: 1 })).rejects.toMatchObject({ status: 409 });
  });

  it("gives a product to one operator at a time", async () => {
    const give = (StartDate: string, EndDate?: string) =>
      fixture.send("POST Debts?", { UserOperatorId: 1, ProductId: 1, StartDate, EndDate });
    await give("2026-03-01T08:00:00+03:00", "2026-03-05T08:00:00+03:00");
    // Starts at the very moment the first period ends, which is no overlap, and has no end of its
    // own.
    await give("2026-03-05T08:00:00+03:00");
    // Moving the first end to 09:00 would reach an hour into the second period, a conflict; an end
    // before the start on 1 March is wrong in itself, hence 400.
    for (const [EndDate, status] of [
      ["2026-03-05T09:00:00+03:00", 409],
      ["2026-02-28T08:00:00+03:00", 400],
    ] as const)
      // prettier-ignore
      await expect(fixture.send("PATCH Debts/1?", { EndDate })).rejects.toMatchObject({ status });
    await expect(give("2026-03-04T08:00:00+03:00", "2026-03-04T09:00:00+03:00")).rejects.toMatchObject({ status: 409 });
    // The second period is open and would block a later one until it is ended.
    await fixture.send("PATCH Debts(2)/EndDebts");
    await give("2026-03-06T08:00:00+03:00");
  });

  it("keeps the corners of a geofence in the order sent", async () => {
    const corners = (...latitudes: number[]) => latitudes.map((Latitude) => ({ Latitude, Longitude: 30 }));
    const products = [{ ProductId: 1 }];
    const geofence = { Name: "Pit", GeofenceCoordinate: corners(41, 39, 40), GeofenceDefinitionToProduct: products };
    expect(await fixture.rows("POST GeofenceDefinitions", geofence)).toMatchObject([{ UserId: 1 }]);
    const drawn = fixture.db.source("system", "GeofenceCoordinate").all();
    // The old corners come back reversed with their numbers, as 40, 39, 41, and 38 is new. Sorting
    // by number would give 41, 39, 40, 38, so the expected order shows that the list sent decides.
    const edited = [...drawn.map((corner) => ({ ...corner })).reverse(), ...corners(38)];
    await fixture.send("PATCH GeofenceDefinitions(1)/EditCoordinates", { coordinates: edited });
    // Product 1 is already linked; the length of 2 below shows that it is not linked twice.
    await fixture.send("PATCH GeofenceDefinitions(1)/AddProducts", { productList: [{ Id: 1 }, { Id: 2 }] });
    const [stored] = await fixture.rows(
      "GET GeofenceDefinitions/1?$expand=GeofenceCoordinate,GeofenceDefinitionToProduct",
    );
    expect(stored["GeofenceCoordinate"]).toMatchObject(corners(40, 39, 41, 38));
    expect(stored["GeofenceDefinitionToProduct"]).toHaveLength(2);
  });

  it("moves a product when its unit change needs no approval, else when it is approved", async () => {
    const unitOf = () => fixture.db.source("system", "ProductToUnitToUnitType").where("ProductId", 1);
    const ask = (NewUnitId: number, RequestAdminApproval: boolean) =>
      fixture.rows("POST UnitChangeRequests?", { ProductId: 1, UnitTypeId: 1, NewUnitId, RequestAdminApproval });

    expect(await ask(2, false)).toMatchObject([{ ChangeStatus: "Approved", OldUnitId: 1, UserId: 1 }]);
    expect(unitOf()).toMatchObject([{ UnitId: 2 }]);
    expect(await ask(3, true)).toMatchObject([{ ChangeStatus: "Create", OldUnitId: 2 }]);
    expect(unitOf()).toMatchObject([{ UnitId: 2 }]);
    // The state is sent as the number 2 and answered by its name. Only this approval moves the
    // product from unit 2 to 3.
    const answer = await fixture.send("PATCH UnitChangeRequests/2?", { ChangeStatus: 2, AdminChangeResult: "Fine" });
    expect(answer).toMatchObject({ ChangeStatus: "Approved", AdminChangeResult: "Fine" });
    expect(unitOf()).toMatchObject([{ UnitId: 3 }]);
  });

  it("stores a designed report and changes its areas and charts", async () => {
    const chart = (ChartName: string) => ({
      Id: 0,
      AreaId: 0,
      ChartName,
      ChartTypeId: 1,
      ChartToParameters: [{ ParameterId: 1 }],
    });
    const area = (SortNumber: number, ...charts: object[]) => ({
      Id: 0,
      SortNumber,
      Type: "row",
      Size: 50,
      Chart: charts,
    });
    fixture.add("Parameter", {}, {});
    fixture.add("ChartType", {});
    // Gives area 1 the charts 1 and 2, named a and b, and area 2 the chart 3, named c.
    await fixture.send("POST Reports", { Area: [area(1, chart("a"), chart("b")), area(2, chart("c"))] });
    const kept = { Id: 1, AreaId: 1, ChartName: "A" };
    const added = { ...chart("d"), AreaId: 1 };
    // Charts are sent inside their areas and again in the flat list, yet each must be stored once.
    // Chart 3 is listed although its area is being deleted, and must not bring that area back.
    // Chart 1 comes without parameters and has to keep those it has. The zeros among the deleted
    // numbers match nothing stored.
    await fixture.send("PATCH UpdateReportById(1)", {
      report: { IncludeInTree: true },
      areas: [{ Id: 1, SortNumber: 1, Size: 100, Chart: [kept, added] }, area(3, chart("e"))],
      chart: [kept, added, chart("e"), { Id: 3, AreaId: 2 }],
      reportToUnit: [{ UnitId: 2 }],
      reportToProductType: [],
      reportNameTranslations: names("Yakıt", "Fuel"),
      reportDescriptionTranslations: [],
      deletedChartsId: [2, 0],
      deletedAreasId: [2, 0],
    });
    const [report] = await fixture.rows(
      "GET GetReportById(1)?$expand=Area($expand=Chart($expand=ChartToParameters)),ReportNameTranslation",
    );
    const parameters = [{ ParameterId: 1 }];
    expect(report).toMatchObject({
      IncludeInTree: true,
      ReportNameTranslation: names("Yakıt", "Fuel"),
      Area: [
        {
          Size: 100,
          Chart: [
            { ChartName: "A", ChartToParameters: parameters },
            { ChartName: "d", ChartToParameters: parameters },
          ],
        },
        { SortNumber: 3, Chart: [{ ChartName: "e", ChartToParameters: parameters }] },
      ],
    });
  });

  // What some of these bodies run into: unit 1 under parent 3 closes a circle, and with type 2
  // alone it loses type 1, under which product 1 stands there. Device 1 belongs to product 1, so
  // neither a new product nor product 2 can have it. Feature value 3 is of feature 2, not 1. In
  // the last case code b is new but a is taken, so b must not be stored either.
  it.each([
    [409, "PATCH Units/1", { unit: { ShortName: "x", ParentId: 3 }, unitToUnitType: [{ UnitTypeId: 1 }] }],
    [409, "PATCH Units/1", { unit: { ShortName: "x" }, unitToUnitType: [{ UnitTypeId: 2 }] }],
    [400, "PATCH Units/2", { unit: { ShortName: "x" }, unitToUnitType: [{ UnitTypeId: 99 }] }],
    [400, "POST Products", { Name: " " }],
    [409, "POST Products", { Name: "x", DeviceId: 1 }],
    [409, "POST Products", { Name: "x", ProductToUnitToUnitType: [1, 2].map((UnitId) => ({ UnitId, UnitTypeId: 1 })) }],
    [400, "POST Products", { Name: "x", ProductToUnitToUnitType: [{ UnitId: 1, UnitTypeId: 2 }] }],
    [400, "PATCH Products/1", { product: { Name: "" }, ...noLists }],
    [409, "PATCH Products/2", { product: { DeviceId: 1 }, ...noLists }],
    [404, "PATCH ProductGroups/5", { group: { Name: "x" }, groupToProduct: [] }],
    [400, "POST Users", { Name: "Ece", Email: "ece@example.com" }],
    [400, "POST Debts", { UserOperatorId: 1, ProductId: null, StartDate: "2026-03-01T08:00:00Z" }],
    [400, "POST UnitChangeRequests", { ProductId: 1, UnitTypeId: 1, RequestAdminApproval: false }],
    [400, "POST GeofenceDefinitions", { Name: "x".repeat(51) }],
    [400, "POST GeofenceDefinitions", { Name: "Pit", GeofenceCoordinate: [{}, {}] }],
    [400, "PATCH GeofenceDefinitions(1)/EditCoordinates", { coordinates: [{}, {}] }],
    [400, "PATCH GeofenceDefinitions(1)/AddProducts", { productList: [{ Id: 1 }, { Id: 99 }] }],
    [400, "POST UpdateFeatureValueByFeature(1)", { featureValue: [{ Id: 3 }], parentFeatureValueId: 0 }],
    [409, "POST PadasSources", { Name: " ışık " }],
    [409, "PATCH PadasSources/3", { Name: "Işık" }],
    [403, "PATCH ParameterSources/1", { Name: "CAN" }],
    [400, "POST Reports", { Area: [{ Chart: [{ ChartTypeId: 99 }] }] }],
    [400, "PATCH Translations/1", [{ Code: "a", LanguageCode: "tr", Value: "x" }]],
    [
      409,
      "POST add-translations",
      [{ Code: "b" }, { Code: "a" }].map((text) => ({ ...text, LanguageCode: "tr", Value: "x" })),
    ],
  ])("refuses with %i and changes nothing: %s %j", async (status, request, body) => {
    fixture.add("GeofenceDefinition", { Name: "Pit" });
    fixture.add("PadasSource", { Name: "gone", StatusId: 3 }, { Name: "IŞIK" }, { Name: "Ses" });
    fixture.add("ParameterSource", { Name: "CAN Frame", isEditable: false });
    fixture.add("Translation", { Code: "a", LanguageCode: "tr" });
    // Taken after the additions above, so that a difference can come only from the request. A
    // refusal that left part of its work behind would show here.
    const before = fixture.everything();
    await expect(fixture.send(request, body)).rejects.toMatchObject({ status });
    expect(fixture.everything()).toBe(before);
  });
});
