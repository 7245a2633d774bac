/*
 * Edits one attribute: its name in several languages and its format, both bound to the inherited
 * page's form. `draft` turns a stored attribute into form values, `rules` checks them, and `body`
 * turns them back into an attribute for `add` or `update`. The service fills the format search as
 * well as storing the result. `service` has to be declared first, because `detail` already calls
 * it while the fields are being initialised.
 */
import { Component, inject } from "@angular/core";
import { FormField, required } from "@angular/forms/signals";

import { picked, type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { named } from "~/components/fields/zep-multi-lang-text/named";
import { ZepMultiLangTextComponent } from "~/components/fields/zep-multi-lang-text/zep-multi-lang-text.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { ZepSideEditorComponent } from "~/components/frames/zep-side-editor/zep-side-editor.component";
import { Abilities } from "~/models/abilities";
import { Attribute } from "~/models/system";
import type { AttributeFormat } from "~/models/system/records";
import { AttributeService } from "~/providers/entities/attribute.service";

/** One attribute, beside the list of them. */
@Component({
  selector: "attribute-editor",
  imports: [FormField, ZepAutoCompleteComponent, ZepMultiLangTextComponent, ZepSideEditorComponent],
  template: `
    <zep-side-editor [page]="this">
      <zep-multi-lang-text label="LCOD_LBL_ATTRIBUTE_NAME" [formField]="form.AttributeTranslation" />
      <zep-auto-complete
        isLanguage
        label="LCOD_LBL_ATTRIBUTE_FORMAT"
        displayName="Lcode"
        [service]="service"
        [formField]="form.AttributeFormat"
      />
    </zep-side-editor>
  `,
})
export class AttributeEditorComponent extends BaseDetailPageComponent<Attribute> {
  readonly service = inject(AttributeService);
  /**
   * Both relations are expanded because `draft` reads them from the loaded attribute; without them
   * the form would start with no name and no format.
   */
  readonly detail = {
    title: "LCOD_LBL_ATTRIBUTE",
    expand: `AttributeFormat, ${this.service.expandNames("AttributeTranslation")}`,
    edit: Abilities.attributeEdit,
    add: Abilities.attributeAdd,
  };
  readonly form = this.createForm({
    // With no attribute yet, the form starts from an empty list of names and a format of null.
    draft: (attribute) => ({
      AttributeTranslation: attribute?.AttributeTranslation ?? [],
      AttributeFormat: (attribute?.AttributeFormat ?? null) as Picked<AttributeFormat>,
    }),
    rules: (path) => {
      named(path.AttributeTranslation);
      required(path.AttributeFormat);
      picked(path.AttributeFormat);
    },
    // The stored attribute is spread first, so fields the form doesn't show survive and the edited
    // ones win. The id follows the choice: picking a format whose Id is 4 gives an
    // AttributeFormatId of 4. The `!` relies on the rules above demanding a picked format.
    body: ({ AttributeTranslation, AttributeFormat: choice }, attribute = new Attribute()) => {
      const AttributeFormat = pickedOf(choice)!;
      return { ...attribute, AttributeTranslation, AttributeFormat, AttributeFormatId: AttributeFormat.Id };
    },
    add: (attribute) => this.service.addAttribute(attribute),
    update: (attribute, id) => this.service.updateAttribute(attribute, id),
  });
}
