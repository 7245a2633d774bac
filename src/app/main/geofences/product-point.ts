import { inject } from "@angular/core";

import type { MapPoint } from "~/components/vehicle/map-point";
import { deviceTime } from "~/models/device-time";
import type { Position } from "~/models/position";
import type { Product, ProductType } from "~/models/system/records";
import { Dates } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";

/** A product where it was at some time, with what its window tells. */
export function productPoint(
  { Id, Name }: Pick<Product, "Id" | "Name">,
  type: ProductType | null | undefined,
  { Latitude, Longitude }: Position,
  object: ReadonlyMap<string, unknown>,
): MapPoint {
  const color = type?.Icon?.ImagePath ? (type.IconColorCode ?? undefined) : "red";
  return { id: String(Id), x: Latitude, y: Longitude, label: { text: Name, color }, iconUrl: type, info: { object } };
}

/** Tells when and where a product was, each value with its name. Called where a component injects. */
export function placeInfo(): (place: PlaceInTime) => [string, unknown][] {
  const [dates, texts] = [inject(Dates), inject(Texts)];
  return ({ DeviceDateTime, Latitude, Longitude, Altitude }) => [
    [texts.get("LCOD_LBL_DEVICE_DATE"), dates.text(deviceTime(DeviceDateTime))],
    [texts.get("LCOD_LBL_LATITUDE"), Latitude],
    [texts.get("LCOD_LBL_LONGITUDE"), Longitude],
    [`${texts.get("LCOD_LBL_ALTITUDE")} (ft)`, Altitude],
  ];
}

interface PlaceInTime extends Position {
  readonly DeviceDateTime: string;
  readonly Altitude: number | null;
}
