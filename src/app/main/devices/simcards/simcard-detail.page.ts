/*
 * Shows, adds and edits one SIM card with a phone number and an IMSI. The base class runs the
 * form: the draft fills the fields, the rules and the check judge them, and the body turns them
 * into what the service is given to add or update. The creation time appears only while the card
 * isn't being edited.
 */
import { Component, inject } from "@angular/core";
import { FormField, required } from "@angular/forms/signals";

import { ZepPhonePickerComponent } from "~/components/fields/zep-phone-picker/zep-phone-picker.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { ZepTimeTextComponent } from "~/components/fields/zep-time-text.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { ZepDetailPageComponent } from "~/components/frames/zep-detail-page/zep-detail-page.component";
import { Abilities } from "~/models/abilities";
import { phoneProblem, plainPhone } from "~/models/check-phone-number";
import type { Simcard } from "~/models/system/records";
import { SimcardService } from "~/providers/entities/simcard.service";

/** One SIM card. Which unit carries it is set with the unit. */
@Component({
  selector: "simcard-detail",
  imports: [FormField, ZepDetailPageComponent, ZepPhonePickerComponent, ZepTextFieldComponent, ZepTimeTextComponent],
  template: `
    <zep-detail-page [page]="this">
      <app-zep-phone-picker [formField]="form.TelNo" />
      <zep-text-field label="LCOD_LBL_IMSI" icon="sim_card" [formField]="form.Imsi" />
      @if (!isEditing()) {
        <zep-time-text label="LCOD_LBL_CREATE_TIME" [time]="record()?.CreatedTime" />
      }
    </zep-detail-page>
  `,
})
export class SimcardDetailPage extends BaseDetailPageComponent<Simcard> {
  readonly service = inject(SimcardService).withRelated();
  readonly detail = {
    link: "/simcards",
    title: "LCOD_LBL_SIMCARD_DETAIL",
    edit: Abilities.simcardEdit,
    add: Abilities.simcardAdd,
  };
  readonly form = this.createForm({
    // A new card starts with an empty IMSI, whereas an existing one keeps its null, so saving it
    // untouched doesn't turn null into an empty string.
    draft: (card) => ({ TelNo: card?.TelNo ?? "", Imsi: card ? card.Imsi : "" }),
    rules: (path) => required(path.TelNo),
    check: ({ TelNo }) => phoneProblem(TelNo),
    // Trimming leaves "" as "" and null as null, so the two stay distinct. The number is brought
    // into its plain form here, after the check has seen it as typed.
    body: ({ TelNo, Imsi }) => ({ TelNo: plainPhone(TelNo), Imsi: Imsi?.trim() ?? null }),
    add: (card) => this.service.addSimcard(card),
    update: (card, id) => this.service.updateSimcard(card, id),
  });
}
