/*
 * Checks the sample telemetry of a fixed seed and moment by reading the same facts from different
 * tables and comparing them: newest rows with histories, counts with lists, breaches with tracks,
 * notifications and inbox messages with what was reported. One database, built before the first
 * test, serves them all, and the geofences that one test adds stay in it for the tests after it.
 * The system clock is frozen, because computed rows move on with it. Small helpers read the tables
 * and turn times into minutes or hours for the limits that are tested.
 */
import { type Bound, type Cell, COMPANY, type Database, type Row, utc } from "../store.ts";
import { sampleData } from "./index.ts";

/**
 * The moment at which the sample data starts. It differs from the system clock, whose progress
 * since the start is added to it.
 */
const now = new Date("2026-03-11T11:20:00Z");
const options = { vehicles: 150, seed: "test", now };

const MINUTE = 60_000;
const timeOf = (row: Row, field = "DeviceDateTime") => Date.parse(String(row[field]));
/**
 * Takes fractions of days too. The milliseconds that toISOString writes are cut off and the Z is
 * put back.
 */
const ago = (days: number) => new Date(now.getTime() - days * 1440 * MINUTE).toISOString().slice(0, 19) + "Z";

function system(type: string): readonly Row[] {
  return db.source("system", type).all();
}

/**
 * Takes the database as a parameter, so that the events of two separately built ones can be
 * compared.
 */
function events(from: Database): readonly Row[] {
  return from.source("event", "EventList").all();
}

/** What a product has reported since some time, of one parameter if one is named. */
function past(type: string, product: Cell, since: string, parameter?: number): readonly Row[] {
  // The lower bound includes its own moment: asking from the time of a row returns that row first.
  // Callers also rely on getting the rows from old to new.
  const bounds: Record<string, Bound> = { ProductId: { eq: product }, DeviceDateTime: { min: since } };
  if (parameter !== undefined) bounds["ParameterId"] = { eq: parameter };
  return db.source("history", type).candidates(bounds);
}

/** Kilometres between two positions. */
function distance(a: Row, b: Row): number {
  const north = Number(a["Latitude"]) - Number(b["Latitude"]);
  // A degree of longitude shrinks with the cosine of the latitude. At 60 degrees north, 0.01
  // degrees east count as 0.005, which makes about 0.56 kilometres.
  const east = (Number(a["Longitude"]) - Number(b["Longitude"])) * Math.cos((Number(a["Latitude"]) * Math.PI) / 180);
  return 111.2 * Math.hypot(north, east);
}

/**
 * Set in a beforeAll hook, so the helpers that read it work only inside tests.
 */
let db: Database;

