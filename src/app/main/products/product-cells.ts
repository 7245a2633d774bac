/*
 * Draws a product of the list, either as single cells or as one row for phones. The components for
 * a product take the whole list row as input and ask the back end for nothing themselves; the
 * check mark is shared by the signs cell and the phone row. These two use it differently: the cell
 * shows it instead of the chips, the phone row in addition to them.
 */
import { Component, computed, inject, input } from "@angular/core";
import { MatIcon } from "@angular/material/icon";

import { MachineRowComponent } from "~/components/products/machine-row.component";
import { ProductChipsComponent } from "~/components/products/product-chips.component";
import { StateMarkComponent } from "~/components/vehicle/state-mark.component";
import type { ViewProductList } from "~/models/system/records";
import { Brand } from "~/providers/platform/brand";
import { Texts } from "~/providers/texts/texts";

/** How a product works now, beside the picture of its type. */
@Component({
  selector: "product-picture-cell",
  imports: [StateMarkComponent],
  template: `
    <zep-state-mark [state]="row().CalculatedStatus" />
    <img alt="" [src]="brand.typePicture(row().ImagePath)" />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
    }

    img {
      width: 22px;
      height: 22px;
      object-fit: contain;
    }
  `,
})
export class ProductPictureCellComponent {
  /**
   * A required input can't be read before it is bound, so the template reads it and the
   * constructor must not.
   */
  readonly row = input.required<ViewProductList>();
  protected readonly brand = inject(Brand);
}

/** Nothing about the product has to be looked after. */
@Component({
  selector: "product-check",
  imports: [MatIcon],
  host: { role: "img", "[title]": "text", "[attr.aria-label]": "text" },
  template: `<mat-icon svgIcon="check_circle" />`,
  styles: `
    :host {
      display: inline-block;
      color: var(--mat-sys-outline);
      vertical-align: middle;
    }

    mat-icon {
      display: block;
      width: 16px;
      height: 16px;
    }
  `,
})
export class ProductCheckComponent {
  /**
   * An icon has no words, so this text is both its tooltip and its name for screen readers. It is
   * looked up once, when the mark is created.
   */
  protected readonly text = inject(Texts).get("LCOD_LBL_PRODUCT_STATUS");
}

/** What a product needs. */
@Component({
  selector: "product-signs-cell",
  imports: [ProductCheckComponent, ProductChipsComponent],
  template: `
    @if (row().FaultCount === 0 && row().FinalMaintenanceStatus === "ok") {
      <product-check />
    } @else {
      <zep-product-chips [row]="row()" />
    }
  `,
  styles: `
    :host {
      display: block;
      container: signs / inline-size;
    }
  `,
})
export class ProductSignsCellComponent {
  /**
   * The check mark needs a count of exactly 0 and the status "ok". Two faults, another status or a
   * missing count lead to the chips.
   */
  readonly row = input.required<ViewProductList>();
}

/** A product as phones list it. */
@Component({
  selector: "product-row",
  imports: [MachineRowComponent, ProductCheckComponent, ProductChipsComponent, StateMarkComponent],
  template: `
    <zep-machine-row [picture]="row().ImagePath" [name]="row().ProductName" [lines]="lines()">
      <zep-product-chips [row]="row()" />
      <div end>
        <zep-state-mark isKey [state]="row().CalculatedStatus" />
        @if (row().FaultCount === 0) {
          <product-check />
        }
      </div>
    </zep-machine-row>
  `,
  styles: `
    /* They stand below the key, too, and need the room. */
    zep-product-chips:not(:empty) {
      margin: 8px -44px 0 0;
    }

    div {
      display: grid;
      justify-items: center;
      align-content: start;
      gap: 8px;
      width: 32px;
    }
  `,
})
export class ProductRowComponent {
  /**
   * The check mark depends on the faults alone here, so a product with 0 faults gets it whatever
   * its maintenance status is.
   */
  readonly row = input.required<ViewProductList>();
  readonly #texts = inject(Texts);
  protected readonly lines = computed(() => {
    const { SerialNo, ProductType, ProductTypeName } = this.row();
    // The row itself has the type's name in one language only.
    const type = this.#texts.name(ProductType?.ProductTypeNameTranslation) || ProductTypeName;
    // An empty text counts as missing, too: without a serial number the line ends in "-", and so
    // does the other one if neither source names the type.
    return [
      `${this.#texts.get("LCOD_LBL_SERIAL_NO")}: ${SerialNo || "-"}`,
      `${this.#texts.get("LCOD_LBL_PRODUCT_TYPE")}: ${type || "-"}`,
    ];
  });
}
