import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import { TestSandbox } from "~/testing/sandbox";
import { ProductGroupService } from "./product-group.service";

describe("ProductGroupService", () => {
  const back = new TestSandbox();
  const fleets = () =>
    TestBed.inject(ProductGroupService).setQueryBuilder(
      new QueryBuilder().setExpand("ProductGroupToProduct($expand=Product)").setOrder("Id"),
    );
  const fleet = (Name: string, ...products: number[]) => ({
    ...{ Name, ProductReportToProductGroup: [], ProductGroupReportToProductGroup: [] },
    ProductGroupToProduct: products.map((ProductId) => ({ ProductId })),
  });

  it("keeps a fleet with its products until it is deleted", async () => {
    const draft = { ...fleet("Ali'nin Şantiyesi", 1, 2), Id: 77, CreatedTime: new Date() };
    const added = await fleets().addGroup(draft);
    expect(draft).toEqual(fleet("Ali'nin Şantiyesi", 1, 2));
    expect(added.ProductGroupToProduct).toMatchObject([{ Product: { Id: 1 } }, { Product: { Id: 2 } }]);

    const { Id } = added;
    const products = async (read: "getProducts" | "getProductsForReport") =>
      (await fleets()[read](Id, new QueryBuilder().setOrder("Id desc"))).dataList.map((product) => product.Id);
    await fleets().updateGroup({ ...fleet("Ali'nin Filosu", 3, 4), Id });
    expect(await products("getProducts")).toEqual([4, 3]);
    expect(await products("getProductsForReport")).toEqual([4, 3]);
    expect(await fleets().autoSearch("ali'nin f")).toMatchObject([{ Id, Name: "Ali'nin Filosu" }]);
    expect(await fleets().search("ali'nin f")).toMatchObject([{ ProductGroup: { Id }, ProductGroupId: Id }]);

    await fleets().updateGroup({ ...fleet("Boş"), Id });
    expect((await fleets().getEntity(Id)).data).toMatchObject({ Name: "Boş", ProductGroupToProduct: [] });
    await fleets().deleteGroup(Id);
    expect((await fleets().fetch()).dataList.map((group) => group.Id)).not.toContain(Id);
    expect(back.notices).toEqual([
      ["success", "LCOD_LBL_GROUP_ADDED_SUCCESSFULLY"],
      ["success", "LCOD_LBL_GROUP_UPDATED_SUCCESSFULLY"],
      ["success", "LCOD_LBL_GROUP_UPDATED_SUCCESSFULLY"],
      ["success", "LCOD_LBL_GROUP_DELETED_SUCCESSFULLY"],
    ]);
  });
});
