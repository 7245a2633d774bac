/*
 * Writes addresses through the setting and reads back what was kept: path and query of an own
 * page, or nothing.
 */
import { Configure } from "./configure";
import { tabKeys } from "./storage-keys";

describe("the address to return to", () => {
  const kept = (address: string) => {
    Configure.beforeLoginUrl = address;
    return Configure.beforeLoginUrl;
  };

  it("is a page of this application, with the tab that was open", () => {
    expect(kept(`${location.origin}/products/12?tab=faults#top`)).toBe("/products/12?tab=faults");
    expect(kept("")).toBe("");
  });

  it.each([
    "//evil.example",
    "/\\evil.example",
    "/\t/evil.example",
    "https://evil.example/maps",
    "javascript:alert(1)",
    "/.//evil.example",
    "/login",
    "/login/filo",
    "/reset-password?token=a",
  ])("is never %j, wherever that comes from", (address) => {
    // A good address is stored first, so an empty answer shows that a refused one also clears what
    // was there.
    Configure.beforeLoginUrl = "/maps";
    expect(kept(address)).toBe("");
    // Written past the setter, so that reading has to check the address by itself.
    sessionStorage.setItem(tabKeys.beforeLoginUrl, address);
    expect(Configure.beforeLoginUrl).toBe("");
  });
});
