/*
 * Sends real router navigations through the guard and checks where they land, which restarts they
 * cause and which visits are recorded. `keep` writes a session straight into `localStorage`, where
 * the guard's token storage reads it, while `Configure` holds the token of the running window. The
 * sandbox collects the restarts and the table of recorded actions.
 */
import { Component } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { NavigationCancel, provideRouter, Router } from "@angular/router";
import { RouterTestingHarness } from "@angular/router/testing";
import { format } from "date-fns";

import { environment } from "~/environments/environment";
import { Abilities } from "~/models/abilities";
import { Configure } from "~/models/configure";
import type { NavigationItem } from "~/models/menu";
import { AppWindow } from "~/providers/platform/app-window";
import { Texts } from "~/providers/texts/texts";
import { TestSandbox } from "~/testing/sandbox";
import { guarded } from "./auth-guard";
import { NavigationService } from "./navigation.service";

@Component({ template: "" })
class Page {}

describe("AuthGuard", () => {
  const back = new TestSandbox();
  // Without an `ability` the guard lets a signed-in user through before it looks at rights or sets
  // the title.
  const page = (path: string, ability?: Abilities) => ({
    path,
    component: Page,
    canActivate: [guarded],
    data: { ability, title: `LCOD_${path}` },
  });

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          page("maps", Abilities.mapView),
          page("products", Abilities.productView),
          page("faults", Abilities.alarmListView),
          page("reset-password"),
          { path: "login", component: Page },
          { path: "no-access", component: Page },
          { path: "**", redirectTo: "/maps" },
        ]),
      ],
    });
  });

  /** A session as the sign-in leaves it; `minutes` until it ends. */
  function keep(rights: number[], { minutes = 5, companyId = "29" } = {}) {
    // Negative minutes give an end in the past: -1 lies 60,000 ms back, so the session has
    // expired.
    const end = format(Date.now() + minutes * 60_000, "yyyy/MM/dd HH:mm:ss");
    // The token must equal the one in `Configure`, or the guard restarts before it checks anything
    // else. Rights are stored as strings because the guard compares them with `String(...)` of an
    // ability.
    const session = { token: Configure.UserToken, userRole: rights.map(String), tokenExpiredTime: end, companyId };
    for (const [key, value] of Object.entries(session)) localStorage.setItem(`session.${key}`, JSON.stringify(value));
  }

  function showMenu(...urls: string[]) {
    const items = urls.map((url): NavigationItem => ({ id: url, title: "", translate: "", type: "item", url }));
    TestBed.inject(NavigationService).register("main", items);
    TestBed.inject(NavigationService).setCurrentNavigation("main");
  }

  async function landing(url: string): Promise<string> {
    await (await RouterTestingHarness.create()).navigateByUrl(url);
    return TestBed.inject(Router).url;
  }

  it("asks for a sign-in and keeps the address that shows", async () => {
    window.history.replaceState(null, "", "/products/12?tab=faults");
    // An empty token equals the guard's fallback for a missing one, so this leads to the sign-in
    // and not to a restart.
    Configure.setUserToken("");
    expect(await landing("/products")).toBe("/login");
    // The kept address comes from the window, not from the route asked for, hence the product page
    // and not `/products`.
    expect(Configure.beforeLoginUrl).toBe("/products/12?tab=faults");
    window.history.replaceState(null, "", "/");
    back.signIn("admin@example.com");
  });

  it.each([
    ["has expired", { minutes: -1 }],
    ["belongs to another company", { companyId: "31" }],
  ])("ends a session that %s and starts anew", async (_what, session) => {
    keep([41], session);
    // Not awaited, as the guard answers with a promise that never settles once it ends the
    // session.
    void landing("/maps");
    await vi.waitFor(() => expect(back.restarts).toEqual(["here"]));
    expect(localStorage.getItem("session.token")).toBeNull();
  });

  it.each(["begun", "ended"])("starts anew at the wanted page when another window has %s a session", async (what) => {
    keep([41]);
    // Stored values are JSON, so the token needs its inner quotes. Both cases differ from the
    // token in `Configure`: one by another text, the other by being empty.
    if (what === "begun") localStorage.setItem("session.token", '"another"');
    else localStorage.removeItem("session.token");
    void landing("/maps?tab=1");
    await vi.waitFor(() => expect(back.restarts).toEqual(["/maps?tab=1"]));
  });

  it("takes users of any company where none is configured", async () => {
    const { companyId } = environment;
    // With null the guard doesn't compare companies at all, so a user of company 31 gets in.
    environment.companyId = null;
    keep([41], { companyId: "31" });
    expect(await landing("/maps")).toBe("/maps");
    environment.companyId = companyId;
  });

  // Rights must match whole: 153 contains 53 but doesn't open the products, and right 41 then
  // leads to the map. Without 41 the first menu page that the rights open is taken, and `/gone`,
  // which has no route of its own, is passed over.
  it.each([
    { rights: [41, 53], menu: [], asked: "/products", lands: "/products" },
    { rights: [41, 153], menu: [], asked: "/products", lands: "/maps" },
    { rights: [8], menu: ["/maps", "/products", "/faults"], asked: "/maps", lands: "/faults" },
    { rights: [8], menu: ["/gone", "/faults"], asked: "/maps", lands: "/faults" },
    { rights: [], menu: ["/maps", "/faults"], asked: "/maps", lands: "/no-access" },
  ])("leads a user with the rights $rights from $asked to $lands", async ({ rights, menu, asked, lands }) => {
    keep(rights);
    showMenu(...menu);
    const refused: string[] = [];
    const router = TestBed.inject(Router);
    // A redirect from the guard cancels the navigation first, so a refused page appears here under
    // the address asked for.
    router.events.subscribe((event) => event instanceof NavigationCancel && refused.push(event.url));
    expect(await landing(asked)).toBe(lands);
    // What the client tries out by itself stands in no record.
    expect(refused).toEqual(asked === lands ? [] : [asked]);
  });

  it("names the page in the window's title, also once its text has come", async () => {
    keep([41]);
    await landing("/maps");
    TestBed.inject(Texts).setTable("tr", { LCOD_maps: "Harita" });
    // Runs pending effects, so that the window's title can follow a text that arrived after the
    // landing.
    TestBed.tick();
    expect([TestBed.inject(AppWindow).pageTitle(), document.title]).toEqual(["Harita", "ZEP | Harita"]);
  });

  it("has each visit recorded, but never the key to a new password", async () => {
    back.signIn("admin@example.com");
    keep([41]);
    const actions = back.table("UserAction", "auth");
    // The sign-in may leave records of its own, so only those after this count are compared.
    const before = actions.all().length;
    // The guard's RxJS `timer` runs on `setInterval`. Faking that alone lets the test skip the two
    // seconds while other timers stay real.
    vi.useFakeTimers({ toFake: ["setInterval"] });
    const harness = await RouterTestingHarness.create();
    for (const url of ["/products", "/maps?tab=1", "/reset-password?token=secret"]) await harness.navigateByUrl(url);
    await vi.advanceTimersByTimeAsync(2000);
    vi.useRealTimers();
    // Three navigations make four records: `/products` is refused and its redirect to `/maps` is a
    // visit too.
    await vi.waitFor(() => expect(actions.all()).toHaveLength(before + 4));
    const visits = actions.all().slice(before);
    // The refusal clears the right found, which `String` turns into "undefined". The page for a
    // new password asks for no right, so its record still carries 41 from the map before it.
    expect(visits.map(({ Url, AttemptStatus, Roles }) => [Url, AttemptStatus, Roles])).toEqual(
      expect.arrayContaining([
        ["/products", "Failure", "undefined"],
        ["/maps", "Success", "41"],
        ["/maps?tab=1", "Success", "41"],
        ["/reset-password", "Success", "41"],
      ]),
    );
  });
});
