/*
 * Builds a flat row for each product, joining its own fields with its type, its vehicle's state
 * and its upkeep. Products are wrapped in an object that the column functions receive, and that
 * object finds the vehicle when a column first asks for it. The query answers an exact Id straight
 * from the product table and otherwise hands out one list that is kept between calls.
 */
import { type Bounds, COMPANY, type Row } from "../../store.ts";
import type { Faults } from "./faults.ts";
import type { Fleet } from "./fleet.ts";
import { lazyRows } from "./lazy.ts";
import { type Upkeep, words } from "./upkeep.ts";
import { valueAt } from "./values.ts";
import type { Vehicle } from "./vehicle.ts";

/** A product and the vehicle behind it. Sorting a hundred thousand rows leaves no time to look vehicles up. */
class Listed {
  readonly product: Row;
  readonly #fleet: Fleet;
  #vehicle: Vehicle | undefined;

  constructor(product: Row, fleet: Fleet) {
    this.product = product;
    this.#fleet = fleet;
  }

  get vehicle(): Vehicle | undefined {
    // Only a vehicle that was found is remembered; after undefined the next read searches again. A
    // product without a DeviceId is never looked up.
    return this.product["DeviceId"] ? (this.#vehicle ??= this.#fleet.of(this.product)) : undefined;
  }
}

/** One flat row a product, with what its unit and its service book say of it. */
export function productList(fleet: Fleet, faults: Faults, upkeep: Upkeep): (bounds: Bounds) => readonly Row[] {
  const { db } = fleet;
  const typeOf = (product: Row) => db.source("system", "ProductType").find(product["ProductTypeId"]);
  const typeNames = db.source("system", "ProductTypeNameTranslation");
  const same =
    (name: string) =>
    ({ product }: Listed) =>
      product[name];
  const listed = lazyRows<Listed>({
    Id: same("Id"),
    ProductName: same("Name"),
    SerialNo: same("SerialNo"),
    DeviceSerialNo: ({ product }) => fleet.serialCode(product),
    ImagePath: ({ product }) =>
      db.source("system", "Icon").find(typeOf(product)?.["IconId"] ?? null)?.["ImagePath"] ?? null,
    ProductTypeId: same("ProductTypeId"),
    ProductTypeName: ({ product }) => typeNames.where("ProductTypeId", product["ProductTypeId"])[0]?.["Value"] ?? null,
    StatusId: same("StatusId"),
    CalculatedStatus: ({ vehicle }) => vehicle?.status ?? -2,
    FinalMaintenanceStatus: ({ product }) => words[upkeep.stateOf(product["Id"])],
    FaultCount: ({ vehicle }) => (vehicle ? faults.activeIn(vehicle) : 0),
    WorkingHour: ({ vehicle }) => (vehicle ? valueAt(95, vehicle.newestValues) : null),
    CreatedTime: same("CreatedTime"),
    [COMPANY]: same(COMPANY),
  });

  const row = (product: Row) => listed(new Listed(product, fleet));
  let products: readonly Row[] = [];
  let rows: readonly Row[] = [];
  return ({ Id: { eq: id } = {} }) => {
    if (id !== undefined) return db.source("system", "Product").where("Id", id).map(row);
    // The kept rows hold as long as fleet.products is the very same array. A product pushed into
    // that array in place would not appear, so a changed list must come as a new array.
    if (products !== fleet.products) {
      products = fleet.products;
      rows = products.map(row);
    }
    return rows;
  };
}
