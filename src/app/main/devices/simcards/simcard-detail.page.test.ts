/*
 * Drives the SIM card page through a real route and its harnesses, then compares what was saved in
 * the sandbox's table. One case adds a card, with a refused number first; the other saves an old
 * card unchanged to see how its number is rewritten.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { provideRouter } from "@angular/router";
import { RouterTestingHarness } from "@angular/router/testing";

import { ZepPhonePickerHarness } from "~/components/fields/zep-phone-picker/zep-phone-picker.harness";
import { ZepDetailPageHarness } from "~/components/frames/zep-detail-page/zep-detail-page.harness";
import { Abilities } from "~/models/abilities";
import { Configure } from "~/models/configure";
import { TestSandbox } from "~/testing/sandbox";
import { SimcardDetailPage } from "./simcard-detail.page";

describe("the page of a SIM card", () => {
  const back = new TestSandbox({ vehicles: 1 });
  const cards = () => back.table("Simcard");

  async function open(id: string) {
    // The abilities are set before the page is created, so that they are in place when it decides
    // on its buttons.
    Configure.setAbilities([Abilities.simcardAdd, Abilities.simcardEdit].map(String));
    TestBed.configureTestingModule({
      imports: [MatIconTestingModule],
      providers: [provideRouter([{ path: "simcards/:id", component: SimcardDetailPage }])],
    });
    const { fixture } = await RouterTestingHarness.create(`/simcards/${id}`);
    const loader = TestbedHarnessEnvironment.loader(fixture);
    return {
      page: await loader.getHarness(ZepDetailPageHarness),
      phone: await loader.getHarness(ZepPhonePickerHarness),
    };
  }

  it("adds a card by its phone number, which must be long enough", async () => {
    const { page, phone } = await open("new");
    expect(await page.isDisabled("LCOD_LBL_ADD")).toBe(true);
    // Three digits are enough to satisfy the required rule, so it is the check of the phone number
    // that answers with a notice when the button is pressed.
    await phone.setValue("532");
    await page.press("LCOD_LBL_ADD");
    expect(back.notices).toEqual([["error", "LCOD_INVALID_PHONE_MESSAGE"]]);
    await phone.setValue("532 118 44 20");
    await page.press("LCOD_LBL_ADD");
    // The stored number has the country code and no blanks. The untouched IMSI of a new card is
    // saved as an empty string, not as null.
    expect(cards().where("TelNo", "+905321184420")).toMatchObject([{ Imsi: "" }]);
  });

  it("sends a number of older times without its brackets, hyphen and first blank", async () => {
    // Step by step, "(0532) 118-44 20" loses its brackets, its hyphen and the first blank, which
    // leaves "053211844 20" with the second blank still in it. The null IMSI must come through as
    // null.
    const { Id } = back.sandbox.db.create("system", "Simcard", { TelNo: "(0532) 118-44 20", Imsi: null });
    const { page } = await open(String(Id));
    await page.press("LCOD_LBL_EDIT");
    await page.press("LCOD_LBL_SAVE");
    expect(cards().find(Id)).toMatchObject({ TelNo: "053211844 20", Imsi: null });
  });
});
