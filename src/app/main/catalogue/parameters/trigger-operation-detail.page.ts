/*
 * Shows, edits and adds a single step of a trigger. Loading reads the step and the operations to
 * choose from together; the form makes a draft from the step, and its body turns the draft back
 * into the record to send. The chosen operation decides how the value field below it behaves, and
 * changing it renews that value. A new step takes its trigger from the address, an existing one
 * from its own record.
 */
import { Component, computed, inject, signal } from "@angular/core";
import { FormField, required } from "@angular/forms/signals";
import { ActivatedRoute } from "@angular/router";

import { picked, type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepChoiceFieldComponent } from "~/components/fields/zep-choice-field/zep-choice-field.component";
import { ZepStatusFieldComponent } from "~/components/fields/zep-status-field/zep-status-field.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { ZepDetailPageComponent } from "~/components/frames/zep-detail-page/zep-detail-page.component";
import { OperationValueFieldComponent } from "~/components/parameters/operation-value-field.component";
import { ParameterPickerComponent } from "~/components/parameters/parameter-picker.component";
import { Abilities } from "~/models/abilities";
import { addressId } from "~/models/address-id";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Parameter, TriggerDefinitionOperation, TriggerDefinitionSupport } from "~/models/system/records";
import { ParameterService } from "~/providers/entities/parameter.service";
import { TriggerDefinitionOperationService } from "~/providers/entities/trigger-definition-operation.service";
import { TriggerDefinitionSupportService } from "~/providers/entities/trigger-definition-support.service";

/** One step of a trigger: what it does, with which values, and while which other parameter is on. */
@Component({
  selector: "app-trigger-operation-detail",
  imports: [
    FormField,
    OperationValueFieldComponent,
    ParameterPickerComponent,
    ZepChoiceFieldComponent,
    ZepDetailPageComponent,
    ZepStatusFieldComponent,
  ],
  template: `
    <zep-detail-page [page]="this">
      <parameter-picker label="LCOD_LBL_CONDITION_PARAMETER" [formField]="form.ConditionParameter" />
      <zep-choice-field
        isLanguage
        label="LCOD_LBL_TRIGGER_DEFINITION_SUPPORT"
        [options]="supports()"
        [formField]="form.TriggerDefinitionSupportId"
        (valueChange)="renewBelow(form, 'TriggerDefinitionSupportId', $event)"
      />
      <operation-value-field
        label="LCOD_LBL_TRIGGER_DEFINITION_SUPPORT_VALUE"
        [operation]="support()"
        [formField]="form.TriggerDefinitonSupportValue"
      />
      @if (!isNew) {
        <zep-status-field [formField]="form.StatusId" />
      }
    </zep-detail-page>
  `,
})
export class TriggerOperationDetailComponent extends BaseDetailPageComponent<TriggerDefinitionOperation> {
  /**
   * Has to come before service, which uses the names when it is initialized.
   */
  readonly #parameterNames = inject(ParameterService).expandNames("ParameterTranslation");
  /**
   * Has the condition parameter read along with its names, since the picker is filled with the
   * whole record and not just an id.
   */
  readonly service = inject(TriggerDefinitionOperationService).withRelated(
    `ConditionParameter($expand=${this.#parameterNames})`,
  );
  readonly #supports = inject(TriggerDefinitionSupportService);
  /** The trigger that a new step belongs to, as the address tells. */
  readonly #definitionId = addressId(inject(ActivatedRoute).snapshot.queryParamMap.get("definitionId"));

  /**
   * With a trigger in the address the link leads back to that trigger, as in
   * /parameters/trigger-definition-detail/5. Without one, as when an existing step is opened by
   * its id, it leads to the parameters.
   */
  readonly detail = {
    link: this.#definitionId ? `/parameters/trigger-definition-detail/${this.#definitionId}` : "/parameters",
    title: "LCOD_LBL_TRIGGER_DEFINITION_OPERATION_DETAIL",
    edit: Abilities.configAdmin,
    add: Abilities.configAdmin,
  };
  /**
   * Empty until load has fetched the operations, so the choice field starts without options.
   */
  protected readonly supports = signal<readonly TriggerDefinitionSupport[]>([]);

  /**
   * The entry in below ties the value to the operation. The template calls renewBelow with the
   * same field name when the choice changes, so the two have to agree.
   */
  readonly form = this.createForm({
    // There is no step when a new one is added; the fields then start empty, and the status with
    // 1, which the template doesn't offer for a new step.
    draft: (step) => ({
      ConditionParameter: (step?.ConditionParameter ?? null) as Picked<Parameter>,
      TriggerDefinitionSupportId: step?.TriggerDefinitionSupportId ?? null,
      TriggerDefinitonSupportValue: step?.TriggerDefinitonSupportValue ?? "",
      StatusId: step?.StatusId ?? 1,
    }),
    below: {
      TriggerDefinitonSupportValue: {
        field: "TriggerDefinitionSupportId",
        called: "LCOD_LBL_TRIGGER_DEFINITION_SUPPORT_VALUE",
      },
    },
    // The condition is optional but goes through the check for picked records, while the operation
    // is mandatory.
    rules: (path) => {
      picked(path.ConditionParameter);
      required(path.TriggerDefinitionSupportId);
    },
    // Takes the condition's record out of the draft and sends its id, or null without a condition.
    // Editing step 12 of trigger 5 adds Id 12 and TriggerDefinitionId 5; a new step has no Id key,
    // because spreading undefined adds nothing, and gets the trigger from the address. The
    // operation can be asserted, as the rules require it.
    body: ({ ConditionParameter, TriggerDefinitionSupportId, ...fields }, step) => ({
      ...fields,
      TriggerDefinitionSupportId: TriggerDefinitionSupportId!,
      ConditionParameterId: pickedOf(ConditionParameter)?.Id ?? null,
      ...(step && { Id: step.Id }),
      TriggerDefinitionId: step?.TriggerDefinitionId ?? this.#definitionId!,
    }),
    add: (step) => this.service.add(step),
    update: (step, id) => this.service.update(step, id),
  });
  /**
   * Finds the record for the chosen id and follows both the choice and the loaded list. It is
   * undefined while nothing is chosen or the operations haven't arrived.
   */
  protected readonly support = computed(() => {
    const id = this.form.TriggerDefinitionSupportId().value();
    return this.supports().find(({ Id }) => Id === id);
  });

  /**
   * Both requests run side by side, and if one fails, the whole load does. The operations are set
   * before the step is returned, so the options are there by the time the caller gets the step.
   */
  protected override async load(id?: number): Promise<TriggerDefinitionOperation | undefined> {
    const query = new QueryBuilder().setSelect("*").setSkip(0);
    const [step, supports] = await Promise.all([super.load(id), this.#supports.setQueryBuilder(query).fetch()]);
    this.supports.set(supports.dataList);
    return step;
  }
}
