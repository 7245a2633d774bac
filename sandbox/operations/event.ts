/*
 * Answers the event service's requests from the store. The POST handlers for the three kinds of
 * settings bring the body into a list of drafts for saveAll, which learns from the owners table
 * which links to check and which fields identify a row. Schedules are listed, added and deleted
 * subject to the caller's access to their report. Both exports go through listWorkbook and differ
 * only in whether the column headings are written.
 */
import type { Call, Handlers } from "../call.ts";
import { type Cell, type Draft, Refusal, type Row } from "../store.ts";
import { rowsOf, workbook } from "../workbook.ts";
import { need, needReport, reportsFor } from "./access.ts";

/** Event service: notifications, who wants which, schedules of reports, and the workbooks of the client's lists. */
export const event: Handlers = {
  "PATCH MarkAsRead({id})": (call) => {
    call.db.table("event", "EventList").update(need(call, "event", "EventList", call.keys["id"]), { Read: 1 });
  },

  // A push key is the device's last one; a desktop browser has none.
  "POST Notification/AddFirebaseKey": (call) => {
    const { cloudKey } = call.body as { cloudKey?: string };
    if (cloudKey) call.db.table("auth", "User").update(ownAccount(call), { $pushKey: cloudKey });
  },
  "POST Notification/DeleteFirebaseKey": (call) => {
    const { cloudKey } = call.body as { cloudKey?: string };
    const user = ownAccount(call);
    // The key is cleared only while it is still the stored one. If device A registered first and
    // device B later, a late request from A leaves B's key in place.
    if (cloudKey && user["$pushKey"] === cloudKey) call.db.table("auth", "User").update(user, { $pushKey: null });
  },

  "GET UserNotificationConfig/ByUserId(key={userId})": (call) => {
    const user = need(call, "auth", "User", call.keys["userId"]);
    const types = call.db.source("event", "EventType");
    const settings = call.db.source("event", "UserNotify").where("UserId", user["Id"]);
    return settings.map((row) => ({ ...row, EventType: types.find(row["EventTypeId"]) }));
  },
  "POST UserNotificationConfig/AddUserNotificationConfig": (call) => saveAll(call, "UserNotify", call.body as Draft[]),
  "POST UserNotificationConfig/PostByUserId": (call) => saveAll(call, "UserNotify", [call.body as Draft]),

  "GET NotificationConfig/ByProductId(key={productId})": (call) => {
    const product = need(call, "system", "Product", call.keys["productId"]);
    const settings = call.db.source("event", "ProductNotify");
    // Fields and values pair up by position. The result holds the product's settings of the
    // signed-in user only.
    return settings.where(["ProductId", "UserId"], [product["Id"], call.session.userId]);
  },
  "POST NotificationConfig/AddNotificationConfig": (call) => {
    // The product named in the query wins over a ProductId in the rows, since it is set after the
    // spread.
    const ProductId = Number(call.params["productId"]);
    return saveAll(
      call,
      "ProductNotify",
      (call.body as Draft[]).map((row) => ({ ...row, ProductId })),
    );
  },
  "POST NotificationConfig/PostByProductGroup": (call) => saveAll(call, "ProductNotify", [call.body as Draft]),

  "GET ProductGroupNotificationConfig/ByProductGroupId(key={groupId})": (call) => {
    const fleet = need(call, "system", "ProductGroup", call.keys["groupId"]);
    return call.db.source("event", "ProductGroupNotify").where("ProductGroupId", fleet["Id"]);
  },
  "POST ProductGroupNotificationConfig/PostByProductGroup": (call) =>
    saveAll(call, "ProductGroupNotify", [call.body as Draft]),
  "PATCH ProductGroupNotificationConfig/{id}": (call) => {
    const row = need(call, "event", "ProductGroupNotify", call.keys["id"]);
    return [call.db.table("event", "ProductGroupNotify").update(row, { ...(call.body as Draft), Id: row["Id"] })];
  },
  "GET ProductGroupNotificationConfig/GetProductGroupByUserId": ({ db, session }) =>
    db.source("event", "ProductGroupNotify").where("UserId", session.userId),

  "GET PeriodicReports": (call) => {
    // The test for reports is made once for the request and then applied to the report behind each
    // schedule.
    const [isFor, reports] = [reportsFor(call), call.db.source("system", "GeneralReport")];
    const schedules = call.db.source("event", "PeriodicReport").all();
    return schedules.filter(({ GeneralReportId }) => isFor(reports.find(GeneralReportId)));
  },
  "POST PeriodicReports": (call) => {
    const schedule = call.body as Row;
    needReport(call, "GeneralReport", schedule["GeneralReportId"], 400);
    // The negated comparison also catches a missing or non-numeric value: Number gives NaN, and
    // NaN >= 1 is false, whereas a test for < 1 would let it pass.
    for (const field of ["ReportRange", "SendPeriod"])
      if (!(Number(schedule[field]) >= 1)) throw new Refusal(400, `${field} must be 1 day or more.`);
    if (!schedule["SendDate"]) throw new Refusal(400, "SendDate is missing.");
    // These fields are spread last, so the body can't choose the Id, the creation date or the
    // company.
    const added = { Id: 0, CreatedDate: call.now, $company: call.session.companyId };
    return [call.db.table("event", "PeriodicReport").insert({ ...schedule, ...added })];
  },
  "DELETE PeriodicReports/{id}": (call) => {
    const schedule = need(call, "event", "PeriodicReport", call.keys["id"]);
    // Finding the schedule is not enough: a colleague who has no access to the report can't delete
    // its schedule either.
    needReport(call, "GeneralReport", schedule["GeneralReportId"]);
    call.db.table("event", "PeriodicReport").remove(schedule);
  },

  "POST Exports/Excel": ({ body }) => listWorkbook(body as Workbook, true),
  "POST Exports/ExcelForGeneratedConfig": ({ body }) => listWorkbook(body as Workbook, false),
};

