/*
 * Lists the values of one feature that a product type allows, and takes single values away. The
 * pages come from the overridden read, which asks for the type and feature at hand, so no entity
 * service is set. Removal works the other way round from what one might expect: it reads the
 * feature's values afresh, drops the chosen one and sends those that stay. The count of values is
 * kept apart from the list, so that a search doesn't change it.
 */
import { Component, computed, inject, input, signal } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { RecordPlace } from "~/components/frames/record-place";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { Abilities } from "~/models/abilities";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { FeatureValue } from "~/models/system/records";
import { FeatureValueService } from "~/providers/entities/feature-value.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { InformationService } from "~/providers/platform/information.service";
import { Today } from "~/providers/rest/today";
import { followed, written } from "~/providers/rest/written";
import { Texts } from "~/providers/texts/texts";
import { FeaturesOfType } from "./features-of-type";

/** The values of one feature that the products of a type can have. */
@Component({
  selector: "type-feature-values",
  imports: [MatIcon, MatIconButton, ZepListPageComponent],
  template: `
    <header>
      <h2>{{ texts.name(feature()?.FeatureTranslation) }}</h2>
      <button matIconButton type="button" [attr.aria-label]="texts.get('LCOD_LBL_CLOSE')" (click)="type.opened.close()">
        <mat-icon svgIcon="close" />
      </button>
    </header>
    <zep-list-page [page]="this" />
  `,
  host: { role: "region", "[attr.aria-label]": "texts.get('LCOD_LBL_FEATURE_VALUE_LIST')" },
  styles: `
    :host {
      display: grid;
      grid-template-rows: auto minmax(0, 1fr);
      height: 100%;
    }

    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
      height: 52px;
      padding: 0 6px 0 16px;
      background: var(--mat-sys-surface);
    }

    h2 {
      margin: 0;
      font: var(--mat-sys-title-large);
    }
  `,
})
export class TypeFeatureValuesComponent extends BaseListPageComponent<FeatureValue> {
  readonly featureId = input.required<number>();

  protected readonly type = inject(FeaturesOfType);
  protected readonly texts = inject(Texts);
  readonly #types = inject(ProductTypeService);
  readonly #place = inject(RecordPlace);
  readonly #notices = inject(InformationService);
  readonly #today = inject(Today);
  readonly service = null;
  override readonly tableSize = 10;
  /**
   * Taken once, when the component is created; the heading looks the feature up in this list and
   * stays without a name if it isn't there.
   */
  readonly #features = this.type.dataSource();
  protected readonly feature = computed(() => this.#features?.find(({ Id }) => Id === this.featureId()));

  /** How many values the type has, whatever the list is narrowed to. */
  readonly #total = signal(0);
  /**
   * Must stand above list, whose initializer uses it twice: for the value's own names and, nested,
   * for those of its parent. Both columns and both search paths need them.
   */
  readonly #names = inject(FeatureValueService).expandNames("FeatureValueTranslation");
  readonly list: ListDefinition<FeatureValue> = {
    expand: `Parent($expand=${this.#names}),${this.#names}`,
    order: "Id",
    dataColumns: [
      { name: "FeatureValueTranslation[0].Value", label: "LCOD_LBL_NAME", fxShow: "xs" },
      { name: "Parent.FeatureValueTranslation[0].Value", label: "LCOD_LBL_PARENT_NAME", fxShow: "xs" },
    ],
    notExpandable: true,
    actionColumns: [
      {
        icon: "delete",
        tooltip: "LCOD_LBL_DELETE",
        authorizeAbility: Abilities.productTypeEdit,
        // The back end knows the feature by the values that stay, so the last one can't go.
        isDisabled: () => this.#total() > 1,
        onClick: (value) => this.RemoveFeatureValue(value),
      },
    ],
    langSearch: ["FeatureValueTranslation", "Parent/FeatureValueTranslation"],
  };

  /** Sends all that stay, whatever part of them the list shows. */
  async RemoveFeatureValue(value: FeatureValue): Promise<void> {
    const query = new QueryBuilder().setSelect("*");
    // The query is built anew here and not taken from the list, so a search in progress doesn't
    // narrow it. Values missing from this answer would be missing from what is sent, and so be
    // lost.
    const all = this.#types.getProductTypesFeatureValues(this.type.productTypeId(), query, this.featureId());
    const isRead = await written(all, ({ dataList }) => this.#remove(value, dataList));
    // This notice is about the reading that comes before the removal.
    if (!isRead) this.#notices.showSnackBar("error", this.texts.own("listFailed"));
  }

  async #remove({ Id, FeatureValueTranslation: names }: FeatureValue, all: readonly FeatureValue[]): Promise<void> {
    // Compared by Id, as these records come from another request than the clicked row. If someone
    // else has removed the value already, nothing is filtered out and the current values are sent
    // as they are.
    const values = all.filter((value) => value.Id !== Id);
    // With value 7 clicked and only 7 in the fresh answer, nothing would be left to send. No
    // removal is requested then; the user is told and the list is read again.
    if (!values.length) {
      // Others have removed the rest meanwhile.
      this.#today.tellStop(this.#today.standsNow(this.texts.name(names)));
      return this.getEntities();
    }
    // Despite its name, the call is given the values to keep, not the one to remove.
    const removal = this.#types.removeProductTypeFeaturesValues(values, this.type.productTypeId());
    await followed(removal, () => this.#place.leave({}));
  }

  protected override async read(query: QueryBuilder): Promise<Response<FeatureValue>> {
    const page = await this.#types.getProductTypesFeatureValues(this.type.productTypeId(), query, this.featureId());
    // Only an answer without a filter tells the full count. With 5 values and a search that finds
    // 1, totalCount is 1 but #total stays 5.
    if (!query.filterProp) this.#total.set(page.totalCount);
    return page;
  }
}
