/*
 * Drives the geofence pages through their harnesses against a sandbox back end. A switch set on
 * the sandbox changes the answer to a coming request that matches its path, with a status, a body
 * or a delay, and the requests after it are answered as usual. The order therefore matters: a
 * switch has to be set before the step that sends its request. What was stored is checked in the
 * sandbox's tables, and what the user was told in its notices.
 */
import type { HarnessLoader } from "@angular/cdk/testing";

import { ZepFormDialogHarness } from "~/components/fields/zep-form-dialog/zep-form-dialog.harness";
import { ZepProductChipsAutocompleteHarness } from "~/components/fields/zep-product-chips-autocomplete/zep-product-chips-autocomplete.harness";
import { ZepStatusFieldHarness } from "~/components/fields/zep-status-field/zep-status-field.harness";
import { ZepTextFieldHarness } from "~/components/fields/zep-text-field/zep-text-field.harness";
import { ZepListPageHarness } from "~/components/frames/zep-list-page/zep-list-page.harness";
import { ZepSideListHarness } from "~/components/frames/zep-side-list.harness";
import { Abilities } from "~/models/abilities";
import { Response } from "~/models/response";
import type { GeofenceBreach } from "~/models/system/records";
import { GeofenceBreachService } from "~/providers/entities/geofence-breach.service";
import { finder } from "~/testing/finder";
import { openPage } from "~/testing/open-page";
import { press } from "~/testing/press";
import { TestSandbox } from "~/testing/sandbox";

