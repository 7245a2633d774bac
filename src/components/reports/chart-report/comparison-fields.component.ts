/*
 * Lets the user edit the choices of a chart that compares several things by one parameter. The
 * pickers are bound straight to the field tree that the caller hands in, so an edit lands there at
 * once and nothing is emitted. The chosen kind of comparison decides which pickers are rendered
 * below it; what was picked for another kind stays in the form, since switching clears nothing.
 * Feature values also hang on the feature: picking another one swaps the values in the form by way
 * of the rows that are kept aside here.
 */
import { Component, computed, inject, input } from "@angular/core";
import { type FieldTree, FormField } from "@angular/forms/signals";

import { pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { ZepChipsAutocompleteComponent } from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.component";
import { ZepChoiceFieldComponent } from "~/components/fields/zep-choice-field/zep-choice-field.component";
import { ZepProductChipsAutocompleteComponent } from "~/components/fields/zep-product-chips-autocomplete/zep-product-chips-autocomplete.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import type { Feature, FeatureValue } from "~/models/system/records";
import { FeatureValueService } from "~/providers/entities/feature-value.service";
import { FeatureService } from "~/providers/entities/feature.service";
import { ParameterService } from "~/providers/entities/parameter.service";
import { ProductGroupService } from "~/providers/entities/product-group.service";
import type { SelectionType } from "~/providers/entities/product-report.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { UnitService } from "~/providers/entities/unit.service";
import { Texts } from "~/providers/texts/texts";
import type { ChartChoices } from "./chart-choices";
import { RowsBelow } from "./rows-below";

/** Chooses one parameter and what is compared by it. */
@Component({
  selector: "zep-comparison-fields",
  imports: [
    FormField,
    ZepAutoCompleteComponent,
    ZepChipsAutocompleteComponent,
    ZepChoiceFieldComponent,
    ZepProductChipsAutocompleteComponent,
    ZepTextFieldComponent,
  ],
  template: `
    <div class="row">
      <zep-text-field [label]="texts.own('chartName')" [formField]="form().ChartName" />
      <zep-auto-complete
        isLanguage
        label="LCOD_LBL_PRODUCT_TYPE"
        [displayName]="['ProductTypeTranslation', 'Value']"
        [service]="productTypes"
        [formField]="form().ProductType"
      />
      <zep-auto-complete
        isLanguage
        label="LCOD_LBL_PARAMETER"
        [displayName]="['ParameterTranslation', 'Value']"
        [customSearch]="parameters.searchForReports"
        [formField]="form().Parameter"
      />
    </div>
    <div class="row">
      @if (selections().length > 1) {
        <zep-choice-field
          [label]="texts.own('compared')"
          [options]="selections()"
          [displayName]="nameOfSelection"
          [formField]="form().Selection"
        />
      }
      @switch (form().Selection().value()) {
        @case ("product") {
          <zep-product-chips-autocomplete class="wide" label="LCOD_LBL_PRODUCT" [formField]="form().Products" />
        }
        @case ("unit") {
          <zep-chips-autocomplete
            class="wide"
            label="LCOD_LBL_UNIT"
            [displayName]="['Unit', 'ShortName']"
            [service]="units"
            [formField]="form().Units"
          />
        }
        @case ("featureValue") {
          <zep-auto-complete
            isLanguage
            label="LCOD_LBL_FEATURE"
            [displayName]="['FeatureTranslation', 'Value']"
            [service]="features"
            [formField]="form().Feature"
            (onSelected)="changeFeature($event)"
          />
          <zep-chips-autocomplete
            isLanguage
            label="LCOD_LBL_FEATURE_VALUE"
            [displayName]="['FeatureValueTranslation', 'Value']"
            [customSearch]="featureValues.searchByFeature"
            [searchParam]="featureId()"
            [formField]="form().FeatureValues"
          />
        }
        @case ("productGroup") {
          <zep-chips-autocomplete
            class="wide"
            label="LCOD_LBL_PRODUCT_GROUP"
            [displayName]="['ProductGroup', 'Name']"
            [service]="fleets"
            [formField]="form().ProductGroups"
          />
        }
      }
    </div>
  `,
  styleUrl: "./chart-fields.scss",
})
export class ComparisonFieldsComponent {
  /**
   * The tree belongs to the caller. Its values are read through signals, so the template and the
   * computed Id below follow when another tree is bound or when the form is filled from outside.
   */
  readonly form = input.required<FieldTree<ChartChoices>>();
  /** What can be compared. */
  readonly selections = input.required<readonly SelectionType[]>();

  protected readonly texts = inject(Texts);
  /**
   * Nothing in this class calls these services. The template hands them, or one of their search
   * functions, to the pickers.
   */
  protected readonly productTypes = inject(ProductTypeService);
  protected readonly parameters = inject(ParameterService);
  protected readonly units = inject(UnitService);
  protected readonly features = inject(FeatureService);
  protected readonly featureValues = inject(FeatureValueService);
  protected readonly fleets = inject(ProductGroupService);

  /**
   * Narrows the search for feature values to the chosen feature. It is undefined as long as no
   * feature record is picked.
   */
  protected readonly featureId = computed(() => pickedOf(this.form().Feature().value())?.Id);
  /**
   * An arrow function, because the template passes it on as a value and it still has to reach the
   * texts through this. The record needs a name for each SelectionType, so a new kind doesn't
   * compile until it is named here.
   */
  protected readonly nameOfSelection = (selection: SelectionType): string =>
    ({
      product: this.texts.get("LCOD_LBL_PRODUCTS"),
      unit: this.texts.own("comparedUnits"),
      featureValue: this.texts.get("LCOD_LBL_FEATURE_VALUE_LIST"),
      productGroup: this.texts.get("LCOD_LBL_FLEETS"),
    })[selection];

  /** Values belong to one feature. */
  readonly #values = new RowsBelow<FeatureValue>(({ FeatureId }) => FeatureId);

  /**
   * Runs when a feature is picked. With values of feature 3 in the form, picking 5 empties the
   * list and keeps those values aside; picking 3 again brings them back. What is kept aside lives
   * in this component alone, so it is not part of the form's choices and is gone with the
   * component.
   */
  protected changeFeature({ Id }: Feature): void {
    // The signal itself is passed, not its value, because follow both reads the rows and writes
    // those that remain.
    this.#values.follow(this.form().FeatureValues().value, Id);
  }
}
