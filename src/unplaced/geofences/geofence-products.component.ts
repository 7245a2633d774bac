/*
 * Lists the products tied to one geofence and offers a side editor to tie more of them to it. The
 * list takes the geofence's id as an input and provides itself under an abstract class, through
 * which the editor reads that same id when it saves. Rows are read through the product service,
 * while adding and removing go through the geofence service.
 */
import { Component, forwardRef, inject, input, type Signal } from "@angular/core";
import { FormField } from "@angular/forms/signals";

import { notEmpty } from "~/components/fields/zep-chips-autocomplete/not-empty";
import { ZepProductChipsAutocompleteComponent } from "~/components/fields/zep-product-chips-autocomplete/zep-product-chips-autocomplete.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { ZepSideEditorComponent } from "~/components/frames/zep-side-editor/zep-side-editor.component";
import { productsOfGeofence } from "~/components/geofences/products-of-geofence";
import { Abilities } from "~/models/abilities";
import type { Product } from "~/models/system/records";
import { GeofenceService } from "~/providers/entities/geofence.service";
import { ProductService } from "~/providers/entities/product.service";

/** What the editor has to know of the list that it stands beside. */
abstract class ProductsOfGeofence {
  abstract readonly geofenceDefinitionId: Signal<number>;
}

/** Picks products for a geofence, whichever row it was opened from. */
@Component({
  selector: "geofence-products-editor",
  imports: [FormField, ZepProductChipsAutocompleteComponent, ZepSideEditorComponent],
  template: `
    <zep-side-editor [page]="this">
      <zep-product-chips-autocomplete label="LCOD_LBL_PRODUCT" displayName="Name" [formField]="form.products" />
    </zep-side-editor>
  `,
})
class GeofenceProductsEditorComponent extends BaseDetailPageComponent<Product> {
  /**
   * Resolves to the list component through its `useExisting` provider, so the editor has to be
   * created where that provider can be seen; elsewhere the injection throws.
   */
  readonly #geofence = inject(ProductsOfGeofence);
  readonly #geofences = inject(GeofenceService);
  /**
   * None is needed: `load` makes up its record and both ways of saving end in `#addPicked`.
   */
  readonly service = null;
  readonly detail = {
    title: "LCOD_LBL_PRODUCTS",
    edit: Abilities.geofenceEdit,
    add: Abilities.geofenceEdit,
    closesChanged: true,
  };
  readonly form = this.createForm({
    // Starts empty even when opened from a row, so that row's product is not picked beforehand.
    draft: () => ({ products: [] as readonly Product[] }),
    lists: { products: { about: "Id" } },
    rules: (path) => notEmpty(path.products),
    body: () => ({}),
    add: () => this.#addPicked(),
    update: () => this.#addPicked(),
  });

  /** There is nothing to read of the row. */
  protected override async load(id?: number): Promise<Product | undefined> {
    // For row 7 this gives just `{ Id: 7 }`; the cast satisfies the type, so nothing may rely on
    // other fields of it.
    return id === undefined ? undefined : ({ Id: id } as Product);
  }

  async #addPicked(): Promise<Product> {
    const picked = this.form.products().value();
    await this.#geofences.addGeofenceDefinitionProducts(picked, this.#geofence.geofenceDefinitionId());
    // One product must be returned, so the first pick stands for all of them. It exists only if
    // something was picked, which the `notEmpty` rule demands.
    return picked[0];
  }
}

/** The products that a geofence watches. */
@Component({
  selector: "geofence-products",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
  providers: [{ provide: ProductsOfGeofence, useExisting: forwardRef(() => ProductComponent) }],
})
export class ProductComponent extends BaseListPageComponent<Product> implements ProductsOfGeofence {
  /**
   * Required inputs throw when read before they are bound, so field initialisers may only read
   * this inside functions.
   */
  readonly geofenceDefinitionId = input.required<number>();
  readonly service = inject(ProductService);
  override readonly tableSize = 10;
  readonly #geofences = inject(GeofenceService);

  readonly list: ListDefinition<Product> = {
    order: "Id",
    // A function, so that the id is read when the list asks and not while the component is being
    // constructed.
    fixed: () => productsOfGeofence(this.geofenceDefinitionId()),
    dataColumns: [
      { name: "SerialNo", label: "LCOD_LBL_SERIAL_NO", fxShow: "xs", sortDisabled: true },
      { name: "Name", label: "LCOD_LBL_NAME", fxShow: "xs", sortDisabled: true },
    ],
    details: [],
    record: { at: GeofenceProductsEditorComponent, name: "LCOD_LBL_ATTRIBUTE_DETAIL" },
    actionColumns: [
      {
        icon: "delete",
        tooltip: "LCOD_LBL_DELETE",
        authorizeAbility: Abilities.geofenceEdit,
        onClick: (product) => this.removeProductItem(product),
      },
    ],
    filterString: ["Name", "SerialNo"],
    add: { ability: Abilities.geofenceEdit },
  };

  removeProductItem({ Id }: Product): Promise<boolean> {
    // The request needs both ids, as the product is taken from this geofence; its pending result
    // is then handed to `closeAfter`.
    const removal = this.#geofences.removeGeofenceDefinitionProducts(Id, this.geofenceDefinitionId());
    return this.opened.closeAfter(removal);
  }
}
