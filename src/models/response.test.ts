/*
 * Builds list replies from raw bodies and checks rows, count and the single record, then what
 * happens to bodies without a list.
 */
import { listOf, Response } from "./response";

describe("Response", () => {
  // A missing count, or one of 0, falls back to the number of rows. A count of 1 with no rows
  // gives no record, as there is no first row to take.
  it.each([
    ["a page of many", { "@odata.count": 57, value: [1, 2] }, 57, undefined],
    ["one record without a count", { value: [7] }, 1, 7],
    ["a page behind the only record", { "@odata.count": 1, value: [] }, 1, undefined],
    ["nothing", { "@odata.count": 0, value: [] }, 0, undefined],
  ])("reads %s", (_name, body, totalCount, data) => {
    expect(new Response(body, 200)).toMatchObject({ dataList: body.value, totalCount, data, status: 200 });
  });

  it("fails where there is no list, instead of showing an empty one", () => {
    expect(() => new Response({ error: "x" }, 200)).toThrow();
    expect(() => new Response(null, 204)).toThrow();
    // What a write was to change may have changed all the same.
    const fail = () => listOf({ status: 200, body: null, unconfirmed: "POST" });
    expect(fail).toThrow(expect.objectContaining({ status: 200, mayBeDone: true }));
  });
});
