/*
 * Checks what callers learn when a write succeeds, is refused or gets no answer. The second suite
 * runs each failure through `followed` for the reread, then through `removed` for the verdict.
 */
import { HttpError } from "~/models/http-error";
import { Response } from "~/models/response";
import { followed, removed, written } from "./written";

describe("written", () => {
  it("goes on after a success alone, and keeps nothing back but the refusal of the write itself", async () => {
    const refusal = new HttpError(500, "Busy", "/things");
    const next = vi.fn();
    expect(await written(Promise.reject(refusal), next)).toBe(false);
    expect(await written(Promise.resolve(7), next)).toBe(true);
    expect(next.mock.calls).toEqual([[7]]);
    await expect(written(Promise.reject(new TypeError()))).rejects.toThrow(TypeError);
    // `next` runs outside the `try`, so its own HttpError reaches the caller instead of becoming
    // `false`.
    await expect(written(Promise.resolve(7), () => Promise.reject(refusal))).rejects.toBe(refusal);
  });
});

describe("what is done to an entry of a list", () => {
  const lost = new HttpError(0, "", "", "DELETE");
  // Without rows `data` is falsy and the record counts as gone; one empty object is enough for it
  // to stay.
  const found = (...rows: unknown[]) => Promise.resolve(new Response(rows, 200));
  const unknown = () => Promise.reject(new HttpError(0, "", ""));

  // The refusal's `find` would say gone and that of the 404 would fail, so both verdicts must come
  // from the status alone.
  it.each([
    { after: "a refusal", failure: new HttpError(403, "", ""), isReadAnew: false, find: () => found(), isGone: false },
    { after: "a lost answer", failure: lost, isReadAnew: true, find: () => found(), isGone: true },
    { after: "a lost request", failure: lost, isReadAnew: true, find: () => found({}), isGone: false },
    { after: "a lost line", failure: lost, isReadAnew: true, find: unknown, isGone: false },
    { after: "others", failure: new HttpError(404, "", ""), isReadAnew: true, find: unknown, isGone: true },
  ])("shows as it may stand after $after", async ({ failure, isReadAnew, find, isGone }) => {
    const readAnew = vi.fn();
    expect(await followed(Promise.reject(failure), readAnew)).toBe(false);
    expect(readAnew).toHaveBeenCalledTimes(Number(isReadAnew));
    expect(await removed(Promise.reject(failure), find)).toBe(isGone);
  });
});
