/*
 * Drives the notification list through the real page: it presses the bell, the rows and the
 * buttons by selector, then checks the rows, the notices and the text handed to the browser. The
 * sandbox answers the requests, and the tests change its events or make a request fail before they
 * open the list.
 */
import { type ComponentFixture, TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { provideRouter } from "@angular/router";

import type { User } from "~/models/system/records";
import { TokenStorage } from "~/providers/session/token-storage.service";
import { TestSandbox } from "~/testing/sandbox";
import { LatestNotificationsComponent } from "./latest-notifications.component";

describe("LatestNotificationsComponent", () => {
  const back = new TestSandbox();
  let fixture: ComponentFixture<LatestNotificationsComponent>;
  // The first child is the text before `<time>`, so a row is compared without its date. The search
  // covers the whole document because the overlay stands outside the component's element.
  const rows = () => [...document.querySelectorAll("li p")].map((row) => row.firstChild!.textContent!.trim());

  beforeEach(async () => {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule], providers: [provideRouter([])] });
    // Must come before the component is created: as long as there is no user Id, the list isn't
    // read.
    await TestBed.inject(TokenStorage).updateUserInStorage({ Id: 1 } as User);
    fixture = TestBed.createComponent(LatestNotificationsComponent);
    await fixture.whenStable();
  });

  async function press(selector: string): Promise<void> {
    document.querySelector<HTMLElement>(selector)!.click();
    await fixture.whenStable();
  }

  it.each([
    ["took", true, ["success", "LCOD_LBL_COPIED"]],
    ["refused", false, ["error", "Tarayıcı kopyalamaya izin vermedi."]],
  ])("says that the browser %s a text that was copied, and stays open", async (_what, isTaken, notice) => {
    let copied = "";
    // The CDK copies by way of a temporary textarea, which is gone after the command, so its text
    // has to be picked up during the call.
    document.execCommand = () => {
      copied = document.querySelector("textarea")!.value;
      return isTaken;
    };
    fixture.componentRef.setInput("canCopy", true);
    await press("[aria-haspopup]");
    await press("li button");
    expect(copied).toBe(rows()[0]);
    expect(back.notices).toEqual([notice]);
    expect(rows()).toHaveLength(5);
  });

  it("reads the list again whenever it opens, offers another try when that fails, and takes markup for text", async () => {
    await press("[aria-haspopup]");
    // Without `canCopy` a click on a row closes the list, hence no rows afterwards.
    await press("li");
    expect(rows()).toEqual([]);

    const events = back.table("EventList", "event");
    for (const event of events.all()) events.update(event, { DataObject: `{Plate: '<img src="x">'}` });
    back.sandbox.switches.next({ path: "/EventList", status: 500 });
    await press("[aria-haspopup]");
    expect(document.querySelector("zep-failure")!.textContent).toContain("Liste okunamadı");
    await press("zep-failure button");
    expect(rows()[0]).toContain(`<img src="x">`);
  });
});
