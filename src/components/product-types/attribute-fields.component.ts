import { Component, inject, input } from "@angular/core";
import { type FieldTree, FormField, required, type SchemaPathTree } from "@angular/forms/signals";

import { picked, type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { named } from "~/components/fields/zep-multi-lang-text/named";
import { ZepMultiLangTextComponent } from "~/components/fields/zep-multi-lang-text/zep-multi-lang-text.component";
import type { Attribute, AttributeFormat, AttributeTranslation } from "~/models/system/records";
import { AttributeService } from "~/providers/entities/attribute.service";

/** What an attribute says of itself, wherever it is written down. */
export interface AttributeFields {
  AttributeTranslation: AttributeTranslation[];
  AttributeFormat: Picked<AttributeFormat>;
}

export function attributeFields(attribute?: Attribute): AttributeFields {
  return {
    AttributeTranslation: attribute?.AttributeTranslation ?? [],
    AttributeFormat: attribute?.AttributeFormat ?? null,
  };
}

export function attributeRules(path: SchemaPathTree<AttributeFields>, isStored: boolean): void {
  named(path.AttributeTranslation, isStored);
  required(path.AttributeFormat);
  picked(path.AttributeFormat);
}

/** What every attribute is sent with. */
export function attributeDraft({ AttributeTranslation, AttributeFormat }: AttributeFields) {
  return { AttributeTranslation, AttributeFormatId: pickedOf(AttributeFormat)!.Id };
}

/** The fields, each in its place among those around them. */
@Component({
  selector: "attribute-fields",
  imports: [FormField, ZepAutoCompleteComponent, ZepMultiLangTextComponent],
  template: `
    <zep-multi-lang-text label="LCOD_LBL_ATTRIBUTE_NAME" [formField]="form().AttributeTranslation" />
    <zep-auto-complete
      isLanguage
      label="LCOD_LBL_ATTRIBUTE_FORMAT"
      displayName="Lcode"
      [service]="service"
      [formField]="form().AttributeFormat"
    />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class AttributeFieldsComponent {
  readonly form = input.required<{ [Name in keyof AttributeFields]: FieldTree<AttributeFields[Name]> }>();
  protected readonly service = inject(AttributeService);
}
