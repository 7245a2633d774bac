/*
 * Works the chips picker through its harness, as a user would: it types, picks, presses Enter and
 * leaves the box. A host page holds the options and the chosen records in signals, so a test sets
 * the former and reads the latter, while chips and offers are read from what is drawn. The search
 * is a mock over three rows, and some tests hold back, empty or refuse its reply to fix how typing
 * and replies meet. A second host binds the picker to a form, where leaving the box is told in
 * another way.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { form, FormField } from "@angular/forms/signals";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import type { NamePath } from "~/components/fields/search/record-name";
import { ZepChipsAutocompleteComponent } from "./zep-chips-autocomplete.component";
import { ZepChipsAutocompleteHarness } from "./zep-chips-autocomplete.harness";

/** Rows that link units, as a report holds them. */
const units = ["Ankara", "Ankara", "Adana"].map((ShortName, index) => ({
  UnitId: index + 1,
  Unit: { Id: index + 1, ShortName },
}));

/**
 * There is a second search parameter but no first one, so the search gets undefined in its place,
 * and 7 stays the third argument.
 */
@Component({
  imports: [ZepChipsAutocompleteComponent],
  template: `
    <zep-chips-autocomplete
      label="Units"
      [service]="{ search }"
      [searchParam2]="7"
      [displayName]="displayName()"
      [isLanguage]="isLanguage()"
      [isAddable]="isAddable()"
      wayOut="Open some first"
      [(value)]="chosen"
    />
  `,
})
class Page {
  readonly displayName = signal<NamePath>(["Unit", "ShortName"]);
  readonly isLanguage = signal(false);
  readonly isAddable = signal(false);
  readonly chosen = signal<readonly object[]>([]);
  /**
   * Looks for the letters anywhere in the name: "an" fits all three rows, "ada" just Adana and
   * "Bursa" none. It hands out the row objects themselves, and the picker removes a record by
   * identity.
   */
  readonly search = vi.fn(async (text: string) =>
    units.filter(({ Unit }) => Unit.ShortName.toLowerCase().includes(text.toLowerCase())),
  );
}

@Component({
  imports: [FormField, ZepChipsAutocompleteComponent],
  template: `<zep-chips-autocomplete label="Units" [service]="{ search }" [formField]="fields.units" />`,
})
class Form {
  /**
   * The list is part of a form, so both the list and each record in it can have a field with a
   * state of its own.
   */
  readonly fields = form(signal({ units: [{ Id: 1, Name: "Ankara" }] }));
  readonly search = async () => [];
}