describe("geofences", () => {
  const back = new TestSandbox({ vehicles: 300 });
  let window: HarnessLoader;
  // Takes a function because window is assigned inside each test, after this line has run.
  const find = finder(() => window);
  const names = async () => (await find(ZepSideListHarness)).getNames();
  // Tried again until it works, since the side list may not have been read yet.
  const choose = (name: string) => vi.waitFor(async () => (await find(ZepSideListHarness)).choose(name));
  const rows = () => document.querySelectorAll("tr.row").length;

  it("are changed in a dialog that keeps all entries until they are stored", async () => {
    window = await openPage("/geofences", [Abilities.geofenceView, Abilities.geofenceEdit]);
    await choose("Marmara Bölgesi");
    await vi.waitFor(() => expect(rows()).toBe(10));
    await press("LCOD_LBL_EDIT");
    const dialog = await find(ZepFormDialogHarness);
    const name = await window.getHarness(ZepTextFieldHarness.with({ label: "LCOD_LBL_GEOFENCE_NAME" }));
    const products = await window.getHarness(ZepProductChipsAutocompleteHarness);
    // Two spaces aren't empty but are after trimming, so the first save ends at the form's own
    // check.
    await name.setValue("  ");
    await dialog.press("LCOD_LBL_SAVE");
    // A leading space, an ampersand and markup have to come through as typed. The lookup in the
    // table below uses the very same text.
    await name.setValue(" Kuzey & <b>Güney</b>");
    await products.removeChip(0);
    await (await window.getHarness(ZepStatusFieldHarness)).toggle();
    // Refuses the next save, so that the form can be checked after a failure. The body is JSON,
    // hence the quotes inside the quotes.
    back.sandbox.switches.next({ method: "PATCH", path: "GeofenceDefinitions", status: 409, body: '"Busy"' });
    await dialog.press("LCOD_LBL_SAVE");
    // One chip was removed, so 39 of 40 are left, and the refused save has brought back neither
    // the chip nor the old name.
    expect([await name.getValue(), (await products.getChips()).length]).toEqual([" Kuzey & <b>Güney</b>", 39]);
    await dialog.press("LCOD_LBL_SAVE");
    // The toggled status makes the geofence passive, so it leaves the list of the active ones.
    await vi.waitFor(async () => expect(await names()).not.toContain("Marmara Bölgesi"));
    expect(back.notices).toEqual([
      ["error", "All Fields Are Required!"],
      ["error", "[Busy-409] LCOD_LBL_ERROR_UPDATING_GEOFENCE"],
      ["success", "LCOD_LBL_GEOFENCE_UPDATE_SUCCESSFULLY"],
    ]);
    const [stored] = back.table("GeofenceDefinition").where("Name", " Kuzey & <b>Güney</b>");
    const links = back.table("GeofenceDefinitionToProduct").where("GeofenceDefinitionId", stored["Id"]);
    const corners = back.table("GeofenceCoordinate").where("GeofenceDefinationId", stored["Id"]);
    // Status 2 is passive, and 39 links match the chips. The ten corners show that saving the
    // dialog leaves the outline alone.
    expect([stored["StatusId"], links.length, corners.length]).toEqual([2, 39, 10]);

    // The passive ones never stand among the active ones.
    back.sandbox.switches.next({ path: "GeofenceDefinitions", delay: 300 });
    // The delay set above holds back the passive list, which leaves time to see that the active
    // entries and their rows go at once.
    await press("", "mat-slide-toggle button");
    await vi.waitFor(() => expect(document.querySelectorAll("zep-side-list li, tr.row")).toHaveLength(0));
    // The first entry is the geofence made passive above, matched without its name.
    await vi.waitFor(async () => expect(await names()).toEqual([expect.anything(), "Kırşehir Deposu & Çevresi"]));
  });

  it("show only their own breaches, whatever is on its way", async () => {
    window = await openPage("/geofence-breach", [Abilities.geofenceView]);
    await choose("Seyitömer Ocağı Sınırı");
    await vi.waitFor(() => expect(rows()).toBeGreaterThan(2));
    const list = await find(ZepListPageHarness);
    await list.search("ex");
    const late = Promise.withResolvers<Response<GeofenceBreach>>();
    // Only the next call gets the promise that is held back, which is the one for Soma. Later
    // choices reach the real method.
    vi.spyOn(GeofenceBreachService.prototype, "getGeofenceBreachIdByGeofenceId").mockReturnValueOnce(late.promise);
    // The rows of the geofence chosen before have to go although no answer has come.
    await choose("Soma Dekapaj Sahası Sınırı");
    await vi.waitFor(() => expect(rows()).toBe(0));
    back.sandbox.switches.next({ path: "ByGeofenceId", status: 500 });
    await choose("Kırşehir Deposu & Çevresi");
    await vi.waitFor(async () => expect(await list.getFailure()).toBeTruthy());
    // The answer for Soma arrives when Kırşehir is already chosen and has failed. It must not fill
    // the table.
    late.resolve(new Response([{ Id: 1 }], 200));
    // Gives the page a frame to draw the late answer, without which the next check could pass too
    // early.
    await new Promise(requestAnimationFrame);
    expect(rows()).toBe(0);
    // The switch with status 500 is used up, so this read succeeds and finds no breaches.
    await list.retry();
    await vi.waitFor(() => expect(document.querySelector("zep-nothing-found")).toBeTruthy());
  });

  it("tell the place of a breach, or that it can't be had", async () => {
    window = await openPage("/geofence-breach", [Abilities.geofenceView]);
    await choose("Seyitömer Ocağı Sınırı");
    await vi.waitFor(() => expect(rows()).toBeGreaterThan(2));
    const address = () => press("LCOD_LBL_ADDRESS", "tr.row:nth-child(3) button");
    const isBusy = () => !!document.querySelector("tr.row:nth-child(3) [aria-busy=true]");
    // The index gives the number of notices: one after the 500, two after the 200 whose body is
    // null.
    for (const [count, status] of [500, 200].entries()) {
      back.sandbox.switches.next({ path: "GetGpsHistoryForAddress", status, body: "null" });
      await address();
      // Waits for the button to be idle as well, so the next press doesn't meet a request that is
      // still running.
      await vi.waitFor(() => expect([isBusy(), back.notices.length]).toEqual([false, count + 1]));
    }
    expect(back.notices[1]).toEqual(["info", "LCOD_LBL_NO_LOC_FOUND"]);
    // No switch is set for this third press, so the sandbox answers by itself and the address
    // dialog opens.
    await address();
    await vi.waitFor(() => expect(document.querySelector("app-zep-address-dialog")).toBeTruthy());
  });

  it("say when the route of a breach can't be read, or when there is none", async () => {
    // Set before the page opens, because the route is read as soon as it does.
    back.sandbox.switches.next({ path: "GetByGeofenceBreachId", status: 500 });
    window = await openPage("/geofence-breach/map/7", [Abilities.geofenceView]);
    // The button belongs to the failure notice, so finding it shows that the error was displayed.
    // The second read succeeds and has nothing to draw.
    await press("Yeniden Dene");
    await vi.waitFor(() => expect(document.querySelector("app-zep-no-data-found")).toBeTruthy());
  });
});
