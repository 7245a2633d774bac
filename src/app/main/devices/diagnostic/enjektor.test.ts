import type { HarnessLoader } from "@angular/cdk/testing";
import { MatButtonHarness } from "@angular/material/button/testing";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";
import { ZepTextFieldHarness } from "~/components/fields/zep-text-field/zep-text-field.harness";
import { Abilities } from "~/models/abilities";
import { openPage } from "~/testing/open-page";
import { press } from "~/testing/press";
import { TestSandbox } from "~/testing/sandbox";

describe("the injector test", () => {
  const back = new TestSandbox();
  const queued = () => back.table("Outbox").all();
  const product = () => back.own("Product").find(({ DeviceId, StatusId }) => DeviceId && StatusId === 1)!;
  let window: HarnessLoader;
  const turn = (...injectors: number[]) => {
    for (const one of injectors) document.querySelectorAll<HTMLElement>("tbody [role=switch]")[one - 1].click();
    return window.getAllHarnesses(MatButtonHarness);
  };

  it.each([
    ["", [1], "LCOD_LBL_THERE_SHOULD_NO_MISSING_AREA"],
    ["12,5", [1], "LCOD_LBL_THERE_SHOULD_NO_MISSING_AREA"],
    ["401", [1], "LCOD_LBL_RPM_MUST_400"],
    ["-401", [1], "LCOD_LBL_RPM_MUST_400"],
    ["400", [], "LCOD_LBL_LEAST_ONE_INJECTOR_CLOSED"],
    ["-400", [2, 5, 6], "LCOD_LBL_ENJEKTOR_TEST_STARTING"],
  ])("with %s rpm and the injectors %j closed ends with %s", async (rpm, injectors, notice) => {
    const before = queued().length;
    window = await openPage("/diagnostic/enjektor", [Abilities.simcardView]);
    await press("LCOD_LBL_START_TEST");
    const { Name } = product();
    await (await window.getHarness(ZepAutoCompleteHarness)).pick(String(Name));
    await (await window.getHarness(ZepTextFieldHarness)).setValue(rpm);
    await turn(...injectors);
    // A third one can't be closed.
    expect(back.notices.length).toBe(injectors.length > 2 ? 1 : 0);
    await press("Seçili Enjektörleri Durdur");
    await vi.waitFor(() => expect(back.notices.at(-1)?.[1]).toBe(notice));
    expect(queued()).toHaveLength(before + (notice.endsWith("STARTING") ? 1 : 0));
    if (notice.endsWith("STARTING")) expect(queued().at(-1)!["Body"]).toMatch(/-400.*2=0.*5=0.*6=1/);
    await press("LCOD_LBL_START_TEST");
  });
});
