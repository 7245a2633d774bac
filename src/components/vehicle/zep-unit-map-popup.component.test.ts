/*
 * Renders the unit's window for three sets of fields, from a fully known unit to one with little
 * more than a street, and checks the picture, the three facts and the phone link. English is the
 * current language and Turkish the default, so the rows also show which name wins and which one
 * steps in.
 */
import { inputBinding } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import type { Unit } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";
import { TestSandbox } from "~/testing/sandbox";
import { ZepUnitMapPopupComponent } from "./zep-unit-map-popup.component";

describe("the window over a unit", () => {
  new TestSandbox({ vehicles: 1 });
  // Only the city gets an entry in the text table below; the country's name has none and is
  // expected back unchanged, as "Türkiye".
  const City = { Name: "LCOD_ANKARA", Country: { Name: "Türkiye" } };
  const type = (Icon: object | null, ...names: [string, string][]) => ({
    UnitType: { Icon, UnitTypeTranslation: names.map(([LanguageCode, Value]) => ({ LanguageCode, Value })) },
  });
  const office = type({ ImagePath: "office" }, ["tr", "Şube"], ["en", "Branch"]);

  // The first row has a second, empty type that must not count. The second has no icon and only a
  // Turkish name, hence "hv-logo" and "Şube".
  it.each([
    [
      { Address: "4. Cadde", City, Phone: "+90312", UnitToUnitType: [office, type(null)] },
      "office",
      "Branch",
      "4. Cadde Ankara/Türkiye",
      "+90312",
    ],
    [
      { Address: null, City, Phone: null, UnitToUnitType: [type(null, ["tr", "Şube"])] },
      "hv-logo",
      "Şube",
      "Ankara/Türkiye",
      "-",
    ],
    [{ Address: "4. Cadde", City: null, Phone: "", UnitToUnitType: [] }, "hv-logo", "", "4. Cadde", "-"],
  ])("shows what is known of it: %#", async (fields, picture, ...facts) => {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    const texts = TestBed.inject(Texts);
    texts.use({ currentLanguage: "en", defaultLanguage: "tr" });
    texts.setTable("en", { LCOD_ANKARA: "Ankara" });
    const unit = { ShortName: "Depot", ...fields } as unknown as Unit;
    await TestBed.createComponent(ZepUnitMapPopupComponent, {
      bindings: [inputBinding("unit", () => unit)],
    }).whenStable();
    expect(document.querySelector("img")!.getAttribute("src")).toContain(`hvIcons/${picture}.png`);
    expect([...document.querySelectorAll("dd")].map((fact) => fact.textContent.trim())).toEqual(facts);
    // A null phone and an empty one both give the bare "tel:", while the fact itself reads "-".
    expect(document.querySelector("a")!.getAttribute("href")).toBe(`tel:${fields.Phone ?? ""}`);
  });
});
