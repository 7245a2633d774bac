/*
 * Mounts the detail bar on rows fetched through GpsListService, so what it shows comes from the
 * same service that the program uses. `open` sets up the component, records what four of its
 * outputs emit, and hands back helpers that set inputs, search and read the rows. The case below
 * calls it, switches to the parameter tab and prints the text found there.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { MatSnackBarHarness } from "@angular/material/snack-bar/testing";
import { MatTabGroupHarness } from "@angular/material/tabs/testing";

import { ZepTextFieldHarness } from "~/components/zep-text-field/zep-text-field.harness";
import { Abilities } from "~/models/abilities";
import { Configure } from "~/models/configure";
import { QueryBuilder } from "~/models/query-builder";
import { GpsListService } from "~/providers/gps-list-service/gps-list.service";
import { TestSandbox } from "~/testing/sandbox";
import { MapDetailBarComponent } from "./map-detail-bar.component";

describe("the detail bar of a map", () => {
  const back = new TestSandbox();
  beforeEach(() => Configure.setAbilities([String(Abilities.faultListView)]));

  async function open(inputs: Record<string, unknown> = {}) {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    const query = new QueryBuilder().setExpand("Product").setTop(5).setSkip(0);
    const { dataList: rows } = await TestBed.inject(GpsListService).setQueryBuilder(query).fetch();
    const fixture = TestBed.createComponent(MapDetailBarComponent);
    const bar = fixture.componentInstance;
    // One list for four outputs keeps the order between them. Tab indexes get a prefix, so index 1
    // arrives as "tab 1" and can't be taken for a product id.
    const sent: unknown[] = [];
    bar.productQueryBuilderChange.subscribe((asked) => sent.push(asked.getFilter()));
    bar.selectedTabIndexChange.subscribe((index) => sent.push(`tab ${index}`));
    bar.productTrackChange.subscribe((id) => sent.push(id));
    bar.goToProductChange.subscribe((id) => sent.push(id));
    const set = (values: Record<string, unknown>) => {
      for (const [name, value] of Object.entries(values)) fixture.componentRef.setInput(name, value);
    };
    // Comes after the subscriptions, so emissions of the first rendering are recorded too.
    // `inputs` is spread last and may replace the fetched rows.
    set({ productGpsList: rows, ...inputs });
    const loader = TestbedHarnessEnvironment.loader(fixture);
    const tabs = await loader.getHarness(MatTabGroupHarness);
    const search = async (text: string) => {
      const field = await loader.getHarness(ZepTextFieldHarness);
      await field.setValue(text);
      // This event doesn't bubble: a listener has to sit on the element itself, or capture, to
      // hear it.
      fixture.nativeElement.querySelector("zep-text-field").dispatchEvent(new KeyboardEvent("keydown", { key: "Enter" }));
    };
    const getText = async () => {
      await fixture.whenStable();
      return (fixture.nativeElement as HTMLElement).querySelector(".rows")!.textContent;
    };
    return { bar, rows, sent, set, tabs, search, getText, root: TestbedHarnessEnvironment.documentRootLoader(fixture) };
  }

  it("x", async () => {
    const { tabs, getText } = await open();
    await tabs.selectTab({ label: "LCOD_LBL_PARAMETER_DETAIL" });
    console.log(await getText());
  });
});
