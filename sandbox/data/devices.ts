/*
 * Inserts one device row and, before it, the SIM card row that the device points to by id.
 * Numbers, dates and gaps all follow from the index, so neighbouring rows differ without a stored
 * list.
 */
import { COMPANY, type Row } from "../store.ts";
import { type Sample, scatter } from "./sample.ts";

/** The telematics units in the vehicles and their SIM cards. */

const networks = ["532", "533", "535", "542", "544", "505", "507", "541"];

/** Adds device number `index` of the platform, with its SIM card. */
export function addDevice(sample: Sample, index: number, createdDaysAgo: number): Row {
  // The card goes in first because the device stores its id. Index 60, 121 and so on get none, and
  // SimcardId is then null.
  const card = index % 61 === 60 ? null : addSimcard(sample, index, createdDaysAgo + 20);
  return sample.db.table("system", "Device").insert({
    SerialCode: `86245104${String(scatter(index, 10 ** 7, 7_764_435)).padStart(7, "0")}`,
    SimcardId: card && card["Id"],
    CreatedTime: sample.day(createdDaysAgo, scatter(index, 600) / 600),
    UpdatedTime: index % 3 ? null : sample.day(createdDaysAgo / 3, scatter(index, 500) / 500),
    [COMPANY]: sample.company,
  });
}

export function addSimcard(sample: Sample, index: number, createdDaysAgo: number): Row {
  // Padding keeps seven digits: 4711 becomes 0004711, so the phone number has a constant length.
  const number = String(scatter(index, 10 ** 7, 2_041_863)).padStart(7, "0");
  return sample.db.table("system", "Simcard").insert({
    TelNo: `+90${networks[index % networks.length]}${number}`,
    Imsi: index % 9 === 5 ? null : `28601${String(scatter(index, 10 ** 10, 8_948_336_476)).padStart(10, "0")}`,
    CreatedTime: sample.day(createdDaysAgo, scatter(index, 700) / 700),
    UpdatedTime: index % 4 ? null : sample.day(createdDaysAgo / 2, scatter(index, 400) / 400),
    [COMPANY]: sample.company,
  });
}