describe("the chips picker", () => {
  async function open() {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    const fixture = TestBed.createComponent(Page);
    const picker = await TestbedHarnessEnvironment.loader(fixture).getHarness(ZepChipsAutocompleteHarness);
    return { page: fixture.componentInstance, picker };
  }

  it("tells namesakes apart, in what it offers and in what it removes", async () => {
    const { page, picker } = await open();
    await picker.pick("Ankara", "an");
    expect(page.search).toHaveBeenLastCalledWith("an", undefined, 7);
    expect([page.chosen(), await picker.getValue()]).toEqual([[units[0]], ""]);
    // Just the first Ankara is gone from the offers; its namesake, another object with the same
    // text, has to stay.
    expect(await picker.getOptions()).toEqual(["Ankara", "Adana"]);
    await picker.pick("Ankara");
    // Removing makes a new array, so this one still holds both records afterwards.
    const before = page.chosen();
    await picker.removeChip(1);
    expect([before, page.chosen()]).toEqual([[units[0], units[1]], [units[0]]]);
  });

  it("offers all again once a text has nothing left, and says where to go when there is nothing at all", async () => {
    const { page, picker } = await open();
    await picker.pick("Adana", "ada");
    expect(await picker.getOptions()).toEqual(["Ankara", "Ankara"]);
    await picker.type("Bursa");
    // A text that nothing fits gets the general message; the hint of wayOut is for an empty box,
    // as further down.
    expect(await picker.getOptions()).toEqual(["LCOD_LBL_NO_DATA_FOUND"]);
    // As isAddable is off, leaving empties the box without making a record of "Bursa", and all
    // that isn't chosen is offered again.
    await picker.leave();
    expect(await picker.getOptions()).toEqual(["Ankara", "Ankara"]);
    // Picked from what was there before the reply to the rest of the word.
    await picker.type("an");
    const late = Promise.withResolvers<typeof units>();
    // Nothing ever resolves this promise, so the pick can't lean on its reply.
    page.search.mockReturnValueOnce(late.promise);
    await picker.typeOn("kara");
    await picker.pick("Ankara", "");
    // Of three rows, Adana and one Ankara are chosen by now, which leaves one.
    expect(await picker.getOptions()).toEqual(["Ankara"]);
    await picker.leave();
    page.search.mockResolvedValueOnce([]);
    expect(await picker.getOptions()).toEqual(["Open some first"]);
    // A refused search has to end in a message in the list and not in an error that nobody
    // handles.
    page.search.mockRejectedValueOnce(new Error("Refused"));
    expect(await picker.getOptions()).toEqual(["Liste okunamadı"]);
  });

  it("drops a text that nothing was found for, but not while there is something to choose from", async () => {
    const { page, picker } = await open();
    await picker.type("Ada");
    await picker.pressEnter();
    // Adana is on offer for "Ada", so Enter leaves the text for the user to go on with.
    expect(await picker.getValue()).toBe("Ada");
    await picker.type("Bursa");
    await picker.pressEnter();
    // With no offers Enter ends the text: the box is emptied, and nothing is added while isAddable
    // is off.
    expect([await picker.getValue(), page.chosen()]).toEqual(["", []]);
  });

  // The record takes the shape that displayName describes: a single name becomes a property, a
  // path nested objects, and a translated name a list with one entry in the default language.
  it.each<[NamePath, boolean, object]>([
    ["Name", false, { Id: 0, Name: "Bursa" }],
    [["Unit", "ShortName"], false, { Id: 0, Unit: { ShortName: "Bursa" } }],
    [["UnitTranslation", "Value"], true, { UnitTranslation: [{ Value: "Bursa", LanguageCode: "tr" }] }],
  ])("makes a record of what was typed, named at %j", async (displayName, isLanguage, record) => {
    const { page, picker } = await open();
    page.displayName.set(displayName);
    page.isLanguage.set(isLanguage);
    page.isAddable.set(true);
    await picker.type(" Bursa ");
    await picker.pressEnter();
    expect([page.chosen(), await picker.getChips()]).toEqual([[record], ["Bursa"]]);
    // Blanks alone are trimmed to nothing, so leaving the box adds no second record.
    await picker.type("  ");
    await picker.leave();
    expect(page.chosen()).toHaveLength(1);
  });

  it("has a form look at the whole of what it holds, which may be thousands of records", async () => {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    const fixture = TestBed.createComponent(Form);
    const picker = await TestbedHarnessEnvironment.loader(fixture).getHarness(ZepChipsAutocompleteHarness);
    await picker.type("A");
    await picker.leave();
    const { units } = fixture.componentInstance.fields;
    // The list counts as touched and its first record doesn't, as the picker marks its own field
    // and skips the descendants.
    expect([units().touched(), units[0]().touched()]).toEqual([true, false]);
  });

  it("parts what is typed on before the search tells whether there is something to choose", async () => {
    const { page, picker } = await open();
    page.isAddable.set(true);
    // With a search that never replies, Enter goes on waiting. Only the typing that follows can
    // part the texts: the box begins with "Red", which was there at the Enter, so that becomes a
    // chip and the rest stays.
    page.search.mockReturnValue(new Promise(() => undefined));
    await picker.typeOn("Red");
    await picker.pressEnter();
    await picker.typeOn("Green");
    expect([await picker.getChips(), await picker.getValue()]).toEqual([["Red"], "Green"]);
  });
});
