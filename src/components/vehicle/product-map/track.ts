import type { MapPoint, PointInfo } from "~/components/vehicle/map-point";
import type { GpsHistory } from "~/models/history/records";
import { sorted } from "~/models/sorted";

/** The values of a position in the order in which its window shows them, by their names. */
export type Describe = (row: GpsHistory) => NonNullable<PointInfo["object"]>;

/** The positions in the order of their times. Of each run of standing ones only the first stays. */
export function filterConsecutiveZeroGnssSpeed(rows: readonly GpsHistory[]): GpsHistory[] {
  return sorted(rows, ({ DeviceDateTime }) => DeviceDateTime, "asc").filter(
    ({ GnssSpeed }, index, all) => index === 0 || GnssSpeed !== 0 || all[index - 1].GnssSpeed !== 0,
  );
}

export function constructMapData(rows: readonly GpsHistory[], describe: Describe): readonly MapPoint[] {
  return rows.map((row, index) => new TrackPoint(row, index + 1, describe));
}

/** A track has tens of thousands of points, but only those that somebody presses have something to tell. */
class TrackPoint implements MapPoint {
  constructor(
    private readonly row: GpsHistory,
    private readonly number: number,
    private readonly describe: Describe,
  ) {}

  get id(): string {
    return String(this.row.Id);
  }

  get x(): number {
    return this.row.Latitude;
  }

  get y(): number {
    return this.row.Longitude;
  }

  get label(): string {
    return String(this.number);
  }

  get trueCourse(): number {
    return this.row.GnssTrueCourse;
  }

  get info(): PointInfo {
    return { object: this.describe(this.row) };
  }
}
