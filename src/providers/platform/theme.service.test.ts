/*
 * Checks how ThemeService fills, keeps and drops the theme in localStorage. The service reads the
 * storage when it is created, so a test stores its value before it first calls themes, which then
 * gives the same instance throughout that test.
 */
import { TestBed } from "@angular/core/testing";

import { localKeys } from "~/models/storage-keys";
import { ThemeService } from "./theme.service";

describe("ThemeService", () => {
  const themes = () => TestBed.inject(ThemeService);
  it("completes what is stored, and follows other windows", () => {
    localStorage.setItem(localKeys.companyThemeInfo, '{"WebTitle":"Dorvin","Extra":1}');
    const titles: string[] = [];
    themes()
      .getThemeObservable()
      .subscribe(({ WebTitle }) => titles.push(WebTitle));
    expect(themes().getTheme()).toMatchObject({ WebTitle: "Dorvin", FaviconLogoPath: "favicon.ico", Extra: 1 });

    localStorage.clear();
    // Raised by hand, as a browser tells only other windows of a change.
    window.dispatchEvent(new StorageEvent("storage", { key: localKeys.companyThemeInfo }));
    expect(titles).toEqual(["Dorvin", "ZEP"]);
  });

  it("takes the defaults where the stored theme can't be read", () => {
    const error = vi.spyOn(console, "error").mockImplementation(() => undefined);
    localStorage.setItem(localKeys.companyThemeInfo, "{");
    expect(themes().getTheme()).toEqual(themes().getDefaultTheme());
    // The text is parsed once, at creation; getTheme gives the value kept since.
    expect(error).toHaveBeenCalledOnce();
  });

  it("keeps a change for the next start until it is cleared", () => {
    themes().login({ WebTitle: "New" });
    expect(JSON.parse(localStorage.getItem(localKeys.companyThemeInfo)!)).toMatchObject({ WebTitle: "New" });
    themes().logout();
    expect([localStorage.length, themes().getTheme().WebTitle]).toEqual([0, "ZEP"]);
  });

  it("darkens colours", () => {
    // At 50 percent 2D is 45, halved to 22.5 and cut to 22, which is 16 in hexadecimal. The digits
    // come back in lower case even at 0 percent.
    expect([0, 50, 100].map((percent) => themes().darkenColor("#2D323E", percent))).toEqual([
      "#2d323e",
      "#16191f",
      "#000000",
    ]);
  });
});
