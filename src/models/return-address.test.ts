import { Configure } from "./configure";
import { tabKeys } from "./storage-keys";

describe("the address to return to", () => {
  const kept = (address: string) => {
    Configure.beforeLoginUrl = address;
    return Configure.beforeLoginUrl;
  };

  it("is a page of this application, without its query", () => {
    expect(kept("/products/12?tab=faults")).toBe("/products/12");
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
    Configure.beforeLoginUrl = "/maps";
    expect(kept(address)).toBe("");
    sessionStorage.setItem(tabKeys.beforeLoginUrl, address);
    expect(Configure.beforeLoginUrl).toBe("");
  });
});
