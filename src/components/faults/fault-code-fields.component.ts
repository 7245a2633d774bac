import { Component, input } from "@angular/core";
import { type FieldTree, FormField } from "@angular/forms/signals";

import { ZepNumberFieldComponent } from "~/components/fields/zep-number-field/zep-number-field.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import type { FaultDefinition } from "~/models/system/records";

/** The codes by which units report a fault. */
export type FaultCodeFields = Pick<FaultDefinition, "DisplayCode" | "SourceCanId" | "WarningCode"> & {
  Spn: number | null;
  Fmi: number | null;
};

/** What the back end has for a code that isn't there: it takes nothing for 0, which is a code. */
const NONE = -1;

export function faultCodeFields(fault?: FaultDefinition): FaultCodeFields {
  const { Spn = NONE, Fmi = NONE, DisplayCode = null, WarningCode = null, SourceCanId = "" } = fault ?? {};
  const codeOf = (code: number) => (code === NONE ? null : code);
  return { SourceCanId, Spn: codeOf(Spn), Fmi: codeOf(Fmi), DisplayCode, WarningCode };
}

export function faultCodeDraft({ Spn, Fmi, ...codes }: FaultCodeFields) {
  return { ...codes, Spn: Spn ?? NONE, Fmi: Fmi ?? NONE };
}

/** The fields, each in its place among those around them. */
@Component({
  selector: "fault-code-fields",
  imports: [FormField, ZepNumberFieldComponent, ZepTextFieldComponent],
  template: `
    <zep-number-field whole label="LCOD_LBL_SPN" [formField]="form().Spn" />
    <zep-number-field whole label="LCOD_LBL_FMI" [formField]="form().Fmi" />
    <zep-number-field whole label="LCOD_LBL_DISPLAY_CODE" [formField]="form().DisplayCode" />
    <zep-text-field label="LCOD_LBL_SOURCE_CAN_ID" [formField]="form().SourceCanId" />
    <zep-number-field whole label="LCOD_LBL_WARNING_CODE" [formField]="form().WarningCode" />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class FaultCodeFieldsComponent {
  readonly form = input.required<{ [Name in keyof FaultCodeFields]: FieldTree<FaultCodeFields[Name]> }>();
}
