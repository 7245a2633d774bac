/*
 * Asks the history and system services about a generated company of 80 vehicles and checks mostly
 * that the answers agree with one another, not with fixed figures. The seed and the clock are
 * fixed, so that the data does not change from run to run. One store serves all the tests: the
 * maintenance test writes into it, and the map and totals test after it reads the changed store.
 * Requests pass through send, which splits a line into service, method, path and query.
 */
import { answer } from "../answer.ts";
import type { ServiceName } from "../schema.ts";
import { sampleData } from "../data/index.ts";
import type { Draft } from "../store.ts";

/** The sample company. */
const company = 29;
const db = sampleData({ vehicles: 80, seed: "test", now: new Date("2026-03-11T11:20:00Z") });

/** Sends a request such as "system GET Dashboard/TotalCounts". */
async function send<T>(request: string, body?: unknown): Promise<T> {
  // The query is undefined when there is no question mark. A line that does not fit the pattern
  // fails at the destructuring, because exec gives null.
  const [, service, method, path, search] = /^(\w+) (\w+) ([^?]+)(?:\?(.*))?$/.exec(request)!;
  const session = { userId: 1, unitId: 1, companyId: company };
  const text = body === undefined ? "" : JSON.stringify(body);
  return (await answer(db, session, {
    service: service as ServiceName,
    method,
    path,
    search,
    headers: {},
    body: text,
  })) as T;
}

interface Episode {
  FaultStartTime: string;
  FaultEndTime: string | null;
}

interface Series {
  Name: string;
  ParameterId?: number;
  Data: [number, number][];
}