describe("what vehicles report", () => {
  // The time stands still, so that what is read one after the other belongs together.
  const start = Date.now();
  // Only Date is replaced; timers go on as usual. This has to happen before the data is built, so
  // that building and reading see the same clock.
  beforeAll(() => void vi.useFakeTimers({ now: start, toFake: ["Date"] }));
  beforeAll(() => void (db = sampleData(options)));
  afterAll(() => void vi.useRealTimers());

  it("is busy by day, with some off, some without connection and some passive, and stays fresh for hours", () => {
    // Two hours ahead comes first and zero last, which leaves the clock back at the start for the
    // tests that follow.
    for (const hours of [2, 0]) {
      vi.setSystemTime(start + hours * 60 * MINUTE);
      const positions = system("GpsList");
      const share = (status: number) =>
        positions.filter((row) => row["CalculatedStatus"] === status).length / positions.length;
      expect(share(1)).toBeGreaterThan(0.35);
      expect(share(1)).toBeLessThan(0.7);
      for (const status of [0, -1, -2]) expect(share(status)).toBeGreaterThan(0.02);

      // The sample's own time, which has moved on by as many hours as the system clock.
      const clock = now.getTime() + hours * 60 * MINUTE;
      const ages = (status: number) =>
        positions.filter((row) => row["CalculatedStatus"] === status).map((row) => (clock - timeOf(row)) / MINUTE);
      // Without any rows of a status, the maximum would be -Infinity and the minimum Infinity, and
      // these limits would hold for nothing. The shares tested above rule that out.
      expect(Math.max(...ages(1))).toBeLessThan(7);
      expect(Math.max(...ages(0))).toBeLessThan(62);
      expect(Math.min(...ages(-1))).toBeGreaterThan(239);
    }
  });

  it("ends its history with the newest position and values", () => {
    for (const position of system("GpsList")) {
      const { ProductId, DeviceDateTime: time } = position;
      // Reading from the newest position's time must give exactly one row. A second one would mean
      // that the history is ahead of the list of newest positions.
      const [last, ...later] = past("GpsHistory", ProductId, String(time));
      for (const field of ["DeviceDateTime", "Latitude", "Longitude"]) expect(last[field]).toBe(position[field]);
      expect(later).toEqual([]);

      const [value] = db
        .source("system", "PeriodicParameterValue")
        .where(["ProductId", "ParameterId"], [ProductId, 95]);
      const [reading] = past("ParameterHistory", ProductId, String(value["DeviceDateTime"]), 95);
      expect(reading["Value"]).toBe(value["Value"]);
    }
  });

  it("has counters that only grow, no faster than the clock, and positions that can be driven", () => {
    /** The changes from each row to the next, with the hours between them. */
    const changes = (rows: readonly Row[], change: (row: Row, before: Row) => number) =>
      rows.slice(1).map((row, index) => {
        // The slice has dropped the first row, so the index points at the predecessor: for rows A,
        // B and C, index 0 belongs to B, and rows[0] is A.
        const before = rows[index];
        return { change: change(row, before), hours: (timeOf(row) - timeOf(before)) / 60 / MINUTE };
      });
    for (const { Id } of system("Product").slice(0, 60)) {
      for (const counter of [95, -1, 40002]) {
        const values = past("ParameterHistory", Id, ago(16), counter);
        const grown = changes(values, (row, before) => Number(row["Value"]) - Number(before["Value"]));
        expect(grown.filter(({ change }) => change < 0)).toEqual([]);
        // Parameter 95 may grow by one for each hour that passes, with 0.011 to spare. Between
        // values 30 minutes apart, 0.511 is the limit.
        if (counter === 95) expect(grown.filter(({ change, hours }) => change > hours + 0.011)).toEqual([]);
      }
      const driven = changes(past("GpsHistory", Id, ago(8)), distance);
      // Allows 130 kilometres an hour plus 100 metres. Positions five minutes apart may lie up to
      // about 10.9 kilometres from each other.
      expect(driven.filter(({ change, hours }) => change > 0.1 + 130 * hours)).toEqual([]);
    }
  });

  it("counts the active faults, and gives a product the worst state of its maintenances", () => {
    // The place of a word is the number of the state that it stands for, so a lower number is
    // worse.
    const words = ["expired", "upcoming", "ok"];
    const found = new Set<unknown>();
    for (const product of system("ViewProductList")) {
      const faults = db.source("system", "FaultList").where("ProductId", product["Id"]);
      expect(product["FaultCount"]).toBe(faults.filter(({ FaultStatus }) => FaultStatus).length);

      const states = db.source("system", "ViewMaintenanceList").where("ProductId", product["Id"]);
      // The 2 in front makes a product without maintenances "ok". With states 2, 0 and 1 the
      // minimum is 0, hence "expired".
      const worst = Math.min(2, ...states.map((state) => Number(state["FinalMaintenanceStatus"])));
      expect(product["FinalMaintenanceStatus"]).toBe(words[worst]);
      found.add(worst);
      for (const state of states) {
        expect(state["WorkingHour"]).toBe(product["WorkingHour"]);
        // A missing value counts as 1 and so as not yet due; Number(null) would be 0 and demand an
        // expired state.
        if (Number(state["RemainingWorkingHour"] ?? 1) <= 0) expect(state["FinalMaintenanceStatus"]).toBe(0);
      }
    }
    // All three states have to occur, or part of the comparison above would have tested nothing.
    expect(found.size).toBe(3);
  });

  it("tells of breaches when a vehicle is on the wrong side of a boundary", () => {
    const trucks = system("Product").filter(({ $kind, $latitude }) => $kind === "dump-truck" && $latitude !== null);
    for (const RestrictType of [true, false])
      for (const { Id: ProductId, $latitude, $longitude } of trucks.slice(0, 4)) {
        const [north, east] = [Number($latitude), Number($longitude)];
        // The corners follow the square's edge in order, so its sides don't cross. Around latitude
        // 40 it reaches from 39.94 to 40.06.
        const corners = [[-1, -1], [-1, 1], [1, 1], [1, -1]].map(([y, x]) => [north + 0.06 * y, east + 0.06 * x]); // prettier-ignore
        const geofence = db.create("system", "GeofenceDefinition", {
          RestrictType,
          CreatedTime: ago(20),
          GeofenceCoordinate: corners.map(([Latitude, Longitude]) => ({ Latitude, Longitude })),
          GeofenceDefinitionToProduct: [{ ProductId }],
        });
        const breaches = db.source("system", "GeofenceBreach").where("GeofenceDefinitionId", geofence["Id"]);
        const track = past("GpsHistory", ProductId, ago(20));
        const wrong = track.filter((row) => {
          const isInside =
            Math.abs(Number(row["Latitude"]) - north) < 0.06 && Math.abs(Number(row["Longitude"]) - east) < 0.06;
          const time = row["DeviceDateTime"]!;
          // A closed breach ends at the first minute back on the right side, so that moment no
          // longer belongs to it. One that lasts ends at the newest message, which does.
          const isBreach = breaches.some(
            ({ FirstBreachDateTime: first, LastBreachDateTime: last, BreachStatus: status }) =>
              time >= first! && (status === "Close" ? time < last! : time <= last!),
          );
          // With RestrictType true, being outside is the breach; with false, being inside is. A
          // row is wrong if the breaches say otherwise.
          return isBreach !== (isInside !== RestrictType);
        });
        // Only a quick trip across the boundary and back may go unnoticed.
        expect(wrong.length / track.length).toBeLessThan(0.01);
        expect(breaches.length).toBeGreaterThan(0);
      }
  });

  it("notifies only of what was reported: faults, geofences that were left, and fuel that is gone", () => {
    const told = { faults: 0, exits: 0, thefts: 0 };
    for (const { EventTypeId, DataObject, CreatedDateTime: time, [COMPANY]: company } of events(db)) {
      // Reads one member out of the event's text, with or without quotes. The value ends at the
      // same quote that opened it, followed by a comma or a brace, so 'Area': 'North, gate 2'}
      // gives the whole name despite its comma.
      const member = (name: string) => new RegExp(`${name}['"]?: (['"]?)(.*?)\\1[,}]`).exec(String(DataObject))?.[2];
      const product = system("Product").find((row) => row["Name"] === member("Plate") && row[COMPANY] === company)!;
      if (EventTypeId === 2) {
        // A fault without a Spanish name goes by its codes, such as "SPN: 100 FMI: 3 SCI: 0".
        const nameOf = ({ FaultDefinitionId: id, Spn, Fmi, SourceCanId }: Row) =>
          db.source("system", "FaultTranslation").where(["FaultDefinitionId", "LanguageCode"], [id, "es"])[0]?.[
            "Value"
          ] ?? `SPN: ${Spn} FMI: ${Fmi} SCI: ${SourceCanId}`;
        // The first row of that name since the event must be the fault's beginning, at the very
        // time of the event and still active.
        const [began] = past("FaultHistory", product["Id"], String(time)).filter(
          (row) => nameOf(row) === member("FaultEs"),
        );
        expect([began["DeviceDateTime"], began["FaultStatus"]]).toEqual([time, true]);
        told.faults++;
      }
      if (EventTypeId === 3) {
        const left = db
          .source("system", "GeofenceBreach")
          .where(["ProductId", "FirstBreachDateTime"], [product["Id"], time]);
        // Several geofences can be left in the same minute, so the event's area need only be among
        // them.
        const names = left.map((row) => db.source("system", "GeofenceDefinition").find(row["GeofenceDefinitionId"]));
        expect(names.map((row) => row!["Name"])).toContain(member("Area"));
        told.exits++;
      }
      if (EventTypeId === 5) {
        // Starts an hour early to have the value before the drop as well. If the event's time had
        // no reading, the lookup below would fail and the test with it.
        const levels = past("ParameterHistory", product["Id"], utc(Date.parse(String(time)) - 60 * MINUTE), 1);
        const place = levels.findIndex(({ DeviceDateTime }) => DeviceDateTime === time);
        expect(Number(levels[place - 1]["Value"]) - Number(levels[place]["Value"])).toBeGreaterThan(3);
        told.thefts++;
      }
    }
    // Keeps the test from passing because there were hardly any events to check.
    expect(Math.min(told.faults, told.exits)).toBeGreaterThan(20);
    expect(told.thefts).toBeGreaterThan(0);
  });

  it("shows in the inbox what the devices' own history holds", () => {
    const newest = system("InboxMessage").slice(-20);
    expect(newest).toHaveLength(20);
    for (const { DeviceSerialCode, DateTime: time, Body } of newest) {
      const [device] = db.source("system", "Device").where("SerialCode", DeviceSerialCode);
      const [{ Id: product }] = db.source("system", "Product").where("DeviceId", device["Id"]);
      // The first two parts of the message are skipped. The fifth holds parameter number and
      // value, such as "1=57".
      const [, , latitude, longitude, fuel] = String(Body).split(";");
      const [{ Latitude, Longitude, DeviceDateTime }] = past("GpsHistory", product, String(time));
      expect([DeviceDateTime, Latitude, Longitude]).toEqual([time, Number(latitude), Number(longitude)]);
      expect(fuel).toBe(`1=${past("ParameterHistory", product, String(time), 1)[0]["Value"]}`);
    }
  });

  it("depends on nothing but seed, product and time, and a day of it is read in milliseconds", () => {
    // A second database from the same options must agree with the first, although that one has
    // been read and added to by now.
    const other = sampleData(options);
    const read = (from: typeof db, product: number) =>
      from
        .source("history", "GpsHistory")
        .candidates({ ProductId: { eq: product }, DeviceDateTime: { min: ago(5), max: ago(4) } })
        .map(({ Id, Latitude, Longitude, GnssSpeed }) => [Id, Latitude, Longitude, GnssSpeed]);
    expect(read(other, 8)).toEqual(read(db, 8));
    expect(events(other)).toEqual(events(db));
    const began = process.threadCpuUsage();
    for (let product = 1; product <= 50; product++) read(db, product);
    // CPU time comes in microseconds: 500,000 for the 50 products would be 10 milliseconds each.
    // Time spent waiting for other processes doesn't count.
    expect(process.threadCpuUsage(began).user / 1000 / 50).toBeLessThan(20);
  });
});
