import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { provideRouter } from "@angular/router";
import { RouterTestingHarness } from "@angular/router/testing";

import { ZepAutoCompleteHarness } from "~/components/fields/zep-auto-complete/zep-auto-complete.harness";
import { ZepDetailPageHarness } from "~/components/frames/zep-detail-page/zep-detail-page.harness";
import { Abilities } from "~/models/abilities";
import { Configure } from "~/models/configure";
import { TestSandbox } from "~/testing/sandbox";
import { DeviceDetailPage } from "./device-detail.page";

describe("the SIM card of a telematics unit", () => {
  const back = new TestSandbox();
  const devices = () => back.table("Device");
  const cardOf = (id: unknown) => devices().find(id as number)!["SimcardId"];

  async function edit() {
    Configure.setAbilities([String(Abilities.deviceEdit)]);
    TestBed.configureTestingModule({
      imports: [MatIconTestingModule],
      providers: [provideRouter([{ path: "devices/:id", component: DeviceDetailPage }])],
    });
    const [{ Id: id }] = devices()
      .all()
      .filter(({ SimcardId }) => SimcardId);
    const { fixture } = await RouterTestingHarness.create(`/devices/${String(id)}`);
    const loader = TestbedHarnessEnvironment.loader(fixture);
    const page = await loader.getHarness(ZepDetailPageHarness);
    await page.press("LCOD_LBL_EDIT");
    return { id, page, card: await loader.getHarness(ZepAutoCompleteHarness) };
  }

  it("stays in the unit when the user leaves it alone", async () => {
    const { id, page } = await edit();
    const card = cardOf(id);
    await (await page.getField("LCOD_LBL_SERIAL_CODE")).setValue(" 900 ");
    await page.press("LCOD_LBL_SAVE");
    expect([devices().find(id)!["SerialCode"], cardOf(id)]).toEqual(["900", card]);
  });

  it("can't be replaced by a text that was typed and not picked, but by a free card", async () => {
    const { id, page, card } = await edit();
    await card.type("+9");
    expect(await page.isDisabled("LCOD_LBL_SAVE")).toBe(true);
    const [free] = await card.getOptions();
    await card.pick(free);
    await page.press("LCOD_LBL_SAVE");
    expect(back.table("Simcard").find(cardOf(id))!["TelNo"]).toBe(free);
  });

  it("leaves the unit when the user empties the field", async () => {
    const { id, page, card } = await edit();
    await card.type("");
    await page.press("LCOD_LBL_SAVE");
    expect([cardOf(id), await card.getValue()]).toEqual([null, ""]);
  });
});
