/*
 * Lists the attributes with the name and format of each, and hands searching, adding and opening a
 * record to the list frame through one definition. The definition names the editor component
 * itself as the place of a record, where other lists give an address.
 */
import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { Abilities } from "~/models/abilities";
import type { Attribute } from "~/models/system/records";
import { AttributeService } from "~/providers/entities/attribute.service";
import { AttributeEditorComponent } from "./attribute-editor.component";

/** What can be written down about products: a name for each value, and of which kind it is. */
@Component({
  selector: "attribute-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class AttributeListPage extends BaseListPageComponent<Attribute> {
  readonly service = inject(AttributeService);
  /**
   * Columns and details read from the expanded relations, so dropping one from `expand` would
   * leave its cells without data. Column names walk the loaded record with dots, while
   * `filterString` names the same relation with a slash, as a query path. This field calls
   * `service` and so must stay below it.
   */
  readonly list: ListDefinition<Attribute> = {
    expand: `AttributeFormat, ${this.service.expandNames("AttributeTranslation")}`,
    order: "Id",
    dataColumns: [
      { name: "AttributeTranslation[0].Value", label: "LCOD_LBL_NAME", fxShow: "xs" },
      {
        name: "AttributeFormat.Lcode",
        label: "LCOD_LBL_ATTRIBUTE_FORMAT",
        fxShow: "xs",
        pipe: "translate",
        sortDisabled: true,
      },
    ],
    details: [{ name: "AttributeFormat.Name", label: "LCOD_LBL_FORMAT_NAME" }],
    record: { at: AttributeEditorComponent, name: "LCOD_LBL_ATTRIBUTE_DETAIL" },
    filterString: ["AttributeFormat/Name"],
    langSearch: ["AttributeTranslation"],
    add: { ability: Abilities.attributeAdd },
  };
}
