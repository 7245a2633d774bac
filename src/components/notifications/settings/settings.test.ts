/*
 * Drives both notification dialogs through their components as a user would, by boxes and buttons,
 * and compares the result with the rows in the sandbox's tables. The helpers all look through the
 * loader that open sets, so it has to be awaited before them. Single requests are made to fail and
 * saves are repeated, to see that choices survive and that rows changed elsewhere stay as they
 * are.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import type { Type } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MAT_DIALOG_DATA, MatDialogRef } from "@angular/material/dialog";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { TriStateCheckboxHarness } from "~/components/fields/tri-state-checkbox/tri-state-checkbox.harness";
import { ProductGroupNotificationConfigComponent } from "~/components/notifications/product-group-notification-config/product-group-notification-config.component";
import { UserNotificaitonConfigComponent } from "~/components/notifications/user-notification-config/user-notification-config.component";
import { TokenStorage } from "~/providers/session/token-storage.service";
import { TestSandbox } from "~/testing/sandbox";

describe("notification settings", () => {
  const back = new TestSandbox();
  const settings = (type: string) => back.table(type, "event");
  let loader: HarnessLoader;

  const ref = { disableClose: false };

  async function open(dialog: Type<unknown>, data: object): Promise<void> {
    // This has to come before createComponent, because a TestBed that has created something can't
    // be configured any more.
    TestBed.configureTestingModule({
      imports: [MatIconTestingModule],
      providers: [
        { provide: TokenStorage, useValue: { getUser: async () => ({ Id: 1 }) } },
        { provide: MAT_DIALOG_DATA, useValue: data },
        { provide: MatDialogRef, useValue: ref },
      ],
    });
    const fixture = TestBed.createComponent(dialog);
    await fixture.whenStable();
    loader = TestbedHarnessEnvironment.loader(fixture);
  }
  const boxes = () => loader.getAllHarnesses(TriStateCheckboxHarness);
  // A set folds equal marks together, so a single entry means that all boxes agree.
  const marks = async () => new Set(await Promise.all((await boxes()).map((box) => box.getMark())));
  const button = (text: RegExp) => loader.getHarness(MatButtonHarness.with({ text }));
  async function save(): Promise<void> {
    const press = await button(/LCOD_LBL_SAVE/);
    // Counted before the press, so that the wait ends with exactly one more notice, of success or
    // of failure. The button must be enabled again too, or the next press could fall into a save
    // that still runs.
    const told = back.notices.length;
    await press.click();
    await vi.waitFor(async () => expect([back.notices.length, await press.isDisabled()]).toEqual([told + 1, false]));
  }

  it("of a user step from all products to none to selected ones, alone or together", async () => {
    await open(UserNotificaitonConfigComponent, { userId: 1 });
    const [first] = await boxes();
    const begun = await first.getMark();
    for (let press = 0; press < 3; press++) await first.click();
    expect(await first.getMark()).toBe(begun);
    const toggle = await button(/_ALL$/);
    // The first entry holds the number of different marks, the later ones the marks themselves.
    // The rows start out mixed with 3 of them; the presses then turn all boxes to tick, to none
    // and to dash, and each label names what the next press will do.
    const seen = [[await toggle.getText(), [...(await marks())].length]];
    for (let press = 0; press < 3; press++) {
      await toggle.click();
      seen.push([await toggle.getText(), ...(await marks())] as never);
    }
    expect(seen).toEqual([
      ["LCOD_LBL_SELECT_ALL", 3],
      ["LCOD_LBL_CLOSE_ALL", "tick"],
      ["LCOD_LBL_DEFAULT_ALL", "none"],
      ["LCOD_LBL_SELECT_ALL", "dash"],
    ]);
    // One request alone fails: the first save tells of an error and keeps the dashes, and the
    // second stores the same choices.
    back.sandbox.switches.next({ method: "POST", path: "UserNotificationConfig", status: 500 });
    await save();
    // What isn't stored can't be lost by a press beside the dialog.
    expect([await marks(), ref.disableClose]).toEqual([new Set(["dash"]), true]);
    await save();
    expect(ref.disableClose).toBe(false);
    expect(back.notices.map(([kind]) => kind)).toEqual(["error", "success"]);
    const stored = settings("UserNotify").where("UserId", 1);
    expect(new Set(stored.flatMap((row) => [row["IsSMS"], row["IsEmail"], row["IsPushNotify"]]))).toEqual(new Set([2]));
  });

  it("of a fleet are the user's own among those of many others, who keep theirs", async () => {
    const others = () =>
      JSON.stringify(
        settings("ProductGroupNotify")
          .all()
          .filter(({ UserId }) => UserId !== 1),
      );
    // Kept as text, so that a change to another user's row shows in its values, in the order or in
    // the number of rows.
    const before = others();
    await open(ProductGroupNotificationConfigComponent, { obj: "1", type: "ProductGroup" });
    // The boxes run through the channels row by row, so index 1 is email in the first row, the one
    // of event type 1 that is looked up below.
    const email = (await boxes())[1];
    expect(await email.getMark()).toBe("tick");
    await email.click();
    // One row is refused, and all others are stored.
    back.sandbox.switches.next({ method: "PATCH", status: 500 });
    await save();
    expect(await email.getMark()).toBe("none");
    expect(back.notices.filter(([kind]) => kind === "error")).toHaveLength(1);
    await save();
    const own = () => settings("ProductGroupNotify").where(["ProductGroupId", "UserId"], [1, 1]);
    expect(own().find(({ EventTypeId }) => EventTypeId === 1)).toMatchObject({ IsEmail: 0, IsPushNotify: 1 });
    expect(own()).toHaveLength(settings("EventType").all().length);
    expect(others()).toBe(before);
  });

  it("change for the boxes alone that were pressed, whatever was stored meanwhile or got lost on its way", async () => {
    const stored = () => settings("UserNotify").where("UserId", 1);
    const store = (place: number, changes: Record<string, number>) =>
      settings("UserNotify").update(stored()[place], changes);
    const channels = (place: number) => ["IsSMS", "IsEmail", "IsPushNotify"].map((field) => stored()[place][field]);
    store(0, { IsSMS: 0, IsEmail: 0, IsPushNotify: 0 });
    await open(UserNotificaitonConfigComponent, { userId: 1 });
    const [sms, email] = await boxes();
    await sms.click();
    // While the dialog is open, push in row 0 and all channels in row 1 become 2 in the table.
    // Only the pressed SMS box, gone from 0 to 1, may be written, which leaves 1, 0, 2 and 2, 2,
    // 2.
    store(0, { IsPushNotify: 2 });
    store(1, { IsSMS: 2, IsEmail: 2, IsPushNotify: 2 });
    await save();
    expect([channels(0), channels(1)]).toEqual([[1, 0, 2], [2, 2, 2]]); // prettier-ignore

    back.sandbox.switches.next({ method: "POST", path: "UserNotificationConfig", lost: true });
    // This press takes email from 0 to 1, and the two after the save complete its cycle of three,
    // back to 0. The table must end with that 0, though it equals the value first read, while SMS
    // keeps the 0 stored meanwhile and push its 2.
    await email.click();
    await save();
    // Back to what stood there before.
    for (let press = 0; press < 2; press++) await email.click();
    store(0, { IsSMS: 0 });
    await save();
    expect([channels(0), ref.disableClose]).toEqual([[0, 0, 2], false]);
  });

  it.each([
    [UserNotificaitonConfigComponent, "UserNotificationConfig", { userId: 1 }],
    [ProductGroupNotificationConfigComponent, "ProductGroupNotificationConfig", { obj: 1, type: "ProductGroup" }],
  ])("of %o show nothing to save when they can't be read", async (dialog, path, data) => {
    // The fault has to be set before the dialog opens and reads its rows. It holds for one
    // request, so the retry finds boxes.
    back.sandbox.switches.next({ path, status: 500 });
    await open(dialog, data);
    const saves = await loader.getAllHarnesses(MatButtonHarness.with({ text: /LCOD_LBL_SAVE/ }));
    expect([await boxes(), saves]).toEqual([[], []]);
    await (await button(/Yeniden Dene/)).click();
    expect((await boxes()).length).toBeGreaterThan(0);
  });
});
