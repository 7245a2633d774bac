/*
 * Tests triggers and their operations against the sandbox, from adding through searching and
 * changing to refusal. Both services must report a duplicate as a conflict with its own notice,
 * and a failed trigger search must raise a notice too. Operations need a stored trigger first,
 * since they refer to it by id.
 */
import { TestBed } from "@angular/core/testing";

import { QueryBuilder } from "~/models/query/query-builder";
import { TestSandbox } from "~/testing/sandbox";
import { TriggerDefinitionOperationService } from "./trigger-definition-operation.service";
import { TriggerDefinitionService } from "./trigger-definition.service";

describe("TriggerDefinitionService", () => {
  const back = new TestSandbox();
  const triggers = () => TestBed.inject(TriggerDefinitionService);
  const conflict = { status: 409 };

  it("keeps a parameter's triggers", async () => {
    const lists = { Parameter: null, TriggerDefinitionOperation: [] };
    const draft = { Id: 77, ParameterId: 1, Description: "Depo'da %10 & altı", ...lists };
    const added = await triggers().add(draft);
    // add() deletes Id from the caller's own object, so 77 is gone. The two related fields stay,
    // because they are only left out of the copy that is sent.
    expect(draft).toEqual({ ParameterId: 1, Description: "Depo'da %10 & altı", ...lists });
    // The apostrophe, % and & must reach the back end intact through the filter. StatusId was not
    // in the draft.
    expect(await triggers().search("Depo'da %10 &", 1)).toMatchObject([{ Id: added.Id, StatusId: 1 }]);

    // The icon and the related lists are what update() strips before it sends the row.
    await triggers().update({ ...added, ...lists, StatusIcon: "done", Description: "Depo boş" });
    expect(await triggers().search("boş", 1)).toMatchObject([{ Id: added.Id }]);
    // The same description under the same parameter is refused with 409, which brings the conflict
    // notice in place of the general error.
    await expect(triggers().add({ ParameterId: 1, Description: "Depo boş" })).rejects.toMatchObject(conflict);
    expect(back.notices).toEqual([
      ["success", "LCOD_LBL_TRIGGER_DEFINITION_ADDED_SUCCESS"],
      ["success", "LCOD_LBL_TRIGGER_DEFINITION_UPDATED_SUCCESS"],
      ["error", "LCOD_LBL_TRIGGER_DEFINITION_CONFLICT_WARNING"],
    ]);
  });

  it("tells when a search fails", async () => {
    back.sandbox.switches.next({ status: 500, body: "Out of order" });
    await expect(triggers().search("", 1)).rejects.toMatchObject({ status: 500 });
    // The reply's body and status stand in brackets before the text.
    expect(back.notices).toEqual([["error", "[Out of order-500] LCOD_LBL_ERROR_SEARCHING_TRIGGER_DEFINITION"]]);
  });

  it("keeps the operations of a trigger", async () => {
    const operations = TestBed.inject(TriggerDefinitionOperationService).withRelated();
    const { Id: TriggerDefinitionId } = await triggers().add({ ParameterId: 1, Description: "Adımlar" });
    const draft = { TriggerDefinitionId, TriggerDefinitionSupportId: 3, TriggerDefinitonSupportValue: "(5,10)" };
    const added = await operations.add({ Id: 77, StatusId: 1, ...draft });
    // The same values without an Id are refused, so the clash does not come from the number 77.
    await expect(operations.add({ StatusId: 1, ...draft })).rejects.toMatchObject(conflict);

    const one = new QueryBuilder().setSelect("*").setFilter(`Id eq ${added.Id}`).setTop(1).setSkip(0);
    const changes = { ...added, TriggerDefinitonSupportValue: "(6,10)" };
    await operations.update(changes, added.Id);
    // The builder for one record is set only after the update, because update() appends the
    // service's current query to its address.
    expect((await operations.setQueryBuilder(one).fetch()).data).toMatchObject({
      ...draft,
      TriggerDefinitonSupportValue: "(6,10)",
    });
    // Skips the notice for the trigger added at the start.
    expect(back.notices.slice(1)).toEqual([
      ["success", "LCOD_LBL_TRIGGER_DEFINITION_OPERATION_ADDED_SUCCESS"],
      ["error", "LCOD_LBL_TRIGGER_DEFINITION_OPERATION_CONFLICT_WARNING"],
      ["success", "LCOD_LBL_TRIGGER_DEFINITION_OPERATION_UPDATED_SUCCESS"],
    ]);
  });
});
