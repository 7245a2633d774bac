/*
 * Flattens a position and the product nested in it into one row. A missing product still gives a
 * complete row: its name is empty, its values are an empty list and its other fields are null.
 */
import { ConstantProductParameter } from "./constant-product-parameter";
import type { GpsList, GpsListRow } from "./system/records";

/** Makes a flat row, as maps and drawers take it, of a position that has its product beside it. */
export function positionRow(position: GpsList): GpsListRow {
  const { ProductId, Latitude, Longitude, Altitude, DeviceDateTime, Product: product } = position;
  const type = product?.ProductType;
  // With an empty list no status is calculated, so `CalculatedStatus` is then the position's own
  // or null.
  const values = product?.PeriodicParameterValue ?? [];
  return {
    ProductId,
    ProductName: product?.Name ?? "",
    ProductSerialNo: product?.SerialNo ?? null,
    DeviceSerialCode: product?.Device?.SerialCode ?? null,
    ProductTypeId: product?.ProductTypeId ?? null,
    ProductTypeName: null,
    Latitude,
    Longitude,
    Altitude,
    DeviceDateTime,
    CalculatedStatus:
      position.CalculatedStatus ?? (values.length ? ConstantProductParameter.checkWorkingStatus(values) : null),
    IconUrl: type?.Icon?.ImagePath ?? null,
    IconColorCode: type?.IconColorCode ?? null,
    PeriodicParameterValue: values,
  };
}
