/*
 * Checks the home page as a whole against a sandboxed back end, and apart from it the two
 * calculations behind its drawings, scaleTo and sharesOf. The page test sets its answers before
 * the page opens, because the requests start with the page.
 */
import { Abilities } from "~/models/abilities";
import { ConstantParameterUnitTypes } from "~/models/constant-parameter-unit-types";
import { ConstantParameters } from "~/models/constant-parameters";
import { openPage } from "~/testing/open-page";
import { TestSandbox } from "~/testing/sandbox";
import { scaleTo } from "./scale";
import { sharesOf } from "./shares";

describe("the home page", () => {
  const back = new TestSandbox();
  const card = (title: string) => document.querySelector(`home-card[aria-label="${title}"]`)?.textContent ?? "";

  it("has the other cards when one of them can't be read", async () => {
    back.sandbox.switches.next({ path: "TotalCounts", status: 500 });
    back.sandbox.switches.next({ path: "GeofenceDefinitions", status: 500 });
    // The DataObject is broken JSON on purpose: the event must still show, with the 14 of its
    // date.
    const events = [{ Id: 1, DataObject: "{", EventType: { EventTypeTemplate: [] }, CreatedDateTime: "2026-03-14T07:22:00Z" }]; // prettier-ignore
    back.sandbox.switches.next({ path: "EventList", status: 200, body: JSON.stringify({ value: events }) });
    // 90 minutes have to come out as 1.50 hours further down.
    const hours = { ParameterId: ConstantParameters.workingHour, Value: 90, ParameterUnitTypeId: ConstantParameterUnitTypes.minute }; // prettier-ignore
    const products = [{ Id: 7, Name: "<b>x</b>", PeriodicParameterValue: [hours] }];
    // The markup in the product's name must appear as plain text, tags included.
    back.sandbox.switches.next({ path: "api/Products", status: 200, body: JSON.stringify({ value: products }) });
    await openPage("/home", [Abilities.login]);
    await vi.waitFor(() => expect(document.querySelector(".totals")?.textContent).toContain("Değerler okunamadı"));
    await vi.waitFor(() => expect(card("LCOD_LBL_GEOFENCES")).toContain("Liste okunamadı"));
    await vi.waitFor(() => expect(card("LCOD_LBL_NOTIFICATIONS")).toMatch(/-\s*14/));
    await vi.waitFor(() => expect(card("LCOD_LBL_WORKING_HOURS")).toMatch(/<b>x<\/b>\s*1\.50/));
    // The retry counts on an answer this time, though the first request for the totals got a 500.
    document.querySelector<HTMLElement>(".totals button")!.click();
    await vi.waitFor(() => expect(card("LCOD_LBL_GENERAL_STATISTICS")).toContain("LCOD_LBL_IGNITION_ON"));
    // Trying the totals again leaves the failed list of geofences as it was.
    expect(card("LCOD_LBL_GEOFENCES")).toContain("Liste okunamadı");
  });

  it.each([
    [192, 200, [0, 50, 100, 150, 200]],
    [7, 8, [0, 2, 4, 6, 8]],
    [1, 1, [0, 1]],
  ])("draws %i on a scale to %i", (most, max, labels) => {
    // For 192 the steps tried are 50, 100, 200 and 500; 192 / 50 is 3.84, at most 4, so four steps
    // of 50 reach 200.
    const scale = scaleTo(most, false);
    expect(scale.max).toBe(max);
    expect(scale.ticks.flatMap(({ label }) => label ?? [])).toEqual(labels);
  });

  it("gives everything that there is a share, and all parts away", () => {
    // Of 120 parts, 1 in 1000 rounds to 0 but is raised to 1, and 999 rounds to 120. That makes
    // 121, so the largest gives one back and has 119.
    expect(sharesOf([1, 0, 999], 120)).toEqual([1, 0, 119]);
    expect(sharesOf([0, 0, 0], 120)).toEqual([0, 0, 0]);
  });
});
