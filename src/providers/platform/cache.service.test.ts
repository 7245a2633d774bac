/*
 * Checks how long, for whom and where CacheService keeps a value. Each test starts with the list
 * [1] stored for two minutes for company "29", under a clock that moves only when told.
 */
import { TestBed } from "@angular/core/testing";

import { SessionStore } from "~/providers/session/session-store";
import { CacheService } from "./cache.service";

describe("CacheService", () => {
  let cache: CacheService;
  let isInForce: boolean;
  beforeEach(() => {
    // Has to come before `setCache`, which reckons the expiry from Date.now().
    vi.useFakeTimers();
    cache = TestBed.inject(CacheService);
    isInForce = true;
    // Reads the variable at each call, so a test can end the session later on.
    vi.spyOn(TestBed.inject(SessionStore), "isInForce").mockImplementation(() => isInForce);
    cache.setCache("gpsList", [1], 2, "29");
  });
  afterEach(() => vi.useRealTimers());

  it("gives a value back until its time is over", () => {
    // Two minutes are 2 * 60 * 1000 = 120,000 ms. The last of them still counts; one more is too
    // late.
    vi.advanceTimersByTime(120_000);
    expect(cache.getCache("gpsList", "29")).toEqual([1]);
    vi.advanceTimersByTime(1);
    expect(cache.getCache("gpsList", "29")).toBeNull();
    expect(localStorage).toHaveLength(0);
  });

  it("keeps long lists off the device", () => {
    // One more than the 1000 entries that may go into the storage. The short list under the same
    // key is removed too, hence the length 0.
    const list = Array.from({ length: 1001 }, (_, index) => index);
    cache.setCache("gpsList", list, 2, "29");
    expect([localStorage.length, cache.getCache("gpsList", "29")]).toEqual([0, list]);
    vi.advanceTimersByTime(120_001);
    expect(cache.getCache("gpsList", "29")).toBeNull();
  });

  // Companies are compared strictly, so the number 29 is not "29". The second read shows that the
  // first has removed the entry.
  it.each([["30"], [29], [null]])("keeps it from company %j and removes it", (company) => {
    expect(cache.getCache("gpsList", company)).toBeNull();
    expect(cache.getCache("gpsList", "29")).toBeNull();
  });

  it("removes what it can't read", () => {
    // In turn: broken JSON, null, a value that is no record, and a record without an expiry.
    for (const text of ["{", "null", "3", '{"value":1}']) {
      localStorage.setItem("gpsList", text);
      expect(cache.getCache("gpsList")).toBeNull();
      expect(localStorage).toHaveLength(0);
    }
  });

  it("keeps nothing that comes in after the session has ended", () => {
    localStorage.clear();
    isInForce = false;
    cache.setCache("gpsList", [2], 2, "29");
    expect(localStorage).toHaveLength(0);
  });

  it("goes without when the storage is full", () => {
    // Only the next write fails. The old entry is removed before it, so the result is null and not
    // the outdated [1].
    vi.spyOn(Storage.prototype, "setItem").mockImplementationOnce(() => {
      throw new DOMException("full", "QuotaExceededError");
    });
    cache.setCache("gpsList", [2], 2, "29");
    expect(cache.getCache("gpsList", "29")).toBeNull();
  });
});
