/*
 * Checks that the newest time heard for a product wins, whichever reader brought it, and that a
 * failed request for its position leaves that time unknown.
 */
import { TestBed } from "@angular/core/testing";

import type { GpsListRow } from "~/models/system/records";
import { TestSandbox } from "~/testing/sandbox";
import { LastMessages } from "./last-messages";

describe("when a unit spoke last", () => {
  const back = new TestSandbox({ vehicles: 5 });
  const at = (hour: number) => `2026-05-04T${String(hour).padStart(2, "0")}:00:00`;
  const said = (hour: number) => ({ DeviceDateTime: at(hour) });
  const row = (hour: number) => ({ ProductId: 1, CalculatedStatus: 1, ...said(hour) }) as GpsListRow;

  it("is the newest that anybody has read, whoever that was", () => {
    const messages = TestBed.inject(LastMessages);
    expect([messages.at(1), messages.of({ ...row(8), DeviceDateTime: null })]).toEqual([undefined, undefined]);
    // Null times and the later, older 9 and 7 must not displace 10, and the 23 belongs to product
    // 2. So a row that says 8 gives 10, while a row that says 11 keeps its own time.
    messages.hear(1, [said(9), said(10), { DeviceDateTime: null }]);
    messages.hear(1, [said(7)]);
    messages.hear(2, [said(23)]);
    const hours = [messages.of(row(8)), messages.of(row(11))].map((time) => new Date(time!).getUTCHours());
    expect(hours).toEqual([10, 11]);
  });

  it("counts where it was, and does without that where it can't be read", async () => {
    const messages = TestBed.inject(LastMessages);
    back.sandbox.switches.next({ path: "GpsLists/ByProduct", status: 500 });
    await messages.ask(1);
    expect(messages.at(1)).toBeUndefined();
    // The failure was meant for one request, so the same question is answered now.
    await messages.ask(1);
    expect(messages.at(1)).toBeGreaterThan(0);
  });
});
