/*
 * Edits one operator and, when he is set to passive, offers to end what he still has. The form
 * follows the usual path from draft through rules to body. The assignments go another way: the
 * dialog ends them at once, independently of the save, and reports each request back. The page
 * keeps the ids of the ended ones, because the record it has read still shows them as open.
 */
import { Component, inject, signal } from "@angular/core";
import { FormField, required } from "@angular/forms/signals";

import { picked, type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { ZepStatusFieldComponent } from "~/components/fields/zep-status-field/zep-status-field.component";
import { notBlank } from "~/components/fields/zep-text-field/not-blank";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { ZepTimeTextComponent } from "~/components/fields/zep-time-text.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { ZepDetailPageComponent } from "~/components/frames/zep-detail-page/zep-detail-page.component";
import { ZepTabDirective } from "~/components/frames/zep-tabs/zep-tab.directive";
import { operatorName } from "~/components/operators/operator-name";
import { Abilities } from "~/models/abilities";
import type { Unit, UserOperator } from "~/models/system/records";
import { DebtStatus } from "~/providers/entities/debt.service";
import { UnitService } from "~/providers/entities/unit.service";
import { UserOperatorService } from "~/providers/entities/user-operator.service";
import { dialogWidth } from "~/providers/platform/dialog-width";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { Overtaken } from "~/providers/rest/today";
import { written } from "~/providers/rest/written";
import { DebtListComponent } from "./debt-list.component";
import type { PassiveConfirmationData } from "./zep-user-operator-passive-confirmation-dialog.component";

/** One operator. Whoever isn't one any more may give back all he has. */
@Component({
  selector: "user-operator-detail",
  imports: [
    DebtListComponent,
    FormField,
    ZepAutoCompleteComponent,
    ZepDetailPageComponent,
    ZepStatusFieldComponent,
    ZepTabDirective,
    ZepTextFieldComponent,
    ZepTimeTextComponent,
  ],
  template: `
    <zep-detail-page [page]="this">
      <zep-auto-complete label="LCOD_LBL_UNIT" displayName="ShortName" [service]="units" [formField]="form.Unit" />
      <zep-text-field label="LCOD_LBL_USER_OPERATOR_NAME" [formField]="form.Name" />
      <zep-text-field label="LCOD_LBL_USER_OPERATOR_SURNAME" [formField]="form.Surname" />
      <zep-text-field
        label="LCOD_LBL_IDENTITY_NUMBER"
        hint="LCOD_LBL_IDENTITY_NUMBER_MESSAGE"
        [formField]="form.IdentityNumber"
      />
      @if (!isNew) {
        <zep-status-field [formField]="form.StatusId" (valueChange)="slideToggleChange($event)" />
        @if (!isEditing()) {
          <zep-time-text label="LCOD_LBL_CREATE_TIME" [time]="record()?.CreatedTime" />
        }
      }
      @if (record()) {
        <ng-template isFresh zepTab="LCOD_LBL_DEBTS" zepTabName="debts"><app-debt-list /></ng-template>
      }
    </zep-detail-page>
  `,
})
export class UserOperatorDetailPage extends BaseDetailPageComponent<UserOperator> {
  /**
   * Debt is read along because the status switch looks there for open assignments.
   */
  readonly service = inject(UserOperatorService).withRelated("Debt, Unit, Status");
  protected readonly units = inject(UnitService);
  readonly #dialogs = inject(LazyDialogs);
  /** The assignments that were ended since the operator was read, or are about to. */
  readonly #ended = signal<readonly number[]>([]);
  readonly detail = {
    link: "/user-operator",
    title: "LCOD_LBL_USER_OPERATOR_DETAIL",
    edit: Abilities.userOperatorEdit,
    add: Abilities.userOperatorAdd,
    nameOf: operatorName,
  };
  readonly form = this.createForm({
    draft: (operator) => ({
      Unit: (operator?.Unit ?? null) as Picked<Unit>,
      Name: operator?.Name ?? "",
      Surname: operator?.Surname ?? "",
      IdentityNumber: operator?.IdentityNumber ?? "",
      StatusId: operator?.StatusId ?? 1,
    }),
    rules: (path) => {
      // A unit is a must, and body() relies on that when it takes the Id without a check.
      required(path.Unit);
      picked(path.Unit);
      notBlank(path.Name);
      notBlank(path.Surname);
      notBlank(path.IdentityNumber);
    },
    // Unit is taken out of the rest, so the id is sent in place of the whole record. A unit with
    // Id 4 goes out as UnitId: 4.
    body: ({ Unit: unit, IdentityNumber, ...fields }) => ({
      ...fields,
      IdentityNumber: IdentityNumber.trim(),
      UnitId: pickedOf(unit)!.Id,
    }),
    add: (operator) => this.service.addUserOperator(operator),
    // The id goes into the body as well as into the call, since the draft has none.
    update: (operator, id) => this.service.updateUserOperator({ ...operator, Id: id }, id),
  });

  /** Nothing is stored yet: the new state goes with the next save, whatever becomes of the assignments. */
  protected slideToggleChange(status: number | null | undefined): void {
    // The record isn't read again after an assignment ends, so those ended here are left out by
    // hand. With 4, 7 and 9 open in the record and 4 and 9 in the ended list, just 7 is offered. A
    // new operator has no record and so an empty list.
    const open = (this.record()?.Debt ?? []).filter(
      ({ Id, DebtStatusId }) => DebtStatusId === DebtStatus.open && !this.#ended().includes(Id),
    );
    // Status 2 is passive. Becoming active, an empty value or having nothing open needs no
    // question.
    if (status !== 2 || !open.length) return;
    const data: PassiveConfirmationData = {
      userOperatorDebtList: open,
      // The dialog hands over the running request along with the id, so the outcome is followed
      // here even if the dialog has closed.
      ended: (id, ending) => void this.#count(id, ending),
    };
    // Nobody waits for the dialog: the form can be used and saved whatever is answered in it.
    void this.#dialogs.open(
      async () =>
        (await import("./zep-user-operator-passive-confirmation-dialog.component"))
          .ZepUserOperatorPassiveConfirmationDialogComponent,
      { ...dialogWidth(60), data },
    );
  }

  /** One that could not be ended is offered again, unless it had ended before. */
  async #count(id: number, ending: Promise<unknown>): Promise<void> {
    // Noted before the outcome is known, so that switching back and forth meanwhile doesn't offer
    // it a second time.
    this.#ended.update((ids) => [...ids, id]);
    await written(ending, undefined, (failure) => {
      // Overtaken means that it had ended already, so its id stays. After another failure the id
      // is taken out of the current list, not out of an earlier copy, because several requests may
      // run at once: if 4 fails while 7 is under way, [4, 7] becomes [7].
      if (!(failure instanceof Overtaken)) this.#ended.update((ids) => ids.filter((one) => one !== id));
    });
  }
}
