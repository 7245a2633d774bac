/*
 * Keeps what belongs to the parameter's own fields together: their form values, their rules, the
 * draft that is sent and the inputs that edit them. parameterFields turns a record into values
 * that a form can hold, and parameterDraft turns these back into a body. The component only draws
 * the inputs for a form tree that its parent owns, so the parent may have more fields, as
 * ParameterDetailPage does with the status.
 */
import { Component, input } from "@angular/core";
import { type FieldTree, FormField, required, type SchemaPathTree } from "@angular/forms/signals";

import { ZepChoiceFieldComponent } from "~/components/fields/zep-choice-field/zep-choice-field.component";
import { named } from "~/components/fields/zep-multi-lang-text/named";
import { ZepMultiLangTextComponent } from "~/components/fields/zep-multi-lang-text/zep-multi-lang-text.component";
import { ZepNumberFieldComponent } from "~/components/fields/zep-number-field/zep-number-field.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import type { Draft } from "~/models/draft";
import type { Parameter, ParameterTranslation } from "~/models/system/records";

/** What a parameter says of itself, wherever it is written down. */
export interface ParameterFields {
  ParameterTranslation: ParameterTranslation[];
  /**
   * Null means not filled in, which the required rule reports.
   */
  CustomOrder: number | null;
  /**
   * Null means that nobody has answered yet, which differs from false.
   */
  IsCanBusOn: boolean | null;
  ShortDesc: string;
  LongDesc: string;
}

/**
 * Null and undefined become empty form values. Since this uses ?? and not ||, a CustomOrder of 0
 * and an IsCanBusOn of false survive.
 */
export function parameterFields(parameter?: Parameter): ParameterFields {
  return {
    ParameterTranslation: parameter?.ParameterTranslation ?? [],
    CustomOrder: parameter?.CustomOrder ?? null,
    IsCanBusOn: parameter?.IsCanBusOn ?? null,
    ShortDesc: parameter?.ShortDesc ?? "",
    LongDesc: parameter?.LongDesc ?? "",
  };
}

export function parameterRules(path: SchemaPathTree<ParameterFields>, isStored = false): void {
  named(path.ParameterTranslation, isStored);
  required(path.CustomOrder);
}

/** What is sent of them: a choice that was never made is left to the back end. */
export function parameterDraft({ CustomOrder, IsCanBusOn, ...fields }: ParameterFields): Draft<Parameter> {
  // The exclamation mark only quiets the type checker and relies on the required rule having
  // passed. For IsCanBusOn, null adds no key at all, while false is sent as false.
  return { ...fields, CustomOrder: CustomOrder!, ...(IsCanBusOn !== null && { IsCanBusOn }) };
}

/** The fields, each in its place among those around them. */
@Component({
  selector: "parameter-fields",
  imports: [
    FormField,
    ZepChoiceFieldComponent,
    ZepMultiLangTextComponent,
    ZepNumberFieldComponent,
    ZepTextFieldComponent,
  ],
  template: `
    <zep-multi-lang-text label="LCOD_LBL_PARAMETER_NAME" [formField]="form().ParameterTranslation" />
    <zep-number-field whole label="LCOD_LBL_CUSTOM_ORDER" [formField]="form().CustomOrder" />
    <zep-choice-field isLanguage label="LCOD_LBL_IS_CANBUS_ON" [options]="answers" [formField]="form().IsCanBusOn" />
    <zep-text-field label="LCOD_LBL_CONFIG_NAME" [formField]="form().ShortDesc" />
    <zep-text-field label="LCOD_LBL_DESCRIPTION" [formField]="form().LongDesc" />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ParameterFieldsComponent {
  /**
   * The Ids are the booleans themselves, so a choice goes into the field without conversion.
   */
  protected readonly answers = [
    { Id: true, Name: "LCOD_LBL_TRUE" },
    { Id: false, Name: "LCOD_LBL_FALSE" },
  ];
  readonly form = input.required<FieldTree<ParameterFields>>();
}
