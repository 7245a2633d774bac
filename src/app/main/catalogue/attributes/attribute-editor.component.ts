/*
 * Edits one attribute with fields, draft and rules that come from the shared attribute fields, so
 * little is decided here. The service loads the format and the translated names along with the
 * record, `attributeFields` makes form values of it, and `body` reverses that before `add` or
 * `update` sends the result.
 */
import { Component, inject } from "@angular/core";

import { pickedOf } from "~/components/fields/search/picked";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { ZepSideEditorComponent } from "~/components/frames/zep-side-editor/zep-side-editor.component";
import {
  attributeDraft,
  attributeFields,
  AttributeFieldsComponent,
  attributeRules,
} from "~/components/product-types/attribute-fields.component";
import { Abilities } from "~/models/abilities";
import { inLanguages } from "~/models/edit";
import { Attribute } from "~/models/system";
import { AttributeService } from "~/providers/entities/attribute.service";

/** One attribute, beside the list of them. */
@Component({
  selector: "attribute-editor",
  imports: [AttributeFieldsComponent, ZepSideEditorComponent],
  template: `<zep-side-editor [page]="this"><attribute-fields [form]="form" /></zep-side-editor>`,
})
export class AttributeEditorComponent extends BaseDetailPageComponent<Attribute> {
  /**
   * The relations are named on the service itself, so `detail` below carries no `expand` of its
   * own.
   */
  readonly service = inject(AttributeService).withRelated(
    (service) => `AttributeFormat, ${service.expandNames("AttributeTranslation")}`,
  );
  readonly detail = {
    title: "LCOD_LBL_ATTRIBUTE",
    edit: Abilities.attributeEdit,
    add: Abilities.attributeAdd,
  };
  readonly form = this.createForm({
    draft: attributeFields,
    lists: { AttributeTranslation: inLanguages },
    // The second argument is true for an attribute that already exists and false for one being
    // added.
    rules: (path) => attributeRules(path, !this.isNew),
    // Order matters: stored fields come first, the drafted ones replace them, and the picked
    // format is written last so that it overrides whatever the earlier spreads hold under that
    // key.
    body: (fields, attribute = new Attribute()) => ({
      ...attribute,
      ...attributeDraft(fields),
      AttributeFormat: pickedOf(fields.AttributeFormat)!,
    }),
    add: (attribute) => this.service.addAttribute(attribute),
    update: (attribute, id) => this.service.updateAttribute(attribute, id),
  });
}
