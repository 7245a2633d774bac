/*
 * Tests the picker inside a signal form, with a search on the spot that can be made to fail or to
 * reply late. What is typed or picked goes through the harness into the form's model, and the
 * options come back from the mocked search. Several tests hold a reply back with a promise and
 * resolve it only after the user has moved on, to show that a late reply changes nothing. The
 * order of those steps is what they test.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { form, FormField, readonly } from "@angular/forms/signals";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { picked, type Picked } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "./zep-auto-complete.component";
import { ZepAutoCompleteHarness } from "./zep-auto-complete.harness";

interface Unit {
  Id: number;
  Name: string;
}

/**
 * Two records share a name, so only their identity can tell which one was picked.
 */
const units: Unit[] = [
  { Id: 1, Name: "Ankara" },
  { Id: 2, Name: "Ankara" },
  { Id: 3, Name: "Adana" },
];

@Component({
  imports: [FormField, ZepAutoCompleteComponent],
  template: `
    <zep-auto-complete
      label="Unit"
      [customSearch]="search"
      [searchParam]="7"
      [extraParam]="0"
      [searchParamTwo]="9"
      [formField]="form.unit"
      (onSelected)="selected.push($event)"
    />
  `,
})
class Page {
  readonly model = signal<{ unit: Picked<Unit> }>({ unit: null });
  readonly isReading = signal(false);
  /**
   * The first rule refuses a typed text as the value; the second makes the whole form read-only
   * while the signal is true.
   */
  readonly form = form(this.model, (path) => {
    picked(path.unit);
    readonly(path, () => this.isReading());
  });
  readonly selected: Unit[] = [];
  /**
   * Takes the text alone; the mock still records the further parameters, which the tests check.
   */
  readonly search = vi.fn(async (text: string): Promise<Unit[]> =>
    units.filter(({ Name }) => Name.toLowerCase().includes(text.toLowerCase())),
  );
}

describe("the auto-complete", () => {
  async function open() {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    const fixture = TestBed.createComponent(Page);
    const picker = await TestbedHarnessEnvironment.loader(fixture).getHarness(ZepAutoCompleteHarness);
    return { page: fixture.componentInstance, picker };
  }

  it("offers what a search finds, but not what is chosen; a namesake stays", async () => {
    const { page, picker } = await open();
    await picker.type("Ankara");
    // The page also passes 0 as the extra parameter, and the search doesn't get it: only 7 and 9
    // follow the text.
    expect(page.search).toHaveBeenLastCalledWith("Ankara", 7, 9);
    expect(await picker.getOptions()).toEqual(["Ankara", "Ankara"]);
    // The text "an" finds all three, as it is also in "Adana"; the first Ankara is the one taken.
    await picker.pick("Ankara", "an");
    expect([page.model().unit, page.selected, await picker.getValue()]).toEqual([units[0], [units[0]], "Ankara"]);
    // With a record chosen, a click searches for an empty text instead of its name. That finds all
    // three, less the chosen one, so the second Ankara remains.
    expect(await picker.getOptions()).toEqual(["Ankara", "Adana"]);
  });

  it("refuses a text that was typed and not picked, but takes an emptied field", async () => {
    const { page, picker } = await open();
    await picker.type("Ada");
    await picker.leave();
    expect([page.model().unit, page.form().valid()]).toEqual(["Ada", false]);
    expect(await picker.getErrors()).toEqual(["Listeden bir kayıt seçin."]);
    // Typing on hides the error although the text is still no record; Enter brings it back without
    // leaving the field.
    await picker.type("Adan");
    expect(await picker.getErrors()).toEqual([]);
    await picker.pressEnter();
    expect(await picker.getErrors()).toEqual(["Listeden bir kayıt seçin."]);
    await picker.type("");
    expect(page.form().valid()).toBe(true);
  });

  it("keeps the options when a search fails, and shows those of the newest text alone", async () => {
    const { page, picker } = await open();
    await picker.type("a");
    expect(await picker.getOptions()).toHaveLength(3);
    // Kept because the rejection below replaces the implementation for all further calls until it
    // is put back.
    const works = page.search.getMockImplementation()!;
    page.search.mockRejectedValue(new Error("No line"));
    await picker.type("ad");
    expect(await picker.getOptions()).toHaveLength(3);
    page.search.mockImplementation(works);
    const late = Promise.withResolvers<Unit[]>();
    page.search.mockReturnValueOnce(late.promise);
    void picker.type("x");
    // The search for "x" must have begun before the next text is typed, or the held reply wouldn't
    // belong to an older text.
    await vi.waitFor(() => expect(page.search).toHaveBeenLastCalledWith("x", 7, 9));
    await picker.type("adana");
    late.resolve([units[0]]);
    expect(await picker.getOptions()).toEqual(["Adana"]);
  });

  it("tells of a search that failed, and doesn't open by itself when the user comes back", async () => {
    const { page, picker } = await open();
    page.search.mockRejectedValueOnce(new Error("No line"));
    // No earlier options exist here that could be kept, so the message takes their place.
    expect(await picker.getOptions()).toEqual(["Liste okunamadı"]);
    await picker.leave();
    expect(await picker.getOptions()).toHaveLength(3);
    await picker.leave();
    // Focus without a click, unlike the harness, which does both when it asks for the options.
    document.querySelector("input")!.focus();
    expect(await picker.isOpen()).toBe(false);
  });

  it("offers nothing any more once it is only read, nor what comes after the list was closed", async () => {
    const { page, picker } = await open();
    await picker.type("a");
    expect(await picker.isOpen()).toBe(true);
    page.isReading.set(true);
    expect(await picker.isOpen()).toBe(false);
    page.isReading.set(false);
    const late = Promise.withResolvers<Unit[]>();
    // Each search from here on gets this one open reply, so nothing arrives before Escape has
    // closed the list.
    page.search.mockReturnValue(late.promise);
    await picker.type("ad");
    await picker.pressEscape();
    late.resolve(units);
    expect(await picker.isOpen()).toBe(false);
  });

  it("stays closed once a record is picked, also when a search ends late", async () => {
    const { page, picker } = await open();
    await picker.type("a");
    const late = Promise.withResolvers<Unit[]>();
    page.search.mockReturnValue(late.promise);
    // The search for "ad" is still open, so Adana can only come from the options that "a" had
    // found.
    await picker.pick("Adana", "ad");
    late.resolve(units);
    expect(await picker.isOpen()).toBe(false);
  });
});
