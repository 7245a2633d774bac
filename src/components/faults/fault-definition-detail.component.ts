/*
 * Edits the codes of one fault definition in a side editor. The record from load becomes form
 * fields through faultCodeFields, where an Spn or Fmi of -1 turns into an empty field, and
 * faultCodeDraft turns empty back into -1 for the request. Reading, adding and updating share the
 * same one-record query.
 */
import { Component, inject } from "@angular/core";

import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { ZepSideEditorComponent } from "~/components/frames/zep-side-editor/zep-side-editor.component";
import { TypeTab } from "~/components/product-types/type-tab";
import { Abilities } from "~/models/abilities";
import { QueryBuilder } from "~/models/query/query-builder";
import type { FaultDefinition } from "~/models/system/records";
import { FaultDefinitionService } from "~/providers/entities/fault-definition.service";
import { faultCodeDraft, faultCodeFields, FaultCodeFieldsComponent } from "./fault-code-fields.component";

/** The codes of a fault beside a list. Among the faults of a product type they can't be changed: other types have them, too. */
@Component({
  selector: "app-fault-definition-detail",
  imports: [FaultCodeFieldsComponent, ZepSideEditorComponent],
  template: `<zep-side-editor [page]="this"><fault-code-fields [form]="form" /></zep-side-editor>`,
})
export class FaultDefinitionDetailComponent extends BaseDetailPageComponent<FaultDefinition> {
  readonly service = null;
  readonly #faults = inject(FaultDefinitionService);
  /**
   * FaultComponent provides TypeTab; without a provider the optional injection gives null, so this
   * is false.
   */
  readonly #isProductType = !!inject(TypeTab, { optional: true });
  readonly #query = new QueryBuilder().setSelect("*").setSkip(0).setTop(1);
  readonly detail = { title: "LCOD_LBL_FAULT_DEFINITION", edit: Abilities.alarmEdit, add: Abilities.alarmAdd };
  readonly form = this.createForm({
    draft: faultCodeFields,
    body: faultCodeDraft,
    add: (fault) => this.#faults.addFaultDefinition(fault, this.#query),
    update: (fault, id) => this.#faults.updateFaultDefinition(fault, id, this.#query),
  });

  /**
   * Among a type's faults a new definition may still be saved, an existing one not; the base's own
   * conditions hold in both cases.
   */
  override maySave(): boolean {
    return super.maySave() && (this.isNew || !this.#isProductType);
  }

  protected override async load(id?: number): Promise<FaultDefinition | undefined> {
    // Without an id there is nothing to request; an id that finds no record gives undefined as
    // well.
    return id === undefined ? undefined : (await this.#faults.getFaultDefinitionById(id, this.#query)).dataList.at(0);
  }
}
