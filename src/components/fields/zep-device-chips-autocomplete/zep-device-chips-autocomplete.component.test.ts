/*
 * Opens the device picker with a search of its own that answers with a single device, then works
 * it through the harness: first the offered option is read, then it is picked and its chip is
 * read.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { inputBinding } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import type { Device } from "~/models/system/records";
import { ZepDeviceChipsAutocompleteComponent } from "./zep-device-chips-autocomplete.component";
import { ZepDeviceChipsAutocompleteHarness } from "./zep-device-chips-autocomplete.harness";

it("The picker for telematics units offers them with both numbers and shows the serial code of the chosen", async () => {
  TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
  const fixture = TestBed.createComponent(ZepDeviceChipsAutocompleteComponent, {
    bindings: [inputBinding("customSearch", () => async () => [{ Id: 5, SerialCode: "8624" } as Device])],
  });
  const picker = await TestbedHarnessEnvironment.harnessForFixture(fixture, ZepDeviceChipsAutocompleteHarness);
  // The option's text is the card's facts run together: the key of the serial number's label,
  // "8624", "ID" and "5". The chip shows `SerialCode` alone, the default of `displayName`.
  expect(await picker.getOptions()).toEqual(["LCOD_LBL_DEVICE_SERIAL_NO8624ID5"]);
  await picker.pick(/8624/);
  expect(await picker.getChips()).toEqual(["8624"]);
});
