/*
 * Opens pages under chosen rights against the sandbox and checks what the address, the requests
 * and the document then show. The cases cover addresses for new records, pages that load two parts
 * at once, and links that depend on a further right. They share one sandbox, so a spy set in a
 * case has to be taken off again at its end.
 */
import { TestBed } from "@angular/core/testing";
import { Router } from "@angular/router";

import { Abilities } from "~/models/abilities";
import { openPage } from "~/testing/open-page";
import { TestSandbox } from "~/testing/sandbox";

const { login, productView, maintenanceListView, geofenceView, geofenceAdd, groupView, mapView } = Abilities;

describe("the pages", () => {
  const back = new TestSandbox();

  it.each<[string, ...Abilities[]]>([
    ["devices", Abilities.deviceView],
    ["simcards", Abilities.simcardView],
    // Whoever may not say where a unit stands in the tree could never store a new one.
    ["units", Abilities.unitView, Abilities.unitAdd],
    ["user-operator", Abilities.userOperatorView],
  ])("for new %s lead to the list whoever may add none", async (path, ...rights) => {
    await openPage(`/${path}/new`, rights);
    expect(document.querySelector("zep-list-page .add")).toBeNull();
    expect(TestBed.inject(Router).url).toBe(`/${path}`);
  });

  it.each([
    ["roles/2", Abilities.roleView, /Roles|Abilities/],
    ["units/3", Abilities.unitView, /Units/],
    ["translations", Abilities.translationView, /Roles|Languages/],
  ])("at %s ask for their two parts side by side", async (path, ability, parts) => {
    const answers = Promise.withResolvers<void>();
    let requests = 0;
    const calls = vi.spyOn(back.sandbox.switches, "surprise").mockImplementation(async (_method, url) => {
      // The comma counts the request before it waits, so held requests are in the count too. Were
      // the second part asked for only after the first had arrived, the count would stay at 1 and
      // the wait for 2 would fail.
      if (parts.test(url)) await (requests++, answers.promise);
      return false;
    });
    // Not awaited yet, as the page may not finish opening while its answers are held back.
    const opening = openPage(`/${path}`, [ability]);
    await vi.waitFor(() => expect(requests).toBe(2));
    answers.resolve();
    await opening;
    calls.mockRestore();
  });

  const ways = [
    { path: "/home", rights: [login], more: productView, way: "app-dashboard-working-hours a[href]" },
    { path: "/maintenances/definitions", rights: [maintenanceListView], more: Abilities.maintenanceView, way: "td a" },
    { path: "/geofences", rights: [geofenceView, geofenceAdd], more: mapView, way: "[aria-label=LCOD_LBL_ADD]" },
    { path: "/product-groups", rights: [groupView], more: mapView, way: "zep-side-list .action" },
  ];
  // Four ways, each with and without the further right, make eight cases.
  it.each(ways.flatMap((way) => [true, false].map((isOpen) => ({ ...way, isOpen }))))(
    "have a way from $path to others that are open: $isOpen",
    async ({ path, rights, more, way, isOpen }) => {
      await openPage(path, isOpen ? [...rights, more] : rights);
      // Rows have to be there first: on a page still empty, a missing link would prove nothing.
      await vi.waitFor(() => expect(document.querySelector("tr.row, app-dashboard-working-hours li")).not.toBeNull());
      expect(document.querySelector(way) !== null).toBe(isOpen);
    },
  );
});
