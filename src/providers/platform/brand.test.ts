/*
 * Checks how a brand that is found, stored or selected reaches the code, the window's title and
 * its icon together. TestSandbox plays the back end, and a test can set its next answer through
 * `switches`. What a test puts into localStorage has to be there before Brand is first injected,
 * as Brand reads its code once, while it is made.
 */
import { TestBed } from "@angular/core/testing";

import { localKeys } from "~/models/storage-keys";
import { CompanyService } from "~/providers/entities/company.service";
import { TestSandbox } from "~/testing/sandbox";
import { AppWindow } from "./app-window";
import { Brand } from "./brand";

describe("Brand", () => {
  const back = new TestSandbox();
  // AppWindow looks the icon up by this id and does nothing without it, so the element has to be
  // in the document.
  const icon = document.head.appendChild(Object.assign(document.createElement("link"), { id: "appFaviconV2" }));
  const shown = () => {
    const brand = TestBed.inject(Brand);
    // The title is written in an effect; without the tick it would still be that of the state
    // before.
    TestBed.tick();
    return [brand.code(), document.title, icon.getAttribute("href")?.split("/").at(-1)];
  };

  it("is the maker's until one is found, whose pictures, title and icon hold at once", async () => {
    const brand = TestBed.inject(Brand);
    TestBed.inject(AppWindow).setPage("LCOD_LBL_MAP");
    expect(shown()).toEqual(["dvn", "ZEP | LCOD_LBL_MAP", "favicon.ico"]);
    await brand.find(31);
    expect(shown()).toEqual(["hlv", "Halvane | LCOD_LBL_MAP", "hlv_favicon.ico"]);
    // The code stands between the image folder and the path: "assets/images/" + "hlv" + "/" +
    // "logos/dorvin-logo.svg".
    expect(brand.picture("logos/dorvin-logo.svg")).toBe("assets/images/hlv/logos/dorvin-logo.svg");
    await brand.find(34);
    expect(shown()).toEqual(["qmr", "ZEP | LCOD_LBL_MAP", "qmr_favicon.ico"]);
    expect(localStorage.getItem(localKeys.company)).toBe("qmr");
  });

  it("stays as it is when nobody tells another", async () => {
    localStorage.setItem(localKeys.company, "hlv");
    // `find` catches the failure and warns; the spy keeps that out of the test's output.
    vi.spyOn(console, "warn").mockImplementation(() => undefined);
    back.sandbox.switches.next({ status: 500 });
    await TestBed.inject(Brand).find(29);
    expect(TestBed.inject(Brand).code()).toBe("hlv");
  });

  it("drops the theme of the brand before", async () => {
    localStorage.setItem(localKeys.companyThemeInfo, '{"LoginScreenLogoPath":"old.svg","WebTitle":null}');
    const brand = TestBed.inject(Brand);
    expect(brand.theme().LoginScreenLogoPath).toBe("old.svg");
    // Without ThemeData the stored theme is removed before the themes are loaded again, so
    // "old.svg" gives way to the default logo.
    back.sandbox.switches.next({ status: 200, body: '{"AssetPath":"qmr","ThemeData":null}' });
    await brand.find(34);
    expect(brand.theme().LoginScreenLogoPath).toBe("halvane-logo.svg");
  });

  it("asks by the page's address without what stands behind its path", async () => {
    const companies = TestBed.inject(CompanyService);
    // The brackets reach a member that TypeScript would not let the test name with a dot.
    const asked = vi.spyOn(companies["restService"], "get");
    await companies.getBaseUrls("https://hlv.example.com/reset-password?token=secret#a");
    // Takes the second argument of the first call; both the query and the fragment have to be gone
    // from the header.
    expect(asked.mock.calls[0][1]).toEqual({ headers: { "Client-Url": "https://hlv.example.com/reset-password" } });
  });

  it("names the sign-in page in the window's title", () => {
    TestBed.inject(CompanyService).setSelectedTemplate("hlv", "/login");
    expect(shown()).toEqual(["hlv", "Halvane | LCOD_LBL_LOGIN", "hlv_favicon.ico"]);
    // Null selects nothing, and the stored code stays.
    TestBed.inject(CompanyService).setSelectedTemplate(null, "/login");
    expect(localStorage.getItem(localKeys.company)).toBe("hlv");
  });
});
