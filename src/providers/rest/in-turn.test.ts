/*
 * Holds one write open by hand and watches the order in which others run.
 */
import { TestBed } from "@angular/core/testing";

import { InTurn } from "./in-turn";

it("what is sent of a record waits for what was sent of it before, whatever comes of that, and for nothing else", async () => {
  const writes = TestBed.inject(InTurn);
  const done: string[] = [];
  const write = (name: string) => () => Promise.resolve(void done.push(name));
  const { promise, reject } = Promise.withResolvers<void>();
  const first = writes.begin("Simcards/1", () => promise);
  const others = [writes.begin("Simcards/1", write("second")), writes.send("Simcards/1", write("third"))];
  // Another record has no former write, so this one runs at once. Awaiting it gives the held ones
  // their chance to overtake, which they mustn't take.
  await writes.send("Simcards/2", write("other"));
  expect(done).toEqual(["other"]);
  reject(new Error("Refused"));
  await expect(first).rejects.toThrow("Refused");
  await Promise.all(others);
  expect(done).toEqual(["other", "second", "third"]);
});
