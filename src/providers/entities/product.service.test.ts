/*
 * Drives ProductService against the sandbox back end, from searches over writes to failures. Each
 * test takes the service with a new query, calls it, and then checks the rows, the rejection or
 * the notices that the sandbox has gathered. Notices are compared as a whole list in order, so a
 * surplus message fails a test just as a missing one does.
 */
import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import { localKeys } from "~/models/storage-keys";
import type { Product } from "~/models/system/records";
import { TestSandbox } from "~/testing/sandbox";
import { ProductService } from "./product.service";

describe("ProductService", () => {
  // One object serves all tests here, yet each expects to find in notices just what it caused
  // itself.
  const back = new TestSandbox();
  // Sets a new query at every call, because the service refuses to write without one, as the last
  // test shows.
  const products = () => TestBed.inject(ProductService).setQueryBuilder(new QueryBuilder().setSelect("*"));
  const some = (count = 1) => back.own("Product").slice(0, count);
  const named = (name: string) => products().addProduct({ Name: name, SerialNo: "S-1", StatusId: 1 });

  it("finds exactly what was typed", async () => {
    // The first name is full of characters with a meaning of their own: a quote ends an OData
    // text, & parts URL parameters, # begins a fragment, % begins an escape and + may be read as a
    // blank. The second has the Turkish ı and İ, whose change of case differs from that of plain i
    // and I.
    for (const name of ["O'Brien & Co #1 100%+", "Işıklı İş Makinesi"]) {
      await named(name);
      const found = await products().productSearch(name);
      // Comparing the whole list also catches a search that finds too much.
      expect(found.map((product) => product.Name)).toEqual([name]);
    }
  });

  // Each row names a search, how to call it, and members that its expand or select must bring
  // along.
  it.each<[string, (service: ProductService) => Promise<Partial<Product>[]>, (keyof Product)[]]>([
    ["productSearch", (service) => service.productSearch(), ["Device", "ProductType"]],
    ["productSearchForDebt", (service) => service.productSearchForDebt(""), ["Debt"]],
    ["productSearchForWorkingReport", (service) => service.productSearchForWorkingReport(), ["Device"]],
    ["productSearchForReports", (service) => service.productSearchForReports("", 1), ["Device"]],
    ["productWithDeviceSearch", (service) => service.productWithDeviceSearch("", []), ["Device"]],
    ["searchForGpsHistoryList", (service) => service.searchForGpsHistoryList(), ["Name"]],
  ])("%s gives products with what pickers show of them", async (_name, search, members) => {
    const rows = await search(products());
    expect(rows.length).toBeGreaterThan(0);
    for (const member of members) expect(rows[0]).toHaveProperty(member);
  });

  it("offers none that was deleted, and lets the live map read anew what was written", async () => {
    const product = await named("Gone soon");
    // The text is in lower case while the product is called "Gone soon", so these searches must
    // also overlook case.
    const searches = () => {
      const service = products();
      const text = "gone soon";
      return Promise.all([
        service.productSearch(text),
        service.productSearchForDebt(text),
        service.productSearchForWorkingReport(text),
        service.productSearchForReports(text, 1),
        service.productWithDeviceSearch(text),
      ]);
    };
    const count = async () => (await searches()).flat().length;
    // Five searches run, and the bound of four leaves room for one that does not list the new
    // product.
    expect(await count()).toBeGreaterThanOrEqual(4);
    // Puts an entry in place of the live map's stored list; the update below has to remove it,
    // after which getItem gives null.
    localStorage.setItem(localKeys.gpsList, "{}");
    const lists = { ProductToUnitToUnitType: [], ProductToFeatureValue: [], ProductToAttributeValue: [] };
    // Status 3 is what marks a product as deleted; the row itself remains, and the searches filter
    // it out.
    await products().updateProduct({ ...product, ...lists, StatusId: 3 }, product.Id);
    expect([await count(), localStorage.getItem(localKeys.gpsList)]).toEqual([0, null]);
  });

  it.each<[string, (service: ProductService) => Promise<unknown>]>([
    ["search", (service) => service.search("a", 1, 2)],
    ["autoSearch", (service) => service.autoSearch("a", 3)],
  ])("%s asks for more than its rows have, which a strict back end refuses", async (_name, search) => {
    await expect(search(products())).rejects.toMatchObject({ status: 400 });
    // A failed read reaches the caller as a rejection and raises no notice.
    expect(back.notices).toEqual([]);
  });

  it("creates a product, changes it with its lists, and deletes it softly", async () => {
    const draft = { Id: 99999, CreatedTime: "x", Name: "EX-99", StatusId: 1 };
    const added = await products().addProduct(draft);
    // addProduct works on the caller's own object: Id and CreatedTime are gone from it afterwards.
    expect(draft).toEqual({ Name: "EX-99", StatusId: 1 });

    const lists = { ProductToUnitToUnitType: [], ProductToFeatureValue: [] };
    const values = [{ ProductId: added.Id, AttributeId: 1, Value: "x" }];
    const changes = { ...added, ...lists, Name: "EX-100", StatusId: 3, ProductToAttributeValue: values };
    const changed = await products().updateProduct(changes, added.Id);
    expect(changed).toMatchObject({ Id: added.Id, Name: "EX-100", StatusId: 3 });
    // Checks for the same array, not an equal one: the update may take the lists out of its body
    // but must leave the caller's object alone.
    expect(changes.ProductToAttributeValue).toBe(values);
    // Deleting softly is an ordinary update, so it brings the notice of an update.
    expect(back.notices).toEqual([
      ["success", "LCOD_LBL_PRODUCT_ADDED_SUCCESS"],
      ["success", "LCOD_LBL_PRODUCT_UPDATED_SUCCESS"],
    ]);
  });

  it("keeps attribute and feature values", async () => {
    const { Id } = await named("Values");
    const service = products();
    const all = () => new QueryBuilder().setSelect("*");
    await service.addProductAttributeValue(Id, { ProductId: Id, AttributeId: 1, Value: "1" });
    // The number 3 goes in and the text "3" comes back. It also takes the place of the "1" added
    // before, so one row is left.
    await service.updateProductAttributeValues(Id, [{ ProductId: Id, AttributeId: 1, Value: 3 }]);
    const attributes = await service.getProductAttributeValues(Id, all());
    expect(attributes.dataList).toMatchObject([{ AttributeId: 1, Value: "3" }]);

    await service.addProductFeatureValue(Id, { ProductId: Id, FeatureValueId: 1 });
    expect((await service.getProductFeatureValues(Id, all())).dataList).toMatchObject([{ FeatureValueId: 1 }]);
    // The list sent replaces the stored one, so an empty list clears the values.
    await service.updateProductFeatureValues(Id, []);
    expect((await service.getProductFeatureValues(Id, all())).dataList).toEqual([]);
  });

  it("reads what list and drawers show of a product", async () => {
    const [{ Id, Name }] = some();
    const id = Id as number;
    const service = products();
    const page = new QueryBuilder().setSelect("*").setTop(5).setSkip(0).setOrder("ProductName desc");
    expect((await service.getViewProductList(page)).dataList).toHaveLength(5);
    expect(await service.getProductForDrawer(id)).toMatchObject({ Name });
    expect(await service.getProductAttributeValuesForDrawer(id)).toBeInstanceOf(Array);
    expect(await service.getFeatureValuesForDrawer(id)).toBeInstanceOf(Array);
    // A product need not have an authorised service, so no particular value is expected.
    await expect(service.getProductServiceNumber(id)).resolves.not.toThrow();
    expect((await service.getEntity(id)).data).toMatchObject({ Name });
  });

  it("tells why a write failed and leaves the record as it was", async () => {
    // Makes the next PATCH fail, which is the method that the update uses.
    back.sandbox.switches.next({ method: "PATCH", status: 500, body: "Out of order" });
    const record = { Name: "EX-7", ProductToFeatureValue: [] };
    await expect(products().updateProduct(record, 1)).rejects.toMatchObject({ status: 500, error: "Out of order" });
    // The notice puts the answer's body and status in front of the label.
    expect(back.notices).toEqual([["error", "[Out of order-500] LCOD_LBL_ERROR_UPDATING_PRODUCT"]]);
    expect(record).toEqual({ Name: "EX-7", ProductToFeatureValue: [] });
  });

  it("sends nothing without a query", async () => {
    // Takes the service without setQueryBuilder. The promise rejects, and not even an error notice
    // appears.
    await expect(TestBed.inject(ProductService).addProduct({ Name: "x" })).rejects.toThrow();
    expect(back.notices).toEqual([]);
  });
});
