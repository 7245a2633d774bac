/*
 * Drives a detail page through its harness, with the tables of a sandbox as the back end. `open`
 * sets the abilities, goes to the address of a record and hands back the harness; the tests then
 * press buttons by their labels, type into fields, and compare what the page shows with the stored
 * row and the notices. Switches of the sandbox delay, refuse or lose replies, and `holdUpdate`
 * keeps a write from starting, so that a test can act between a request and its answer.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component, inject, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { FormField, maxLength, required } from "@angular/forms/signals";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { Title } from "@angular/platform-browser";
import { provideRouter, Router } from "@angular/router";
import { RouterTestingHarness } from "@angular/router/testing";

import { ZepTabDirective } from "~/components/frames/zep-tabs/zep-tab.directive";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { Abilities } from "~/models/abilities";
import { Configure } from "~/models/configure";
import { HttpError } from "~/models/http-error";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Simcard } from "~/models/system/records";
import { SimcardService } from "~/providers/entities/simcard.service";
import { AppWindow } from "~/providers/platform/app-window";
import { InTurn } from "~/providers/rest/in-turn";
import { OpenForms } from "~/providers/session/open-forms";
import { press } from "~/testing/press";
import { TestSandbox } from "~/testing/sandbox";
import { ZepDetailPageComponent } from "./zep-detail-page.component";
import { ZepDetailPageHarness } from "./zep-detail-page.harness";

/**
 * A small page with what the tests need: two fields bound to the form, and a second tab whose
 * field is bound to nothing. The tab is offered once loading has ended, even when no record was
 * found.
 */
@Component({
  imports: [FormField, ZepDetailPageComponent, ZepTabDirective, ZepTextFieldComponent],
  template: `
    <zep-detail-page [page]="this">
      <zep-text-field label="Phone" [formField]="form.TelNo" />
      <zep-text-field label="IMSI" [formField]="form.Imsi" />
      @if (record() || !isLoading()) {
        <ng-template zepTab="More"><zep-text-field label="Note" /></ng-template>
      }
    </zep-detail-page>
  `,
})
class CardPage extends BaseDetailPageComponent<Simcard> {
  readonly service = inject(SimcardService).withRelated();
  readonly detail = {
    link: "/cards",
    title: "Card",
    edit: Abilities.simcardEdit,
    add: Abilities.simcardAdd,
    nameOf: ({ TelNo }: Simcard) => TelNo,
    // Looks at the stored record, so a test can lock a card behind the page's back by giving it
    // this IMSI.
    whyNotEdit: ({ Imsi }: Simcard) => (Imsi === "locked" ? "Locked" : undefined),
  };
  readonly form = this.createForm({
    draft: (card) => ({ TelNo: card?.TelNo ?? "", Imsi: card?.Imsi ?? "" }),
    rules: (path) => {
      // Makes an empty new card invalid, which keeps its button for adding disabled.
      required(path.TelNo);
      // Fifteen characters pass; the tests break this rule with sixteen.
      maxLength(path.Imsi, 15);
    },
    // "112" satisfies the rules above, so only this last check can stop it, with a notice instead
    // of an error at the field.
    check: ({ TelNo }) => (TelNo === "112" ? "Not this one" : undefined),
    body: (fields) => fields,
    add: (card) => this.service.addSimcard(card),
    update: (card, id) => this.service.updateSimcard(card, id),
  });
}

/** Its form holds more than the record: that is read for new cards, too. */
@Component({
  imports: [ZepDetailPageComponent, ZepTextFieldComponent],
  template: `<zep-detail-page [page]="this"
    ><zep-text-field readonly label="Others" [value]="others()"
  /></zep-detail-page>`,
})
class WiderPage extends CardPage {
  protected readonly others = signal("");