function ownAccount(call: Call): Row {
  return need(call, "auth", "User", call.session.userId);
}

/** Whose settings the rows of a type are; each has at most one row an event type. */
const owners: Record<string, [field: string, service: "auth" | "system", type: string][]> = {
  UserNotify: [["UserId", "auth", "User"]],
  ProductNotify: [
    ["UserId", "auth", "User"],
    ["ProductId", "system", "Product"],
  ],
  ProductGroupNotify: [
    ["UserId", "auth", "User"],
    ["ProductGroupId", "system", "ProductGroup"],
  ],
};

/** Stores settings over those that their owner already has for the same events. */
function saveAll(call: Call, type: string, drafts: readonly Draft[]): Row[] {
  // A UserId that is null or missing stands for the signed-in user.
  const rows = drafts.map((draft): Draft => ({ ...draft, UserId: draft["UserId"] ?? call.session.userId }));
  // All rows are checked before the first is stored, so one bad link in a list leaves the table as
  // it was.
  for (const row of rows) {
    need(call, "event", "EventType", row["EventTypeId"] as Cell, 400);
    for (const [field, service, owner] of owners[type]) need(call, service, owner, row[field] as Cell, 400);
  }
  const table = call.db.table("event", type);
  // These fields together identify a setting; for ProductNotify they are UserId, ProductId and
  // EventTypeId. The values for the lookup below are taken in the same order.
  const fields = [...owners[type].map(([field]) => field), "EventTypeId"];
  // Each row is looked up just before it is saved, so when a list names the same owner and event
  // type twice, the second row overwrites the first instead of adding another.
  return rows.map((row) => {
    const stored = table.where(
      fields,
      fields.map((field) => row[field] as Cell),
    )[0] as Row | undefined;
    // The Id from the client is ignored both ways: an update keeps the stored Id, and an insert
    // starts from 0.
    return stored
      ? table.update(stored, { ...row, Id: stored["Id"] })
      : table.insert({ ...row, Id: 0, $company: call.session.companyId });
  });
}

interface Workbook {
  Title: string;
  /** Sheet name: column heading: cells from top to bottom. */
  Sheets: Record<string, Record<string, Cell[]>>;
}

async function listWorkbook({ Sheets }: Workbook, headed: boolean): Promise<{ file: Uint8Array }> {
  // Object.entries gives whole-number keys first, in ascending order, and then the others as sent.
  // Sheets come in that order, and so do columns: 0, 1 and 10 stay in numeric order.
  const sheets = Object.entries(Sheets);
  if (sheets.length === 0) throw new Refusal(400, "A workbook needs a sheet.");
  // A name of 30 characters passes and one of 31 is refused, which stops the whole workbook before
  // anything is built.
  const long = sheets.find(([name]) => name.length > 30);
  if (long) throw new Refusal(400, `The sheet name "${long[0]}" has more than 30 characters.`);
  // Each column becomes a list, with its heading in front if headed, and rowsOf turns the columns
  // into rows: Ad with ["x"] and Zaman with ["y"] give the rows ["Ad", "Zaman"] and ["x", "y"].
  return {
    file: await workbook(
      sheets.map(([name, columns]) => ({
        name,
        headed,
        rows: rowsOf(Object.entries(columns).map(([heading, cells]) => (headed ? [heading, ...cells] : cells))),
      })),
    ),
  };
}
