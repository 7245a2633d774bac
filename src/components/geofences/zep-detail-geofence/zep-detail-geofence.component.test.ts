/*
 * Opens the dialog for a drawn area over an empty page and works it through harnesses, against a
 * sandbox that stands in for the back end. `open` sets the user's rights, opens the dialog and
 * fills `loader`, which the other helpers search, so it has to run first in each test. The tests
 * cover closing with Escape, a save that fails and is tried again, and the view of a user without
 * the right to add.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MatDialog, MatDialogState } from "@angular/material/dialog";
import { MatDialogHarness } from "@angular/material/dialog/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { MatRadioButtonHarness } from "@angular/material/radio/testing";

import { ZepProductChipsAutocompleteHarness } from "~/components/fields/zep-product-chips-autocomplete/zep-product-chips-autocomplete.harness";
import { ZepTextFieldHarness } from "~/components/fields/zep-text-field/zep-text-field.harness";
import { Abilities } from "~/models/abilities";
import { Configure } from "~/models/configure";
import { TestSandbox } from "~/testing/sandbox";
import { ZEPDetailGeofence } from "./zep-detail-geofence.component";

@Component({ template: "" })
class Page {}

describe("the dialog for a new geofence", () => {
  const back = new TestSandbox({ vehicles: 3 });
  const corner = (Latitude: number, Longitude: number) => ({
    Id: 0,
    Latitude,
    Longitude,
    GeofenceDefinition: null,
    GeofenceDefinationId: 0,
  });
  // The latitudes 41, 40, 42 are in no sorted order, so the check on the stored corners would
  // notice if their order changed.
  const polygon = [corner(41, 29), corner(40, 30), corner(42, 28)];
  const fences = () => back.table("GeofenceDefinition").all();
  let loader: HarnessLoader;

  function open(...abilities: Abilities[]) {
    // Rights come before the dialog, which reads them once while it is constructed.
    Configure.setAbilities(abilities.map(String));
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    // Dialogs are attached to the body, outside the page's own element, so the search starts at
    // the root of the document.
    loader = TestbedHarnessEnvironment.documentRootLoader(TestBed.createComponent(Page));
    return TestBed.inject(MatDialog).open(ZEPDetailGeofence, {
      data: { polygon, area: 12.346 },
      delayFocusTrap: false,
    });
  }
  const save = () => loader.getHarness(MatButtonHarness.with({ text: /LCOD_LBL_SAVE/ }));
  const field = (label: string) => loader.getHarness(ZepTextFieldHarness.with({ label }));
  const count = async () => (await loader.getAllHarnesses(MatDialogHarness)).length;
  /** It fades out. */
  const closed = () => vi.waitFor(async () => expect(await count()).toBe(0));

  it.each([
    [Abilities.geofenceAdd, true],
    [Abilities.mapView, false],
  ])("outlives Escape where the border can become a geofence: with right %d %s", async (ability, isOpen) => {
    const dialog = open(ability);
    // The harness closes a dialog by pressing Escape, which does nothing where the dialog refuses
    // it.
    await (await loader.getHarness(MatDialogHarness)).close();
    // The state leaves `OPEN` as soon as closing begins, so there is no need to wait for the
    // fading.
    expect(dialog.getState() === MatDialogState.OPEN).toBe(isOpen);
  });

  it("stays until the geofence is stored, and sends its products once however often it tries", async () => {
    open(Abilities.geofenceAdd);
    // The area 12.346 is shown with two decimals, as 12.35.
    expect(await (await field("Alan")).getValue()).toBe("12.35 LCOD_LBL_DECARE");
    const name = await field("LCOD_LBL_GEOFENCE_NAME");
    await name.setValue("   ");
    expect(await (await save()).isDisabled()).toBe(true);
    // Only the spaces at the ends go when it is sent: this is stored as `Ocak  2`, with both inner
    // spaces.
    await name.setValue("  Ocak  2 ");
    const products = await loader.getHarness(ZepProductChipsAutocompleteHarness);
    await products.type("free text");
    await products.leave();
    // Text that matches no product leaves no chip, so the one picked next is the only one sent.
    expect(await products.getChips()).toEqual([]);
    await products.pick(/./);
    await (await loader.getHarness(MatRadioButtonHarness.with({ label: "LCOD_LBL_OUT_AREA" }))).check();

    const before = fences().length;
    // Makes one request fail; the second save below goes through without the switch being reset.
    back.sandbox.switches.next({ method: "POST", path: "GeofenceDefinitions", status: 500, body: '"Busy"' });
    await (await save()).click();
    // After the failure no geofence has been added, the dialog is still open and the name stands
    // as it was typed, spaces included.
    expect([fences().length, await count(), await name.getValue()]).toEqual([before, 1, "  Ocak  2 "]);

    await (await save()).click();
    await closed();
    // Rows past the old length are the new ones. There must be exactly one, although save was
    // pressed twice.
    const [fence, ...others] = fences().slice(before);
    expect(others).toEqual([]);
    expect(fence).toMatchObject({ Name: "Ocak  2", RestrictType: true, StatusId: 1 });
    expect(back.table("GeofenceDefinitionToProduct").where("GeofenceDefinitionId", fence["Id"])).toHaveLength(1);
    expect(
      back
        .table("GeofenceCoordinate")
        .where("GeofenceDefinationId", fence["Id"])
        .map((row) => row["Latitude"]),
    ).toEqual([41, 40, 42]);
    expect(back.notices).toEqual([
      ["error", "[Busy-500] LCOD_LBL_ERROR_ADDING_GEOFENCE"],
      ["success", "LCOD_LBL_GEOFENCE_ADDED_SUCCESSFULLY"],
    ]);
  });

  it("shows the area alone to whoever may not add geofences", async () => {
    open(Abilities.mapView);
    expect(await (await field("Alan")).getValue()).toBe("12.35 LCOD_LBL_DECARE");
    const buttons = await loader.getAllHarnesses(MatButtonHarness);
    // Without the right there is no save button, only the one that closes.
    expect(await Promise.all(buttons.map((button) => button.getText()))).toEqual(["LCOD_LBL_CLOSE"]);
    await buttons[0].click();
    await closed();
  });
});
