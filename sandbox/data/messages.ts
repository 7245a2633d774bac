import type { Row } from "../store.ts";
import type { Customer } from "./customer.ts";
import { pick } from "./sample.ts";

/** What devices and the platform last wrote to each other. */

export function addMessages({ sample, products }: Customer): void {
  const random = sample.random("messages");
  const devices = products
    .slice(0, 400)
    .filter(({ DeviceId, $latitude }) => DeviceId !== null && $latitude !== null)
    .map((product) => ({ product, code: codeOf(sample.db.table("system", "Device").find(product["DeviceId"])!) }));

  const received = Math.min(800, devices.length * 3);
  for (let index = 0; index < received; index++) {
    const { product, code } = pick(devices, random());
    const time = sample.hour(((received - index) * 36) / received);
    const values = [
      `1=${Math.floor(random() * 100)}`,
      `95=${Math.floor(random() * 9000)}`,
      `264=${Math.round(random())}`,
    ];
    const Body = ["RPT", time.replace(/\D/g, ""), product["$latitude"], product["$longitude"], ...values].join(";");
    sample.add("system", "InboxMessage", {
      SenderMessageNumber: 41_000 + index * 3,
      DeviceSerialCode: code,
      Body,
      DateTime: time,
      ProtocolId: index % 12 ? 3 : 2,
      AckRequired: index % 5 === 0,
      CheckSum: checkSum(Body),
    });
  }

  const commands = ["SET;RPT_ON=30", "GET;VERSION", "CFG;PCFG 1;RELOAD", "INJ;120;1=1;2=0;3=1;4=1"];
  const sent = Math.min(120, devices.length);
  for (let index = 0; index < sent; index++) {
    const ago = ((sent - index) * 24 * 20) / sent;
    const waiting = index > sent - 5;
    sample.add("system", "Outbox", {
      DeviceSerialCode: pick(devices, random()).code,
      Body: pick(commands, random()),
      IsSent: !waiting,
      CreateDateTime: sample.hour(ago),
      SendDateTime: waiting ? null : sample.hour(ago - random() * 0.2),
    });
  }
}

function codeOf(device: Row): string {
  return String(device["SerialCode"]);
}

/** All bytes taken together by exclusive or, as devices end their messages. */
function checkSum(text: string): string {
  const sum = [...text].reduce((value, letter) => value ^ letter.charCodeAt(0), 0);
  return (sum & 0xff).toString(16).toUpperCase().padStart(2, "0");
}
