/*
 * Tests the detail pages of the configuration catalogue from the outside: each opens an address,
 * works the page through harnesses, then checks the sandbox's tables, its notices or the router's
 * address. Most use generated operations, either entry 3, which definitions already use, or a
 * fresh one that none uses. Together they pin down when an entry may be renamed, switched, deleted
 * or added, and by whom.
 */
import type { HarnessLoader } from "@angular/cdk/testing";
import { TestBed } from "@angular/core/testing";
import { MatSlideToggleHarness } from "@angular/material/slide-toggle/testing";
import { Router } from "@angular/router";

import { ZepDetailPageHarness } from "~/components/frames/zep-detail-page/zep-detail-page.harness";
import { QuestionHarness } from "~/components/notices/questions/question.harness";
import { Abilities } from "~/models/abilities";
import { openPage } from "~/testing/open-page";
import { TestSandbox } from "~/testing/sandbox";

const admin = [Abilities.parameterView, Abilities.configAdmin, Abilities.mapView];

describe("an entry of the configuration catalogue", () => {
  const back = new TestSandbox({ vehicles: 2 });
  let window: HarnessLoader;

  // Keeps the loader in `window` so that a test can also find what lies outside the page's own
  // harness, such as the question or the toggle. Rights default to those of an administrator.
  async function open(address: string, rights = admin) {
    window = await openPage(`/config/${address}`, rights);
    return vi.waitFor(() => window.getHarness(ZepDetailPageHarness));
  }
  const entries = () => back.table("GeneratedOperation");
  /** One that no definition uses. */
  const create = () =>
    back.sandbox.db.create("system", "GeneratedOperation", {
      Name: "AVERAGE",
      Desc: "",
      PropertyCount: 1,
      StatusId: 1,
    });

  it("can be renamed while definitions use it, but neither switched nor deleted, and the page says why", async () => {
    const page = await open("operation/generated-operation/3");
    await page.press("LCOD_LBL_EDIT");
    expect(await (await window.getHarness(MatSlideToggleHarness)).isDisabled()).toBe(true);
    expect(await (await page.host()).text()).toContain("LCOD_LBL_CANNOT_PASSIVE_PARAMETER_DEFINITIONS_EXIST");
    // An entry in use gets an error notice at once, without a question first.
    await page.press("LCOD_LBL_DELETE");
    expect(back.notices).toEqual([["error", "LCOD_LBL_CANNOT_DELETE_PARAMETER_DEFINITIONS_EXIST"]]);
    await (await page.getField("LCOD_LBL_NAME")).setValue("PER DAY");
    await page.press("LCOD_LBL_SAVE");
    expect(entries().find(3)).toMatchObject({ Name: "PER DAY", PropertyCount: 1, StatusId: 1 });
  });

  it("stays on where others have begun to use it, and the page says why", async () => {
    const { Id } = create();
    const page = await open(`operation/generated-operation/${String(Id)}`);
    await page.press("LCOD_LBL_EDIT");
    await (await page.getField("LCOD_LBL_NAME")).setValue("MEAN");
    await (await window.getHarness(MatSlideToggleHarness)).uncheck();
    // The use is added behind the page's back, after it has loaded the entry, so the page still
    // takes the entry for unused when saving.
    back.sandbox.db.create("system", "ParameterDefinition", { GeneratedOperationId: Id, ParameterId: 4 });
    await page.press("LCOD_LBL_SAVE");
    const reason = "Kayıt bu arada değişti. LCOD_LBL_CANNOT_PASSIVE_PARAMETER_DEFINITIONS_EXIST";
    // The first save is refused as a whole: one notice tells that the record changed meanwhile and
    // why it can't be switched off, and the stored name is still AVERAGE.
    expect([back.notices, entries().find(Id)!["Name"]]).toEqual([[["error", reason]], "AVERAGE"]);
    // A second save goes through with the typed name kept and the status back at 1, although the
    // toggle had been switched off.
    await page.press("LCOD_LBL_SAVE");
    expect(entries().find(Id)).toMatchObject({ Name: "MEAN", StatusId: 1 });
  });

  it("is deleted as it was stored, after a question", async () => {
    const { Id } = create();
    const page = await open(`operation/generated-operation/${String(Id)}`);
    await page.press("LCOD_LBL_EDIT");
    await (await page.getField("LCOD_LBL_NAME")).setValue("typed");
    // Declining comes first and must leave the status at 1; accepting then deletes.
    for (const answer of [false, true]) {
      await page.press("LCOD_LBL_DELETE");
      await (await vi.waitFor(() => window.getHarness(QuestionHarness))).answer(answer);
      // The question has to be gone before the next round, which would otherwise find the old one.
      await vi.waitFor(async () => expect(await window.getHarnessOrNull(QuestionHarness)).toBeNull());
      if (!answer) expect(entries().find(Id)!["StatusId"]).toBe(1);
    }
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe("/config/operation"));
    // Deleting keeps the row and sets its status to 3. The name stays AVERAGE, so what was typed
    // but not saved isn't stored along the way.
    expect(entries().find(Id)).toMatchObject({ Name: "AVERAGE", StatusId: 3 });
  });

  it("stays open for editing once it is added, with all that was typed before the back end took it", async () => {
    const page = await open("operation/generated-operation/new");
    await (await page.getField("LCOD_LBL_NAME")).setValue("OFFSET");
    // A name alone isn't enough, as an operation also requires its property count.
    expect(await page.isDisabled("LCOD_LBL_ADD")).toBe(true);
    await (await page.getField("LCOD_LBL_PROPERTY_COUNT")).setValue("2");
    // Only the first POST fails, so the first press stores nothing and the second sends the same
    // fields again without retyping.
    back.sandbox.switches.next({ path: "GeneratedOperations", method: "POST", status: 500, times: 1 });
    await page.press("LCOD_LBL_ADD");
    await page.press("LCOD_LBL_ADD");
    const [{ Id, ...stored }] = entries().where("Name", "OFFSET");
    expect(stored).toMatchObject({ PropertyCount: 2, StatusId: 1 });
    await vi.waitFor(() =>
      expect(TestBed.inject(Router).url).toBe(`/config/operation/generated-operation/${String(Id)}`),
    );
    // The address now carries the new Id, and the buttons are those of editing: save, cancel and
    // delete instead of add.
    const next = await window.getHarness(ZepDetailPageHarness);
    expect(await next.getButtons()).toEqual(["LCOD_LBL_SAVE", "LCOD_LBL_CANCEL", "LCOD_LBL_DELETE"]);
  });

  it("belongs to the system or to those who may change the catalogue", async () => {
    const locked = await open("definition/parameter-source/1");
    expect(await locked.isDisabled("LCOD_LBL_EDIT")).toBe(true);
    // A second page with other rights needs a fresh testing module.
    TestBed.resetTestingModule();
    const read = await open("operation/generated-operation/3", [Abilities.parameterView]);
    // Without the right to configure there is no edit button at all, whereas the system's own
    // entry above shows a disabled one.
    expect(await read.getButtons()).toEqual([]);
  });

  it("can't be added by its address without the right to it", async () => {
    window = await openPage("/config/operation/padas-source/new", [Abilities.parameterView]);
    expect(TestBed.inject(Router).url).not.toContain("padas-source");
  });
});
