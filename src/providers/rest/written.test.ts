import { HttpError } from "~/models/http-error";
import { written } from "./written";

describe("written", () => {
  it("goes on after a success alone, and keeps nothing back but the refusal of the write itself", async () => {
    const refusal = new HttpError(500, "Busy", "/things");
    const next = vi.fn();
    expect(await written(Promise.reject(refusal), next)).toBe(false);
    expect(await written(Promise.resolve(7), next)).toBe(true);
    expect(next.mock.calls).toEqual([[7]]);
    await expect(written(Promise.reject(new TypeError()))).rejects.toThrow(TypeError);
    await expect(written(Promise.resolve(7), () => Promise.reject(refusal))).rejects.toBe(refusal);
  });
});