describe("operations on what vehicles report", () => {
  it("draws counters as growing totals that agree with the cards", async () => {
    const period = { MinDate: "2026-03-02T00:00:00+03:00", MaxDate: "2026-03-09T00:00:00+03:00" };
    const request = { ...period, Ids: [1, 2, 3], ParameterId: 95, ReportDataProcessTypeId: 3 };
    const query = "selectionType=product&processType=sum&forAxisChart";
    const lines = await send<Series[]>(`history POST Reports/GetProductBasedReportResults?${query}=true`, request);
    const cards = await send<Series[]>(`history POST Reports/GetProductCardData?${query}=true`, request);
    const worked = cards.filter(({ ParameterId }) => ParameterId === 40000);
    // Parameter 95 drawn as a line and 40000 on the cards must name the same products in the same
    // order, which the pairing by index below relies on.
    expect(lines.map(({ Name }) => Name)).toEqual(worked.map(({ Name }) => Name));
    for (const [index, { Data }] of lines.entries()) {
      const totals = Data.map(([, value]) => value);
      expect(totals).toEqual(totals.toSorted((a, b) => a - b));
      // The first point shows where the counter stood at the end of its first hours.
      expect(Math.abs(totals.at(-1)! - totals[0] - worked[index].Data[0][0])).toBeLessThan(3);
    }
    // Without an axis the points hold no time: the first number of the first point is the value
    // itself.
    const values = await send<Series[]>(`history POST Reports/GetProductBasedReportResults?${query}=false`, request);
    expect(values.map(({ Data }) => Data[0][0])).toEqual(worked.map(({ Data }) => Data[0][0]));
  });

  it("gives each day of a period the hours worked on it, and shares all of them", async () => {
    const period = { MinDate: "2026-03-02T00:00:00+03:00", MaxDate: "2026-03-08T23:59:59+03:00" };
    const ask = async (of: string, ParameterId: number) => {
      const request = { ...period, Ids: [1], ParameterId, ReportDataProcessTypeId: 3 };
      const [{ Data }] = await send<Series[]>(
        `history POST Reports/GetProductBasedReportResults?selectionType=product&${of}`,
        request,
      );
      return Data;
    };
    const days = await ask("processType=max&forAxisChart=true", 40000);
    // Midnight at +03:00 is 21:00 UTC of the day before, so 2 to 8 March appear as 1 to 7 March.
    expect(days.map(([time]) => new Date(time).toISOString())).toEqual(
      [1, 2, 3, 4, 5, 6, 7].map((day) => `2026-03-0${day}T21:00:00.000Z`),
    );
    const worked = days.reduce((sum, [, hours]) => sum + hours, 0);
    // For both parameters the sum over the whole period must match the seven days added up, to
    // within 0.5.
    for (const parameter of [95, 40000]) {
      const [[total]] = await ask("processType=sum&forAxisChart=false", parameter);
      expect(Math.abs(total - worked)).toBeLessThan(0.5);
    }
  });

  it("compares units by everything below them, with the process asked for", async () => {
    const request = { Ids: [1, 40], ParameterId: 1, MinDate: "2026-03-09T00:00:00Z", MaxDate: "2026-03-11T00:00:00Z" };
    const value = async (process: string) => {
      const query = `processType=${process}&forAxisChart=false`;
      const series = await send<Series[]>(`history POST Reports/GetUnitBasedReportResults?${query}`, {
        ...request,
        ReportDataProcessTypeId: 1,
      });
      return series.map(({ Data }) => Data[0][0]);
    };
    const [least, mean, most] = await Promise.all(["min", "avg", "max"].map(value));
    for (const unit of [0, 1]) {
      expect(least[unit]).toBeLessThan(mean[unit]);
      expect(mean[unit]).toBeLessThan(most[unit]);
    }
    // With unit 40 below unit 1, the minimum of unit 1 also covers the vehicles of unit 40 and
    // cannot be higher. The two are equal when the same vehicle sets both.
    expect(least[0]).toBeLessThanOrEqual(least[1]);
    await expect(value("median")).rejects.toMatchObject({ status: 400 });
  });

  it("groups a fault into episodes and cuts them at the start of the window", async () => {
    const { value: faults } = await send<{ value: Draft[] }>("system GET FaultLists");
    let cut = 0;
    for (const fault of faults.slice(0, 30)) {
      const all = await send<Episode[]>("history POST FaultHistories/GetFaultHistoryGrouped", fault);
      expect(all.at(-1)).toMatchObject({ FaultStatus: fault["FaultStatus"], SPN: fault["Spn"] });
      // An episode without an end counts as 0 hours and is passed over; more than 20 leaves plenty
      // of room to cut one off the front.
      const long = all.find(({ FaultStartTime, FaultEndTime }) => hours(FaultStartTime, FaultEndTime) > 20);
      if (!long) continue;
      // One hour later, 3,600,000 ms, with the milliseconds cut off: 19 characters reach up to the
      // seconds.
      const start = new Date(Date.parse(long.FaultStartTime) + 3_600_000).toISOString().slice(0, 19) + "Z";
      const window = { ...fault, FaultStartTime: start, FaultEndTime: long.FaultEndTime };
      const [episode] = await send<Episode[]>("history POST FaultHistories/GetFaultHistoryGrouped", window);
      expect(episode).toEqual({ ...long, FaultStartTime: start });
      cut++;
    }
    // Guards the loop above, which would pass without checking a cut if no fault had a long
    // episode.
    expect(cut).toBeGreaterThan(0);
  });

  it("puts a maintenance in the place of the one before, which mends the product", async () => {
    const late = db
      .source("system", "ViewMaintenanceList")
      .all()
      .find((row) => row["FinalMaintenanceStatus"] === 0)!;
    const { MaintenanceId, ProductId, LocalMaintenanceNo, WorkingHour } = late;
    const { value: kilometres } = await send<{ value: Draft[] }>(
      `system GET PeriodicParameterValues/ByProduct(key=${ProductId})?$filter=ParameterId eq -1`,
    );
    // The serial code sent is null; storeMaintenance overwrites it with that of the product's
    // present device, which the last check of this test relies on.
    await send("system POST MaintenanceLists", {
      MaintenanceId,
      ProductId,
      LocalMaintenanceNo,
      MaintenanceDateTime: "2026-03-11T10:00:00+03:00",
      MaintenanceWorkingHour: WorkingHour,
      MaintenanceKm: kilometres[0]?.["Value"] ?? null,
      DeviceSerialCode: null,
      MaintenanceNotificationState: 0,
    });
    const { value } = await send<{ value: Draft[] }>(
      `system GET MaintenanceLists/ViewMaintenanceListByMaintenanceId(key=${MaintenanceId})?$filter=ProductId eq ${ProductId}`,
    );
    // One row, as the former entry of this product and maintenance was removed. 10:00 at +03:00 is
    // 07:00 UTC.
    expect(value).toMatchObject([{ FinalMaintenanceStatus: 2, MaintenanceDateTime: "2026-03-11T07:00:00Z" }]);
    expect(value[0]["DeviceSerialCode"]).toBe(late["DeviceSerialCode"]);
  });

  it("gives the map one row a product, and totals that add up", async () => {
    const rows = await send<Draft[]>("system GET GpsLists/GetGpsListCustom");
    const totals = await send<Record<string, number>>("system GET Dashboard/TotalCounts");
    // mapRows picks products by company and totals by isVisible; for this user both must come to
    // the same number.
    expect(rows.length).toBe(totals["ProductCount"]);
    const states = ["IgnitionOnCount", "IgnitionOffCount", "IgnitionStatusCount", "IgnitionProblemCount"];
    expect(states.reduce((sum, state) => sum + totals[state], 0)).toBe(totals["ProductCount"]);
    expect(rows.filter(({ CalculatedStatus }) => CalculatedStatus === 1)).toHaveLength(totals["IgnitionOnCount"]);
    // mapRows gives 0 and 0 to a product without a position, so the sample has to hold such a
    // product.
    expect(rows.some(({ Latitude, Longitude }) => Latitude === 0 && Longitude === 0)).toBe(true);
  });
});

function hours(start: string, end: string | null): number {
  return end ? (Date.parse(end) - Date.parse(start)) / 3_600_000 : 0;
}
