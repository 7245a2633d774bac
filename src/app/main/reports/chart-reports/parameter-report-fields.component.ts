/*
 * Shows the form fields for a report's name, its product and its parameters, all bound to the form
 * tree that the parent passes in. The picked product determines the type whose parameters can be
 * searched, and picking another product also passes the new type on to the parameters already
 * chosen.
 */
import { Component, computed, inject, input } from "@angular/core";
import { type FieldTree, FormField } from "@angular/forms/signals";

import { pickedOf } from "~/components/fields/search/picked";
import { ZepChipsAutocompleteComponent } from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.component";
import { ZepProductAutoCompleteComponent } from "~/components/fields/zep-product-auto-complete/zep-product-auto-complete.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import type { ChartChoices } from "~/components/reports/chart-report/chart-choices";
import { RowsBelow } from "~/components/reports/chart-report/rows-below";
import type { Product, ProductTypeToParameterDefinition } from "~/models/system/records";
import { ParameterService } from "~/providers/entities/parameter.service";
import { ProductService } from "~/providers/entities/product.service";
import { Texts } from "~/providers/texts/texts";

/** Chooses one product and the parameters that are compared. */
@Component({
  selector: "parameter-report-fields",
  imports: [FormField, ZepChipsAutocompleteComponent, ZepProductAutoCompleteComponent, ZepTextFieldComponent],
  template: `
    <div class="row">
      <zep-text-field [label]="texts.own('chartName')" [formField]="form().ChartName" />
      <zep-product-auto-complete
        label="LCOD_LBL_PRODUCT"
        [customSearch]="products.productSearch"
        [formField]="form().Product"
        (onSelected)="changeProduct($event)"
      />
    </div>
    <div class="row">
      <zep-chips-autocomplete
        isLanguage
        class="wide"
        label="LCOD_LBL_PARAMETERS"
        [displayName]="['Parameter', 'ParameterTranslation', 'Value']"
        [customSearch]="parameters.search"
        [searchParam]="typeId()"
        [formField]="form().Parameters"
      />
    </div>
  `,
  styleUrl: "../../../../components/reports/chart-report/chart-fields.scss",
})
export class ParameterReportFieldsComponent {
  readonly form = input.required<FieldTree<ChartChoices>>();

  protected readonly texts = inject(Texts);
  protected readonly products = inject(ProductService);
  protected readonly parameters = inject(ParameterService);
  /**
   * Undefined as long as no product counts as picked. As a computed value it follows the form
   * itself, so a product that is loaded from a stored report sets the search type just as one
   * picked by hand does.
   */
  protected readonly typeId = computed(() => pickedOf(this.form().Product().value())?.ProductTypeId);

  /** Another type may lack what was picked for the former one. */
  readonly #parameters = new RowsBelow<ProductTypeToParameterDefinition>(({ ProductTypeId }) => ProductTypeId);

  protected changeProduct({ ProductTypeId }: Product): void {
    // The signal of the field is passed, not its present content, so the helper can both read the
    // rows and replace them. Each row is matched by its own ProductTypeId, as given to RowsBelow
    // above.
    this.#parameters.follow(this.form().Parameters().value, ProductTypeId);
  }
}
