/*
 * Reads the same window of values through both branches of valuesOf and expects equal counts and
 * equal times, so that the shortcut for a page of the newest values keeps agreeing with the full
 * read.
 */
import { TestClient } from "../../test-client.ts";

describe("The values of products", () => {
  const client = new TestClient();
  beforeAll(async () => {
    await client.open();
    await client.signIn("admin@example.com");
  });
  afterAll(() => client.close());

  it("are the same on pages that are cut out quickly", async () => {
    const products = client.db.source("system", "Product").where("$company", 29).slice(0, 12);
    const body = {
      ProductIds: products.map(({ Id }) => Id),
      ParameterIds: [95, 4, 999],
      MinDate: new Date(Date.now() - 3 * 86_400_000).toISOString(),
      MaxDate: new Date(Date.now() - 86_400_000).toISOString(),
    };
    const read = (order: string) =>
      client.read(
        `POST history/ParameterHistories?$count=true&$filter=Value ne null&$orderby=${order}&$top=20&$skip=15`,
        body,
      );
    // The second sort key makes the order unusual for isNewestFirst, which sends that read down
    // the longer branch.
    const [quick, sifted] = [await read("DeviceDateTime desc"), await read("DeviceDateTime desc, Id desc")].map(
      (reply) => reply as { "@odata.count": number; value: Record<string, unknown>[] },
    );
    expect(quick["@odata.count"]).toBe(sifted["@odata.count"]);
    // Only times are compared, because rows that share a time may stand in a different order in
    // the two replies.
    const times = (rows: typeof quick.value) => rows.map(({ DeviceDateTime }) => DeviceDateTime);
    expect(times(quick.value)).toEqual(times(sifted.value));
    expect(quick.value).toHaveLength(20);
  });
});
