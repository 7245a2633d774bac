/*
 * Answers requests about devices and passes messages in both directions. An injector test is
 * checked against the stored devices and becomes one Outbox row under the caller's company. The
 * inbox request filters stored messages by company, sorts them newest first and cuts out a page.
 */
import type { Handlers } from "../../call.ts";
import { COMPANY, Refusal, type Row } from "../../store.ts";

interface InjectorTest {
  EnjektorStatusList: { Id: number; Name: string; Status: boolean }[];
  RpmValue: number;
  DeviceSerialCode: string;
}

/** Units in the vehicles, what they sent and what they are sent. */
export const devices: Handlers = {
  "GET Devices/GetDevicesListWithoutCompany": ({ db }) =>
    db
      .source("system", "Device")
      .all()
      .map((device) => ({ ...device, [COMPANY]: null })),

  "POST Diagnostic/enjektor-test": ({ db, body, session, now }) => {
    const test = body as InjectorTest;
    if (Math.abs(test.RpmValue) > 400) throw new Refusal(400, "RpmValue is from -400 to 400.");
    const [device] = db.source("system", "Device").where("SerialCode", test.DeviceSerialCode) as (Row | undefined)[];
    if (!device) throw new Refusal(400, `There is no device ${test.DeviceSerialCode}.`);
    // An RpmValue of -50 with injector 1 on and 2 off gives the Body INJ;-50;1=1;2=0.
    const injectors = test.EnjektorStatusList.map(({ Id, Status }) => `${Id}=${Status ? 1 : 0}`);
    db.table("system", "Outbox").insert({
      DeviceSerialCode: device["SerialCode"],
      Body: ["INJ", test.RpmValue, ...injectors].join(";"),
      CreateDateTime: now,
      [COMPANY]: session.companyId,
    });
  },

  "GET Inbox/GetWithDevice(key='{serialCode}')": ({ db, keys, params, session }) => {
    const inbox = db.source("system", "InboxMessage");
    const code = keys["serialCode"];
    // A message without a company counts as the caller's own. DateTime is compared as text.
    const found = (code ? inbox.where("DeviceSerialCode", String(code)) : inbox.all())
      .filter((message) => (message[COMPANY] ?? session.companyId) === session.companyId)
      .sort((one, other) => String(other["DateTime"]).localeCompare(String(one["DateTime"])));
    const skip = Number(params["skip"] ?? 0);
    // The count is that before paging: with 12 found, skip 10 and top 5 give 2 items and count 12.
    return { items: found.slice(skip, skip + Number(params["top"] ?? found.length)), count: found.length };
  },
};
