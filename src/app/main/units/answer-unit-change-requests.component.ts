/*
 * Lets an administrator approve or deny a request to move a product to another unit. The request
 * is read with its related records, its state and remark fill the form, and the answer is written
 * back into the whole request. Saving asks for confirmation first and then goes through the base
 * class. Once the request can no longer be edited, the dialog is left.
 */
import { Component, inject } from "@angular/core";
import { FormField, required } from "@angular/forms/signals";

import { ZepChoiceFieldComponent } from "~/components/fields/zep-choice-field/zep-choice-field.component";
import { ZepLongTextComponent } from "~/components/fields/zep-long-text/zep-long-text.component";
import { notBlank } from "~/components/fields/zep-text-field/not-blank";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { dialogPlace } from "~/components/frames/dialog-place";
import { ZepRecordDialogComponent } from "~/components/frames/zep-record-dialog.component";
import { Questions } from "~/components/notices/questions/questions";
import { Abilities } from "~/models/abilities";
import {
  ChangeStatus,
  type UnitChangeAnswer,
  UnitChangeRequestService,
} from "~/providers/entities/unit-change-request.service";
import { Today } from "~/providers/rest/today";
import { isPending, stateOf } from "./unit-changes";

/** Approves or denies a request, with a remark. Moving the product is up to the back end. */
@Component({
  selector: "app-answer-unit-change-requests",
  imports: [FormField, ZepChoiceFieldComponent, ZepLongTextComponent, ZepRecordDialogComponent],
  providers: [dialogPlace],
  template: `
    <zep-record-dialog [page]="this">
      <zep-choice-field
        isLanguage
        label="LCOD_LBL_CHANGE_STATUS"
        displayName="name"
        [options]="answers"
        [formField]="form.answer"
      />
      <zep-long-text label="LCOD_LBL_ADMIN_CHANGE_RESULT" [formField]="form.AdminChangeResult" />
    </zep-record-dialog>
  `,
})
export class AnswerUnitChangeRequestsComponent extends BaseDetailPageComponent<UnitChangeAnswer> {
  readonly service = inject(UnitChangeRequestService).withRelated(
    "Product, OldUnit, NewUnit, User, UnitType($expand=UnitToUnitType($expand=Unit))",
  );
  readonly #questions = inject(Questions);
  readonly #today = inject(Today);
  /**
   * A pending request has no reason against editing, so whyNotEdit gives undefined for it. In any
   * other state it gives a text made from that state.
   */
  readonly detail = {
    title: "LCOD_LBL_ANSWER_UNIT_CHANGE_REQUEST",
    // All of that goes back with the answer.
    edit: Abilities.unitChangeAdminEdit,
    add: Abilities.unitChangeAdminEdit,
    // The product has moved by then, or stays for good.
    whyNotEdit: (request: UnitChangeAnswer) =>
      isPending(request) ? undefined : this.#today.standsNow(stateOf(request)),
  };
  /**
   * The names are the very keys that stateOf gives, and the draft finds its answer by them, so a
   * key has to change in both places. The ids are what goes to the back end.
   */
  protected readonly answers: { Id: number; name: string }[] = [
    { Id: ChangeStatus.Approved, name: "LCOD_LBL_UNIT_CHANGE_APPROVED" },
    { Id: ChangeStatus.Denied, name: "LCOD_LBL_UNIT_CHANGE_DENIED" },
  ];
  readonly form = this.createForm({
    // The stored state is a word: "Approved" becomes its key through stateOf, and the key finds
    // the id. A pending request matches neither answer and starts with null, which the rule below
    // refuses.
    draft: (request) => ({
      answer: this.answers.find(({ name }) => request && name === stateOf(request))?.Id ?? null,
      AdminChangeResult: request?.AdminChangeResult ?? "",
    }),
    rules: (path) => {
      required(path.answer);
      notBlank(path.AdminChangeResult);
    },
    // The request is spread first so that the remark and the new state replace the old ones. The
    // answer can't be null here, since save stops at an invalid form.
    body: ({ answer, AdminChangeResult }, request) => ({
      ...request,
      AdminChangeResult,
      ChangeStatus: answer!,
    }),
    update: (request) => this.service.updateUnitChangeRequest(request),
  });

  override async save(): Promise<void> {
    if (!this.form().valid()) return;
    const isMeant = await this.#questions.confirm({
      title: "LCOD_LBL_UNIT_CHANGE_CONFIRMATION",
      message: "LCOD_LBL_CONFIRM_UNIT_CHANGE_REQUEST",
    });
    // Declining sends nothing, yet the check below runs either way.
    if (isMeant) await super.save();
    // Somebody else was quicker: the list tells the rest.
    if (this.whyNot("edit")) this.leave();
  }
}
