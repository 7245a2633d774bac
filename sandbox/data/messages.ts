/*
 * Fills the inbox with reports from vehicles and the outbox with commands to them. The reports are
 * rebuilt from the telemetry of the company's placed vehicles, so their values agree with what the
 * fleet gives for the same moment. Both halves draw from one random generator, so an extra draw in
 * the first changes the second. Without vehicles both loops run zero times, and pick never sees an
 * empty list.
 */
import { COMPANY } from "../store.ts";
import { pick, type Sample, scatter } from "./sample.ts";
import { DAY, HOUR, MINUTE, timeText } from "./telemetry/clock.ts";
import type { Fleet } from "./telemetry/fleet.ts";
import type { Moment } from "./telemetry/moment.ts";
import { valueAt } from "./telemetry/values.ts";

/** What devices and the platform last wrote to each other. */

/** Fuel level, working hours and ignition. */
const told = [1, 95, 264];

export function addMessages(sample: Sample, fleet: Fleet): void {
  const random = sample.random("messages");
  const vehicles = fleet.products
    .filter((product) => product[COMPANY] === sample.company)
    .slice(0, 400)
    .flatMap((product) => fleet.of(product) ?? [])
    .filter(({ isPlaced }) => isPlaced);
  const now = Math.floor(fleet.now() / MINUTE);
  const received = new Map<string, Moment>();
  for (let index = 0; index < Math.min(800, vehicles.length * 3); index++) {
    const vehicle = pick(vehicles, random());
    const minute = now - Math.floor(random() * 1.5 * DAY);
    const moment = vehicle.valueMessages(minute - HOUR, minute).at(-1);
    // The key joins time and product, so a message drawn twice is kept once. It also serves for
    // sorting by time and is split at the space below, so the time text itself must contain none.
    if (moment) received.set(`${timeText(moment.minute, vehicle.second)} ${vehicle.product["Id"]}`, moment);
  }
  for (const [index, [key, moment]] of [...received].sort(([one], [other]) => (one < other ? -1 : 1)).entries()) {
    const [time] = key.split(" ");
    const { latitude, longitude } = moment.spot;
    const place = [latitude, longitude].map((degrees) => degrees.toFixed(5));
    const values = told.map((id) => `${id}=${valueAt(id, moment)}`);
    const Body = ["RPT", time.replace(/\D/g, ""), ...place, ...values].join(";");
    sample.add("system", "InboxMessage", {
      SenderMessageNumber: 41_000 + index * 3,
      DeviceSerialCode: fleet.serialCode(moment.vehicle.product),
      Body,
      DateTime: time,
      ProtocolId: index % 12 ? 3 : 2,
      AckRequired: index % 5 === 0,
      CheckSum: checkSum(Body),
    });
  }

  const commands = ["SET;RPT_ON=30", "GET;VERSION", "CFG;PCFG 1;RELOAD", "INJ;120;1=1;2=0;3=1;4=1"];
  const sent = Math.min(120, vehicles.length);
  for (let index = 0; index < sent; index++) {
    // Spreads the commands over twenty days, oldest first: with 120 of them each has a slot of 480
    // / 120 = 4 hours, and scatter shifts it within that.
    const ago = ((sent - index - scatter(index, 100) / 125) * 24 * 20) / sent;
    const waiting = index > sent - 5;
    sample.add("system", "Outbox", {
      DeviceSerialCode: fleet.serialCode(pick(vehicles, random()).product),
      Body: pick(commands, random()),
      IsSent: !waiting,
      CreateDateTime: sample.hour(ago),
      SendDateTime: waiting ? null : sample.hour(ago - random() * 0.2),
    });
  }
}

/** All bytes taken together by exclusive or, as devices end their messages. */
function checkSum(text: string): string {
  // "AB" gives 0x41 ^ 0x42 = 3, written "03".
  const sum = [...text].reduce((value, letter) => value ^ letter.charCodeAt(0), 0);
  return (sum & 0xff).toString(16).toUpperCase().padStart(2, "0");
}
