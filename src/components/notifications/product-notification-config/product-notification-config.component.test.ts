/*
 * Runs the component against a simulated server and looks at its boxes, its notices and the stored
 * rows. `arrange` lays down what the server replies and has to come before `open`, which creates
 * the component and waits until it has read. After that the tests press boxes through harnesses
 * and save with `store`. They cover which wish wins, what a save writes, how a lock that arrives
 * late stops it, and what shows when reading fails.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { inputBinding, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";
import { MatDialogHarness } from "@angular/material/dialog/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { TriStateCheckboxHarness } from "~/components/fields/tri-state-checkbox/tri-state-checkbox.harness";
import { TokenStorage } from "~/providers/session/token-storage.service";
import { TestSandbox } from "~/testing/sandbox";
import { ProductNotificationConfigComponent } from "./product-notification-config.component";

describe("what a user hears of one product", () => {
  const back = new TestSandbox();
  const productId = signal(1);
  let loader: HarnessLoader;

  /** The user's own wishes for the first type of event, and what is stored for the product, as SMS, e-mail and push. */
  function arrange(own: number[] | undefined, stored?: number[]): void {
    // Turns [0, 1, 2] into a row with SMS 0, e-mail 1 and push 2, all for type 1.
    const row = ([IsSMS, IsEmail, IsPushNotify]: number[]) => ({ EventTypeId: 1, IsSMS, IsEmail, IsPushNotify });
    const reply = (path: string, rows: object[]) =>
      back.sandbox.switches.next({ path, status: 200, body: JSON.stringify({ value: rows }), times: 9 });
    // One type of event means one row, and so exactly three boxes in each test that uses
    // `arrange`.
    reply("/EventType?", [{ Id: 1, Name: "Speeding", CustomOrder: 1 }]);
    // Without wishes the reply is an empty list, not a failure: the user has decided nothing.
    reply("UserNotificationConfig/ByUserId", own ? [row(own)] : []);
    reply(
      "NotificationConfig/ByProductId",
      stored ? [{ Id: 5, ProductId: 1, UserId: 1, Extra: 7, ...row(stored) }] : [],
    );
  }

  async function open(isDialog = false): Promise<void> {
    // The product's id arrives in one of two ways: as the dialog's data, or through the
    // `productId` input on a page.
    TestBed.configureTestingModule({
      imports: [MatIconTestingModule],
      providers: [
        { provide: TokenStorage, useValue: { getUser: async () => ({ Id: 1 }) } },
        ...(isDialog ? [{ provide: MAT_DIALOG_DATA, useValue: 1 }] : []),
      ],
    });
    const fixture = TestBed.createComponent(ProductNotificationConfigComponent, {
      bindings: isDialog ? [] : [inputBinding("productId", productId)],
    });
    await fixture.whenStable();
    // Searches from the document's root, because dialogs open outside the component's own element.
    loader = TestbedHarnessEnvironment.documentRootLoader(fixture);
  }
  const boxes = () => loader.getAllHarnesses(TriStateCheckboxHarness);
  // Gives one word for each box, such as "locked tick" or "none", so that lock and mark are
  // compared together.
  const marks = async () =>
    Promise.all(
      (await boxes()).map(async (box) => ((await box.isDisabled()) ? "locked " : "") + (await box.getMark())),
    );
  const words = () => [...document.querySelectorAll(".word")].map(({ textContent }) => textContent);
  const save = () => loader.getHarness(MatButtonHarness.with({ text: /LCOD_LBL_SAVE/ }));
  async function store(): Promise<void> {
    const button = await save();
    // Counted before the press, so that a notice from an earlier save isn't taken for this one's.
    const told = back.notices.length;
    await button.click();
    // Waits for exactly one more notice and for the button to be on again. Without the second
    // condition the next save could meet a button that is still off.
    await vi.waitFor(async () => expect([back.notices.length, await button.isDisabled()]).toEqual([told + 1, false]));
  }

  it.each([
    // User's own, stored for the product → boxes
    [
      [0, 1, 2],
      [1, 0, 1],
      ["locked none", "locked tick", "tick"],
    ],
    [[2, 2, 2], undefined, ["none", "none", "none"]],
    [undefined, [1, 0, 1], ["tick", "none", "tick"]],
  ])("the user's wish %j goes before the product's %j", async (own, stored, expected) => {
    // In the first case SMS 0 and e-mail 1 are decided by the user and hide the product's 1 and 0.
    // Push is 2, which leaves it to the product, whose 1 shows as an open tick.
    arrange(own, stored);
    await open();
    expect(await marks()).toEqual(expected);
  });

  it("stores what was chosen, keeps what locked boxes hide, and can do so again", async () => {
    arrange([0, 1, 2], [1, 0, 0]);
    await open(true);
    // SMS is locked by the wish 0 and push is open by the wish 2. The skipped e-mail box is
    // locked, too.
    const [locked, , push] = await boxes();
    await locked.click();
    await push.click();
    expect(words()).toEqual(["LCOD_LBL_NOTHING", "LCOD_LBL_ALL", "LCOD_LBL_ALL"]);

    // Refuses the first save. The choice has to outlast it, so that the second save can send it
    // again.
    back.sandbox.switches.next({ method: "POST", path: "AddNotificationConfig", status: 500, body: '"Busy"' });
    await store();
    expect(await push.getMark()).toBe("tick");
    await store();
    expect(back.notices).toEqual([
      ["error", "[Busy-500] LCOD_LBL_ERROR_UPDATING_NOTIFICATION_CONFIG"],
      ["success", "LCOD_LBL_NOTIFICATION_CONFIG_UPDATED_SUCCESS"],
    ]);
    const rows = back.table("ProductNotify", "event").where(["ProductId", "UserId"], [1, 1]);
    // SMS 1 and e-mail 0 are the product's own values, though the locked boxes showed 0 and 1.
    // Push went from 0 to 1 by the press.
    expect(rows.find((row) => row["EventTypeId"] === 1)).toMatchObject({ IsSMS: 1, IsEmail: 0, IsPushNotify: 1 });
  });

  it("stores nothing that the user has decided for all products meanwhile", async () => {
    const wish = (IsSMS: number) => {
      const table = back.table("UserNotify", "event");
      table.update(table.where(["UserId", "EventTypeId"], [1, 1])[0], { IsSMS, IsEmail: 2 });
    };
    // The spread makes a copy, so `before` keeps its values when the table's row changes.
    const stored = () => ({ ...back.table("ProductNotify", "event").where(["ProductId", "UserId"], [1, 1])[0] });
    wish(2);
    await open();
    const [sms, email] = await boxes();
    const before = stored();
    await sms.click();
    await email.click();
    // Changes the wish after the boxes were pressed, so the save finds SMS locked when it reads
    // again.
    wish(0);
    await store();
    // The whole save stops, e-mail included, and the SMS box falls back to the user's wish.
    expect([stored(), (await marks())[0]]).toEqual([before, "locked none"]);
    expect(back.notices[0]).toEqual(["error", expect.stringContaining("LCOD_LBL_NOTIFY_WARNING")]);
    await store();
    // The e-mail choice has survived the stop and is stored now: 0 becomes 1, or 1 becomes 0. SMS
    // stays as it was.
    expect(stored()).toEqual({ ...before, IsEmail: 1 - Number(before["IsEmail"]) });
  });

  it("says why a box is locked, each time it is pressed", async () => {
    arrange([0, 0, 1]);
    await open();
    // All three wishes are 0 or 1, so no box is open and there is nothing to save.
    expect(await (await save()).isDisabled()).toBe(true);
    for (let time = 0; time < 2; time++) {
      await (await boxes())[0].click();
      const dialog = await vi.waitFor(() => loader.getHarness(MatDialogHarness));
      expect(await dialog.getText()).toContain("LCOD_LBL_NOTIFY_WARNING");
      await (await loader.getHarness(MatButtonHarness.with({ ancestor: "app-warning-dialog" }))).click();
      // The old dialog has to be gone, else the next round could find it instead of a new one.
      await vi.waitFor(async () => expect(await loader.getAllHarnesses(MatDialogHarness)).toHaveLength(0));
    }
  });

  it.each(["/EventType?", "UserNotificationConfig/ByUserId", "NotificationConfig/ByProductId"])(
    "shows nothing to save when %s can't be read",
    async (path) => {
      // Any one of the three reads is enough to fail the whole, since rows without the wishes
      // would show wrong locks.
      back.sandbox.switches.next({ path, status: 500 });
      await open();
      expect(document.querySelector("zep-failure")!.textContent).toContain("Ayarlar okunamadı");
      expect(await boxes()).toEqual([]);
      await (await loader.getHarness(MatButtonHarness.with({ text: /Yeniden Dene/ }))).click();
      expect((await boxes()).length).toBeGreaterThan(0);
    },
  );
});
