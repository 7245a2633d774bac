import type { Call, Handlers } from "../../call.ts";
import { type Draft, Refusal, type Row } from "../../store.ts";
import { has } from "../access.ts";
import { addLinks } from "./links.ts";
import { cellOf, create, merge, need, remove } from "./records.ts";
import { branch } from "./tree.ts";

/** What a request waits in, and the two answers. */
const [CREATE, APPROVED, DENIED] = ["Create", "Approved", "Denied"];

/** The rights to see what administrators are asked for, and to answer it. */
const seeRequests = 20119;
const answerRequests = 20120;

/** Requests to move a product to another unit of the same type. */
export const unitChanges: Handlers = {
  // Everybody sees what they asked for and what concerns the units from their own downwards.
  "GET UnitChangeRequests": (call) => {
    const units = new Set(branch(call, "Unit", call.session.unitId).map((unit) => unit["Id"]));
    return requests(call).filter(
      (request) =>
        request["UserId"] === call.session.userId || units.has(request["OldUnitId"]) || units.has(request["NewUnitId"]),
    );
  },
  "GET UnitChangeRequests/GetChangeRequestsForAdmin": (call) =>
    has(call, seeRequests) ? requests(call).filter((request) => request["RequestAdminApproval"]) : [],

  "POST UnitChangeRequests": (call) => {
    const draft = call.body as Draft;
    const product = need(call, "Product", cellOf(draft, "ProductId"), 400);
    const type = need(call, "UnitType", cellOf(draft, "UnitTypeId"), 400);
    need(call, "Unit", cellOf(draft, "NewUnitId"), 400);
    const place = call.db
      .source("system", "ProductToUnitToUnitType")
      .where(["ProductId", "UnitTypeId"], [product["Id"], type["Id"]])[0] as Row | undefined;
    // The client copies the type's rule into the request; the rule itself counts.
    const approval = draft["RequestAdminApproval"] === true || type["RequestAdminApproval"] === true;
    const request = create(call, "UnitChangeRequests", {
      ...draft,
      OldUnitId: place?.["UnitId"] ?? null,
      UserId: call.session.userId,
      RequestAdminApproval: approval,
      ChangeStatus: approval ? CREATE : APPROVED,
    });
    if (!approval) move(call, request);
    return [request];
  },

  "PATCH UnitChangeRequests/{id}": (call) => {
    if (!has(call, answerRequests)) throw new Refusal(403, "The right to answer unit change requests is missing.");
    const request = need(call, "UnitChangeRequests", call.keys["id"]);
    const { ChangeStatus = request["ChangeStatus"], AdminChangeResult } = call.body as Row;
    if (![CREATE, APPROVED, DENIED].includes(String(ChangeStatus)))
      throw new Refusal(400, `ChangeStatus: ${ChangeStatus} is no status.`);
    if (ChangeStatus === APPROVED && request["ChangeStatus"] !== APPROVED) move(call, request);
    return merge(call, "UnitChangeRequests", request, { ChangeStatus, AdminChangeResult });
  },
};

function requests({ db }: Call): readonly Row[] {
  return db.source("system", "UnitChangeRequests").all();
}

/** Takes the product out of its unit of that type and puts it into the new one. */
function move(call: Call, { ProductId, UnitTypeId, NewUnitId }: Row): void {
  const product = need(call, "Product", ProductId);
  const places = call.db.source("system", "ProductToUnitToUnitType");
  for (const place of places.where(["ProductId", "UnitTypeId"], [ProductId, UnitTypeId]))
    remove(call, "ProductToUnitToUnitType", place);
  addLinks(call, "Product", product, "ProductToUnitToUnitType", [{ UnitId: NewUnitId, UnitTypeId }]);
}
