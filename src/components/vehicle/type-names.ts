import { computed, inject, Service } from "@angular/core";

import { Abilities } from "~/models/abilities";
import { Configure } from "~/models/configure";
import { QueryBuilder } from "~/models/query/query-builder";
import type { GpsListRow, ProductType } from "~/models/system/records";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { Reading } from "~/providers/rest/reading";
import { Texts } from "~/providers/texts/texts";

/**
 * What the types of products are called in the user's language, where rows have one language only. Until the names are
 * there, and for users who may not read them, the row's own name counts.
 */
@Service()
export class TypeNames {
  readonly #types = inject(ProductTypeService);
  readonly #texts = inject(Texts);
  readonly #read = new Reading<ProductType[]>();
  readonly #names = computed(
    () => new Map(this.#read.value()?.map((type) => [type.Id, this.#texts.name(type.ProductTypeNameTranslation)])),
  );

  /** For whoever begins to show them. What was read before stands until then. */
  read(): void {
    if (!Configure.Abilities.includes(String(Abilities.productTypeView))) return;
    const names = this.#types.expandNames("ProductTypeNameTranslation");
    void this.#read.start(() => this.#types.find(new QueryBuilder().setSelect("Id").setExpand(names)));
  }

  of({ ProductTypeId, ProductTypeName }: GpsListRow): string {
    return (ProductTypeId && this.#names().get(ProductTypeId)) || (ProductTypeName ?? "");
  }
}
