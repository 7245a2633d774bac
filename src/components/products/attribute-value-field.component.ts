import { Component, computed, input } from "@angular/core";
import { type FieldTree, FormField } from "@angular/forms/signals";

import { ZepChoiceFieldComponent } from "~/components/fields/zep-choice-field/zep-choice-field.component";
import { ZepDateFieldComponent } from "~/components/fields/zep-date-field/zep-date-field.component";
import { ZepNumberTextComponent } from "~/components/fields/zep-number-field/zep-number-text.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { attributeDate } from "~/models/attribute-date";
import type { AttributeFormat } from "~/models/system/records";

/** The value of an attribute while it is edited: a date, or else what is stored as text. */
export interface EditedValue {
  text: string | null;
  date: Date | null;
}

/** Formats go by several names. One that isn't among them has no field. */
const kinds: Readonly<Record<string, "text" | "whole" | "date" | "answer">> = {
  integer: "whole",
  string: "text",
  date: "date",
  datetime: "date",
  bool: "answer",
  boolean: "answer",
};

export function kindOf(format: AttributeFormat | null | undefined) {
  return format ? kinds[format.Name] : undefined;
}

/** Whatever can't be read as a date stays as it is. */
export function editedValue(text: string | null, format?: AttributeFormat | null): EditedValue {
  const date = kindOf(format) === "date" ? attributeDate(text) : null;
  return { date, text: date ? "" : text };
}

export function storedValue({ date, text }: EditedValue): string | null {
  return date ? date.toISOString() : text;
}

/** The value of one attribute, in a field that fits its format. */
@Component({
  selector: "attribute-value-field",
  imports: [FormField, ZepChoiceFieldComponent, ZepDateFieldComponent, ZepNumberTextComponent, ZepTextFieldComponent],
  template: `
    @switch (kind()) {
      @case ("text") {
        <zep-text-field [label]="label()" [formField]="form().text" />
      }
      @case ("whole") {
        <zep-number-text whole [label]="label()" [formField]="form().text" />
      }
      @case ("date") {
        <zep-date-field [label]="label()" [formField]="form().date" />
      }
      @case ("answer") {
        <zep-choice-field isLanguage [label]="label()" [options]="answers" [formField]="form().text" />
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class AttributeValueFieldComponent {
  readonly label = input.required<string>();
  readonly format = input<AttributeFormat | null>();
  readonly form = input.required<FieldTree<EditedValue>>();
  protected readonly kind = computed(() => kindOf(this.format()));
  protected readonly answers = [
    { Id: "false", Name: "LCOD_LBL_FALSE" },
    { Id: "true", Name: "LCOD_LBL_TRUE" },
  ];
}
