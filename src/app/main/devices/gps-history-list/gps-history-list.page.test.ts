import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";
import { ZepListPageHarness } from "~/components/frames/zep-list-page/zep-list-page.harness";
import { ProductService } from "~/providers/entities/product.service";
import { TestSandbox } from "~/testing/sandbox";
import { GpsHistoryListPage } from "./gps-history-list.page";

describe("the position records", () => {
  const back = new TestSandbox({ vehicles: 120 });

  it("of one product can be had, also where there are more products than the field offers at once", async () => {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    const loader = TestbedHarnessEnvironment.documentRootLoader(TestBed.createComponent(GpsHistoryListPage));
    const page = await loader.getHarness(ZepListPageHarness);
    const [table, paginator] = [await page.getTable(), await page.getPaginator()];
    await paginator.goOn();
    expect(await paginator.getRange()).toMatch(/^26 – 50 /);

    const product = (await TestBed.inject(ProductService).searchForGpsHistoryList()).at(-1)!;
    const device = back.table("Device").find(back.table("Product").find(product.Id)!["DeviceId"])!;
    const field = await vi.waitFor(() => loader.getHarness(ZepAutoCompleteHarness));
    await field.type(product.Name.slice(1).toLowerCase());
    const offered = await field.getOptions();
    expect([offered[0], offered.length]).toEqual([product.Name, 100]);
    await field.pick(offered[0]);
    await page.applyFilter();
    expect(new Set(await table.getColumn(2))).toEqual(new Set([device["SerialCode"]]));
    expect(await paginator.getRange()).toMatch(/^1 – 25 /);
  });
});