  /**
   * The count comes first and is awaited: when it fails, the whole load fails, even for a new card
   * that has no record to read.
   */
  protected override async load(id?: number): Promise<Simcard | undefined> {
    this.others.set(String((await this.service.setQueryBuilder(new QueryBuilder()).fetch()).totalCount));
    return super.load(id);
  }
}

@Component({ template: "The list" })
class CardsPage {}

describe("a detail page", () => {
  const back = new TestSandbox();
  // Looks the row up at each call, as its number changes in the course of a test. Record 1 has to
  // be in the table.
  const stored = () => back.table("Simcard").find(1)!["TelNo"];

  // Opens the page of one record. The field is looked up anew by each `getPhone`, and `getPage`
  // finds the page that the fixture shows by then, which a test needs once it has left the first
  // one and come back.
  async function open(
    id: string | number,
    abilities = [Abilities.simcardEdit, Abilities.simcardAdd],
    address = "cards",
  ) {
    // Has to come before the navigation below, which creates the page.
    Configure.setAbilities(abilities.map(String));
    const routes = [
      { path: "cards", component: CardsPage },
      { path: "wider/:id", component: WiderPage },
      // As the application's own guard, it takes its time.
      { path: "cards/:id", component: CardPage, canActivate: [() => new Promise((go) => setTimeout(go, 20, true))] },
    ];
    TestBed.configureTestingModule({ imports: [MatIconTestingModule], providers: [provideRouter(routes)] });
    // Goes to the address and waits until the navigation has ended, guard included.
    const { fixture } = await RouterTestingHarness.create(`/${address}/${id}`);
    const getPage = () => TestbedHarnessEnvironment.loader(fixture).getHarness(ZepDetailPageHarness);
    const page = await getPage();
    return { page, getPage, getPhone: () => page.getField("Phone") };
  }

  it("reads a record, edits it and shows it as stored", async () => {
    const { page, getPhone } = await open(1);
    expect([await (await getPhone()).isReadonly(), await page.getButtons()]).toEqual([true, ["LCOD_LBL_EDIT"]]);
    await page.press("LCOD_LBL_EDIT");
    await (await getPhone()).setValue("+905321112233");
    await page.press("LCOD_LBL_SAVE");
    expect([stored(), await (await getPhone()).isReadonly()]).toEqual(["+905321112233", true]);
    expect(back.notices).toEqual([["success", "LCOD_LBL_SIMCARD_UPDATED_SUCCESS"]]);
  });

  it("names its record in the window's title as it is called now, until another page opens", async () => {
    const { page, getPhone } = await open(1);
    const window = TestBed.inject(AppWindow);
    const getTitle = () => TestBed.inject(Title).getTitle();
    await vi.waitFor(() => expect(getTitle()).toBe(`ZEP | ${String(stored())}`));
    await page.press("LCOD_LBL_EDIT");
    await (await getPhone()).setValue("+905321112255");
    await page.press("LCOD_LBL_SAVE");
    await vi.waitFor(() => expect(getTitle()).toBe("ZEP | +905321112255"));
    window.setPage("Cards");
    await vi.waitFor(() => expect(getTitle()).toBe("ZEP | Cards"));
    // What is read while the next page is on its way isn't about that.
    await page.press("LCOD_LBL_EDIT");
    // Cancelling reads the record again. The component is still there, since only the window was
    // told of another page, so the name of the record arrives when the title no longer belongs to
    // it.
    await page.press("LCOD_LBL_CANCEL");
    expect([window.record(), getTitle()]).toEqual(["", "ZEP | Cards"]);
  });

  it("takes the record as it is stored when the user cancels", async () => {
    const { page, getPhone } = await open(1);
    await page.press("LCOD_LBL_EDIT");
    // Editing begins in a field, and cancelling leads back to the button that began it, so that
    // the keyboard never loses its place.
    expect(document.activeElement).toBeInstanceOf(HTMLInputElement);
    await (await getPhone()).setValue("typed");
    await page.press("LCOD_LBL_CANCEL");
    expect([await (await getPhone()).getValue(), stored()]).toEqual([stored(), stored()]);
    expect(document.activeElement?.textContent).toContain("LCOD_LBL_EDIT");
  });

  it("keeps what is typed when the reply to a former read comes late", async () => {
    const { page, getPhone } = await open(1);
    await page.press("LCOD_LBL_EDIT");
    // Holds back the next read of this record, which the cancelling below sets off.
    back.sandbox.switches.next({ path: "Simcards/1", delay: 300 });
    // What is typed gives way to the record as it is stored, which is on its way when the user goes on.
    await press("LCOD_LBL_CANCEL");
    await press("LCOD_LBL_EDIT");
    // The fields stay read-only for a moment after the button is pressed, so this waits for one
    // that can be typed into.
    const box = await vi.waitFor(() => {
      const input = document.querySelector<HTMLInputElement>("input:not([readonly])");
      expect(input).not.toBeNull();
      return input!;
    });
    // Set on the element itself, since a harness would first let the fixture settle and the typing
    // might then follow the late reply. The form learns of the value by the `input` event.
    box.value = "+905327654321";
    box.dispatchEvent(new Event("input"));
    // Without this the value would be compared before the late reply had a chance to overwrite it.
    await back.settled();
    expect(await (await getPhone()).getValue()).toBe("+905327654321");
  });

  it("keeps what was typed when storing is refused, by the page or by the back end", async () => {
    const { page, getPhone } = await open(1);
    const former = stored();
    await page.press("LCOD_LBL_EDIT");
    // Stopped by the page's own check, before anything is sent.
    await (await getPhone()).setValue("112");
    await page.press("LCOD_LBL_SAVE");
    expect(back.notices).toEqual([["error", "Not this one"]]);
    // Refuses a single PATCH, so the same save succeeds when it is pressed again below.
    back.sandbox.switches.next({ path: "Simcards", method: "PATCH", status: 500, times: 1 });
    await (await getPhone()).setValue("+905554443322");
    await page.press("LCOD_LBL_SAVE");
    expect([await (await getPhone()).getValue(), stored()]).toEqual(["+905554443322", former]);
    expect(back.notices).toHaveLength(2);
    await page.press("LCOD_LBL_SAVE");
    expect(stored()).toBe("+905554443322");
  });

  // In each case the record changes after the page has read it. A save first reads what is stored
  // by now, and goes no further when the page forbids editing, a rule is broken or the record is
  // gone. An `Imsi` of undefined stands for the deletion.
  it.each([
    ["can't be changed any more", "locked", "Kayıt bu arada değişti. Locked"],
    ["breaks a rule by now", "2".repeat(16), "Kayıt bu arada değişti. İşaretli alanları düzeltin."],
    ["was deleted", undefined, "Bu kayıt bu arada silinmiş."],
  ])("sends nothing when the record %s, and keeps what is typed", async (_, Imsi, notice) => {
    const cards = back.table("Simcard");
    // A card of the test's own, so record 1 stays as the other tests expect it.
    const card = cards.insert({ TelNo: "+905321112266", CompanyId: 29 });
    const { page, getPhone } = await open(Number(card["Id"]));
    await page.press("LCOD_LBL_EDIT");
    await (await getPhone()).setValue("+905321112277");
    if (Imsi) cards.update(card, { Imsi });
    else cards.remove(card);
    await page.press("LCOD_LBL_SAVE");
    expect([back.notices, await (await getPhone()).getValue()]).toEqual([[["error", notice]], "+905321112277"]);
    // Nothing was written under the typed number, neither to this row nor to another.
    expect(cards.where("TelNo", "+905321112277")).toEqual([]);
  });

  it("leads to the field that has become wrong, and stores the rest once that is put right", async () => {
    const card = back.table("Simcard").insert({ TelNo: "+905321112266", CompanyId: 29 });
    const { page, getPhone } = await open(Number(card["Id"]));
    await page.press("LCOD_LBL_EDIT");
    await (await getPhone()).setValue("+905321112277");
    // The user hasn't touched this field, so the save takes in the stored value, sixteen
    // characters against the fifteen allowed, while the typed phone number stays.
    back.table("Simcard").update(card, { Imsi: "2".repeat(16) });
    await page.press("LCOD_LBL_SAVE");
    const imsi = await page.getField("IMSI");
    // The focus is recognised by the value, which only the IMSI field has.
    expect(document.activeElement).toHaveProperty("value", "2".repeat(16));
    expect(await imsi.getErrors()).toEqual(["Bu değer geçerli değil."]);
    await imsi.setValue("2");
    await page.press("LCOD_LBL_SAVE");
    // `card` is the row of the table itself, so it shows the write without being looked up again.
    expect(card).toMatchObject({ TelNo: "+905321112277", Imsi: "2" });
  });

  it("stores what was taken back after an answer was lost", async () => {
    const { page, getPhone } = await open(1);
    const former = String(stored());
    await page.press("LCOD_LBL_EDIT");
    // The change is stored although its answer never reaches the page.
    back.sandbox.switches.next({ path: "Simcards", method: "PATCH", lost: true });
    await (await getPhone()).setValue("+905321112288");
    await page.press("LCOD_LBL_SAVE");
    expect(stored()).toBe("+905321112288");
    // The page still has this number as that of its record, so to the page nothing seems changed.
    // The save must send it all the same, or the lost write would stand.
    await (await getPhone()).setValue(former);
    await page.press("LCOD_LBL_SAVE");
    expect(stored()).toBe(former);
  });

  /** Holds the next change back until that is called. */
  function holdUpdate(): () => void {
    const { promise, resolve } = Promise.withResolvers<void>();
    const service = TestBed.inject(SimcardService);
    // Taken before the spy replaces the method, and bound to the service with its related records,
    // as the page uses it.
    const update = service.updateSimcard.bind(service.withRelated());
    // The write begins only once the promise is resolved, so the table keeps its former value
    // until then. Only one call is held; a later save goes straight through.
    vi.spyOn(service, "updateSimcard").mockImplementationOnce((...card) => promise.then(() => update(...card)));
    return resolve;
  }

  /** Saves, and gives up when no answer comes. */
  async function saveInVain(page: ZepDetailPageHarness): Promise<void> {
    // Only `setTimeout` is replaced, so promises go on as usual while the time for waiting passes
    // at once.
    vi.useFakeTimers({ toFake: ["setTimeout"] });
    await page.press("LCOD_LBL_SAVE");
    vi.runAllTimers();
    // The real timers have to be back before the test goes on, as what follows waits by them.
    vi.useRealTimers();
    // Ends the waiting and not the write, which is still held and takes effect once it is
    // released.
    await page.press("LCOD_LBL_CANCEL");
  }

  it("shows what is stored after all when the user had no more patience", async () => {
    const { page, getPhone } = await open(1);
    await page.press("LCOD_LBL_EDIT");
    await (await getPhone()).setValue("+905321112244");
    const resolve = holdUpdate();
    await saveInVain(page);
    // The held write hasn't reached the table, so both sides show the former number.
    expect(await (await getPhone()).getValue()).toBe(stored());
    resolve();
    // The answer comes when nobody waits for it any more, and the page takes it in nevertheless.
    await vi.waitFor(async () => expect(await (await getPhone()).getValue()).toBe("+905321112244"));
  });

  it("has something to lose when the user types again after a save without an answer", async () => {
    const { page, getPhone } = await open(1);
    await page.press("LCOD_LBL_EDIT");
    await (await getPhone()).setValue("+905321112245");
    const resolve = holdUpdate();
    await saveInVain(page);
    await page.press("LCOD_LBL_EDIT");
    await (await getPhone()).setValue("+905321112246");
    // Asked while the first write is still held: that one is on its way, but the number typed
    // since is not.
    expect(await TestBed.inject(OpenForms).wouldBeLost()).toBe(true);
    // Lets the held write end instead of leaving it pending behind the test.
    resolve();
  });

  it("keeps what either save has stored when the page was left during the first one", async () => {
    const { page, getPage, getPhone } = await open(1);
    await page.press("LCOD_LBL_EDIT");
    await (await getPhone()).setValue("+905321112299");
    const resolve = holdUpdate();
    await page.press("LCOD_LBL_SAVE");
    // Destroys the first page and makes another one for the same record. The first save has gone
    // out already, so leaving doesn't call it off.
    for (const url of ["/cards", "/cards/1"]) await TestBed.inject(Router).navigateByUrl(url);
    const again = await getPage();
    // This page has read the record before the first save took effect, so it still holds the
    // former phone number.
    await again.press("LCOD_LBL_EDIT");
    await (await again.getField("IMSI")).setValue("3");
    // Waits its turn, as both pages write under the same address. It then reads the record anew
    // before it sends, and so doesn't put the former number back.
    await again.press("LCOD_LBL_SAVE");
    // Asked while both saves are under way, but awaited only after the first is released, as the
    // answer may depend on how they end.
    const wouldBeLost = TestBed.inject(OpenForms).wouldBeLost();
    resolve();
    expect(await wouldBeLost).toBe(false);
    await vi.waitFor(() => expect(back.table("Simcard").find(1)).toMatchObject({ TelNo: "+905321112299", Imsi: "3" }));
  });

  it("stores nothing any more when it was closed while its save waited for the one before", async () => {
    const { page, getPhone } = await open(1);
    const former = stored();
    await page.press("LCOD_LBL_EDIT");
    await (await getPhone()).setValue("+905321112200");
    const writes = TestBed.inject(InTurn);
    const { promise, resolve } = Promise.withResolvers<void>();
    // Takes the turn under the address that the page writes by, so the save below has to queue
    // behind it.
    void writes.begin("Simcards/1", () => promise);
    await page.press("LCOD_LBL_SAVE");
    // The save hasn't gone out yet, so closing the page calls it off: when its turn comes it finds
    // the page destroyed and sends nothing.
    await TestBed.inject(Router).navigateByUrl("/cards");
    resolve();
    // Queues behind the save. Once this has ended the save has had its turn, and the number can be
    // compared.
    await writes.begin("Simcards/1", () => Promise.resolve());
    expect(stored()).toBe(former);
  });

  it("adds a record once, however often the button is pressed, and opens it", async () => {
    const { page, getPhone } = await open("new");
    expect(await page.isDisabled("LCOD_LBL_ADD")).toBe(true);
    await (await getPhone()).setValue("+905550001122");
    const add = vi.spyOn(TestBed.inject(SimcardService), "addSimcard");
    // Sent to the form directly, so that a disabled button can't hide a second submission.
    const submit = () => document.querySelector("form")!.dispatchEvent(new Event("submit", { cancelable: true }));
    submit();
    submit();
    await add.mock.results[0].value;
    // Lets the page take in the reply. The guard of the next address needs 20 ms, so the form is
    // still there for the third submission, and it must count as being sent until the navigation
    // has ended.
    await new Promise((go) => setTimeout(go));
    submit();
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toMatch(/^\/cards\/\d+$/));
    expect(add).toHaveBeenCalledTimes(1);
  });

  it("goes on with a new record that the first of two back ends has taken", async () => {
    const { page, getPhone } = await open("new");
    await (await getPhone()).setValue("+905550001123");
    const add = vi.spyOn(TestBed.inject(SimcardService), "addSimcard").mockImplementationOnce((card) => {
      // Writes the id into the very body that was handed over. After the failure the form reads it
      // from there and puts it into the next body, so the second attempt carries 77 instead of
      // asking for another new record.
      card.Id = 77;
      return Promise.reject(new HttpError(503, "The second one is away", ""));
    });
    await page.press("LCOD_LBL_ADD");
    await page.press("LCOD_LBL_ADD");
    expect(add.mock.calls[1][0]).toMatchObject({ Id: 77, TelNo: "+905550001123" });
  });

  it("sends nothing while the record is only read, nor without the right to it", async () => {
    // Spied on the prototype, since the module is reset below and the second page gets another
    // instance of the service.
    const write = vi.spyOn(SimcardService.prototype, "updateSimcard");
    const add = vi.spyOn(SimcardService.prototype, "addSimcard");
    const submit = () => document.querySelector("form")!.dispatchEvent(new Event("submit", { cancelable: true }));
    await open(1);
    submit();
    // `open` configures the testing module, which can't be done again once it has been used.
    TestBed.resetTestingModule();
    const { page, getPhone } = await open("new", []);
    // Makes the form valid, so that only the missing right can keep it from being sent.
    await (await getPhone()).setValue("+905550001124");
    submit();
    expect([write.mock.calls, add.mock.calls, await page.getButtons()]).toEqual([[], [], ["LCOD_LBL_CANCEL"]]);
  });

  it("offers no editing before it has read the record", async () => {
    // Fails the first read alone; the retry gets the record.
    back.sandbox.switches.next({ path: "Simcards", status: 500, times: 1 });
    const { page, getPhone } = await open(1);
    expect(await page.getButtons()).toEqual(["Yeniden Dene"]);
    await page.press("Yeniden Dene");
    expect(await (await getPhone()).getValue()).toBe(stored());
  });

  // "0x1" is 1 to JavaScript's `Number`, so a careless conversion would open record 1. "999999" is
  // a proper number that no record has.
  it.each(["0x1", "999999"])("says that nothing stands at %s", async (id) => {
    const { page } = await open(id);
    expect(await (await page.host()).text()).toContain("LCOD_LBL_NO_DATA_FOUND");
    // The page offers its second tab here, since loading has ended, yet without a record only one
    // tab is shown.
    expect([await page.getButtons(), (await (await page.getTabs()).getTabs()).length]).toEqual([[], 1]);
  });

  it.each(["new", 1])("shows nothing of record %s before all that its form holds is read", async (id) => {
    // Meets the count that the wider page reads first, so even a new card starts with a failure.
    back.sandbox.switches.next({ path: "Simcards", status: 500, times: 1 });
    // Passing undefined leaves the default abilities in force.
    const { page, getPhone } = await open(id, undefined, "wider");
    expect(await page.getButtons()).toEqual(["Yeniden Dene"]);
    // The field must be absent altogether, and not just empty.
    await expect(getPhone()).rejects.toThrow();
    await page.press("Yeniden Dene");
    expect(Number(await (await page.getField("Others")).getValue())).toBeGreaterThan(1);
  });

  it("has the tabs that the page adds, and keeps what is typed in each", async () => {
    const { page, getPhone } = await open(1);
    const tabs = await page.getTabs();
    await page.press("LCOD_LBL_EDIT");
    // Typed and never saved, so the check that refuses this number has no part here.
    await (await getPhone()).setValue("112");
    await tabs.selectTab({ label: "More" });
    await (await page.getField("Note")).setValue("Look here");
    await tabs.selectTab({ label: "Card" });
    expect(await (await getPhone()).getValue()).toBe("112");
    await page.press("LCOD_LBL_CANCEL");
    await tabs.selectTab({ label: "More" });
    // The note isn't bound to the form, so cancelling leaves it alone; that it is still there
    // shows that changing tabs keeps their contents. The second tab has no buttons of the record.
    expect([await (await page.getField("Note")).getValue(), await page.getButtons()]).toEqual(["Look here", []]);
  });
});
