import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import { TestSandbox } from "~/testing/sandbox";
import { IconService } from "./icon.service";
import { ProductBrandService } from "./product-brand.service";
import { ProductModelService } from "./product-model.service";

describe("IconService", () => {
  const back = new TestSandbox();
  const icons = () => TestBed.inject(IconService).setQueryBuilder(new QueryBuilder());

  it("keeps icons", async () => {
    const added = await icons().addIcon({ Name: "Kule", ImagePath: "tower", IsParameterIcon: false });
    await icons().updateIcon({ ...added, ImagePath: "crane" });
    expect(await icons().getIcon(added.Id)).toMatchObject({ Name: "Kule", ImagePath: "crane" });
    expect((await icons().getIcons()).map(({ Name }) => Name)).toContain("Kule");
    expect(back.notices).toEqual([
      ["success", "LCOD_LBL_ICON_ADDED_SUCCESS"],
      ["success", "LCOD_LBL_ICON_UPDATED_SUCCESS"],
    ]);
  });

  it.each([() => icons().getIcons(), () => icons().getIcon(1)])("tells when icons are missing", async (read) => {
    back.sandbox.switches.next({ status: 500, body: "Out of order" });
    await expect(read()).rejects.toMatchObject({ status: 500 });
    expect(back.notices).toEqual([["error", "[Out of order-500] LCOD_LBL_ERROR_GETTING_ICON"]]);
  });

  it("finds brands and their models", async () => {
    const brands = TestBed.inject(ProductBrandService);
    const [brand] = (await brands.getProductBrands()).dataList;
    expect(await brands.productBrandSearch(brand.Name.toUpperCase())).toEqual([brand]);
    const models = await TestBed.inject(ProductModelService).getModelsByBrandId(brand.Id);
    expect(new Set(models.dataList.map(({ ProductBrandId }) => ProductBrandId))).toEqual(new Set([brand.Id]));
  });
});
