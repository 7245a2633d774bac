/*
 * Lists the features with the names of their parents and opens each in the feature editor. The
 * shared list page does the work from `list`, which is built from the service and the names to
 * expand, so the three fields have to stay in this order.
 */
import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { Abilities } from "~/models/abilities";
import type { Feature } from "~/models/system/records";
import { FeatureService } from "~/providers/entities/feature.service";
import { FeatureEditorComponent } from "./feature-editor.component";

/** What is chosen for products from a closed list of values. */
@Component({
  selector: "feature-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class FeatureListPage extends BaseListPageComponent<Feature> {
  readonly service = inject(FeatureService);
  readonly #names = this.service.expandNames("FeatureTranslation");
  /**
   * The names are expanded twice, for the feature and within its parent. Without the inner one the
   * second column, `Parent.FeatureTranslation[0].Value`, would have nothing to show.
   */
  readonly list: ListDefinition<Feature> = {
    expand: `Parent($expand=${this.#names}), ${this.#names}`,
    order: "Id",
    dataColumns: [
      { name: "FeatureTranslation[0].Value", label: "LCOD_LBL_NAME", fxShow: "xs" },
      { name: "Parent.FeatureTranslation[0].Value", label: "LCOD_LBL_PARENT_NAME", fxShow: "xs" },
    ],
    notExpandable: true,
    record: { at: FeatureEditorComponent, name: "LCOD_LBL_DETAIL" },
    langSearch: ["FeatureTranslation", "Parent/FeatureTranslation"],
    add: { ability: Abilities.featureAdd },
  };
}
