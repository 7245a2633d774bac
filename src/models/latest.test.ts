/*
 * Starts three overlapping reads and settles the newest first, so that the two older ones settle
 * when they are already overtaken.
 */
import { Latest } from "./latest";

describe("Latest", () => {
  it("drops the reply and the failure of every read but the newest", async () => {
    const latest = new Latest();
    const seen: string[] = [];
    const reads = [0, 1, 2].map(() => Promise.withResolvers<string>());
    for (const read of reads)
      void latest.of(read.promise).then(
        (result) => seen.push(result),
        () => seen.push("failed"),
      );
    reads[2].resolve("newest");
    reads[0].resolve("oldest");
    reads[1].reject(new Error());
    // Promise callbacks run before a timer fires, so a push by an older read would show here.
    await new Promise((done) => setTimeout(done));
    expect(seen).toEqual(["newest"]);
  });
});
