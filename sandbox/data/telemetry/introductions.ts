/*
 * Derives one row per product that has a device, following product, device and SIM card only when
 * the IMSI is read.
 */
import { type Bounds, COMPANY, type Row } from "../../store.ts";
import type { Fleet } from "./fleet.ts";
import { lazyRows } from "./lazy.ts";

/** How units introduced themselves when they were built in: with the number of their SIM card. */
export function introductions({ db }: Fleet): (bounds: Bounds) => readonly Row[] {
  const products = db.source("system", "Product");
  const cardOf = (product: Row) => {
    const device = db.source("system", "Device").find(product["DeviceId"]);
    return db.source("system", "Simcard").find(device?.["SimcardId"] ?? null);
  };
  const row = lazyRows<Row>({
    Id: (product) => product["Id"],
    ProductId: (product) => product["Id"],
    IMSI: (product) => cardOf(product)?.["Imsi"] ?? null,
    [COMPANY]: (product) => product[COMPANY],
  });
  // A row's Id is its product's Id, so a bound on Id serves as one on ProductId unless that is
  // given too.
  return ({ Id, ProductId = Id }) =>
    products
      .candidates(ProductId ? { Id: ProductId } : {})
      .filter(({ DeviceId }) => DeviceId !== null)
      .map(row);
}
