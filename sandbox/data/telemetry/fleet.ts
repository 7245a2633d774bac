import type { Cell, Database, Row, Source, Table } from "../../store.ts";
import type { SampleOptions } from "../index.ts";
import { chance } from "./chance.ts";
import { DAY, HOUR, MINUTE } from "./clock.ts";
import { Vehicle } from "./vehicle.ts";

/** All products whose units report something. They come to life when somebody asks for them. */
export class Fleet {
  readonly db: Database;
  readonly #options: SampleOptions;
  readonly #products: Table;
  readonly #devices: Source;
  readonly #today: number;
  readonly #ahead: number;
  readonly #vehicles = new Map<number, Vehicle>();

  constructor(db: Database, options: SampleOptions) {
    this.db = db;
    this.#options = options;
    this.#ahead = options.now.getTime() - Date.now();
    this.#products = db.table("system", "Product");
    this.#devices = db.source("system", "Device");
    this.#today = Math.floor(options.now.getTime() / MINUTE / DAY) * DAY;
  }

  /** The time in milliseconds: it starts with that of the sample data and goes on from there. */
  readonly now = (): number => Date.now() + this.#ahead;

  get products(): readonly Row[] {
    return this.#products.all();
  }

  /** The vehicle behind a product; none when nothing in it reports, or nobody wants to see it any more. */
  of(product: Row | undefined): Vehicle | undefined {
    if (!product?.["$kind"] || !product["DeviceId"] || product["StatusId"] === 3) return undefined;
    const id = product["Id"] as number;
    let vehicle = this.#vehicles.get(id);
    if (vehicle?.product !== product) {
      vehicle = new Vehicle(product, this.#options.seed, this.now, this.#silence(id));
      this.#vehicles.set(id, vehicle);
    }
    return vehicle;
  }

  /** The one vehicle of a product, in a list that is empty when it has none; all vehicles when no product is named. */
  some(productId?: Cell): Vehicle[] {
    const products = productId === undefined ? this.products : [this.#products.find(productId)];
    return products.flatMap((product) => this.of(product) ?? []);
  }

  withDevice(deviceId: Cell): Vehicle[] {
    return this.#products.where("DeviceId", deviceId).flatMap((product) => this.of(product) ?? []);
  }

  serialCode(product: Row): Cell {
    return this.#devices.find(product["DeviceId"])?.["SerialCode"] ?? null;
  }

  /** The last minute of those that have lost the connection for hours or days, or that have been passive for weeks. */
  #silence(id: number): number | undefined {
    const luck = chance(id, 1);
    const share = chance(id, 2);
    if (luck < 0.05) return this.#today - Math.round((8 + 70 * share) * DAY);
    if (luck < 0.12) return this.#today - Math.round((4 + 138 * share * share) * HOUR);
    return undefined;
  }
}
