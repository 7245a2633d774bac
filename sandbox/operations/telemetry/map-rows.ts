import type { Call } from "../../call.ts";
import { COMPANY } from "../../store.ts";

/** The values that the map reads of every product: ignition, working hours, fuel and signal. All others come for one product at a time. */
const shown = [264, 95, 1, 59];

/** One row a product for the live map, each with its newest values; without a position where none was ever reported. */
export function mapRows({ db, session }: Call): unknown[] {
  const language = db.source("system", "User").find(session.userId)?.["LanguageCode"] ?? "tr";
  const names = db.source("system", "ProductTypeNameTranslation").where("LanguageCode", language);
  const typeNames = new Map(names.map(({ ProductTypeId, Value }) => [ProductTypeId, Value]));
  const positions = db.source("system", "GpsList");
  const values = db.source("system", "PeriodicParameterValue");
  return db
    .source("system", "ViewProductList")
    .all()
    .filter((product) => product[COMPANY] === session.companyId && product["StatusId"] !== 3)
    .map((product) => {
      const { Id: ProductId, ProductTypeId } = product;
      const position = positions.find(ProductId);
      return {
        ProductId,
        ProductName: product["ProductName"],
        ProductSerialNo: product["SerialNo"],
        DeviceSerialCode: product["DeviceSerialNo"],
        ProductTypeId,
        ProductTypeName: typeNames.get(ProductTypeId) ?? product["ProductTypeName"],
        Latitude: position?.["Latitude"] ?? 0,
        Longitude: position?.["Longitude"] ?? 0,
        Altitude: position?.["Altitude"] ?? null,
        DeviceDateTime: position?.["DeviceDateTime"] ?? null,
        CalculatedStatus: product["CalculatedStatus"],
        IconUrl: product["ImagePath"],
        IconColorCode: db.source("system", "ProductType").find(ProductTypeId)?.["IconColorCode"] ?? null,
        PeriodicParameterValue: shown.flatMap((id) => values.where(["ProductId", "ParameterId"], [ProductId, id])),
      };
    });
}
