/*
 * Lets an editor pick a feature and some of its values, and adds these to a product type. The
 * values field appears after a feature is picked and searches within that feature, taking the
 * parent type into account if there is one. The page borrows the frame of a detail page for its
 * form and buttons, but has no record of its own: saving goes to the product type service, and
 * updating is refused.
 */
import { Component, computed, inject } from "@angular/core";
import { FormField } from "@angular/forms/signals";

import { type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { notEmpty } from "~/components/fields/zep-chips-autocomplete/not-empty";
import { ZepChipsAutocompleteComponent } from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { ZepSideEditorComponent } from "~/components/frames/zep-side-editor/zep-side-editor.component";
import { Abilities } from "~/models/abilities";
import type { Feature, FeatureValue } from "~/models/system/records";
import { FeatureService } from "~/providers/entities/feature.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { FeaturesOfType } from "./features-of-type";

/** Allows further values to the products of a type, also of several features at once. */
@Component({
  selector: "add-feature-values",
  imports: [FormField, ZepAutoCompleteComponent, ZepChipsAutocompleteComponent, ZepSideEditorComponent],
  template: `
    <zep-side-editor [page]="this">
      <zep-auto-complete
        isLanguage
        label="LCOD_LBL_FEATURE"
        [displayName]="['FeatureTranslation', 'Value']"
        [service]="service"
        [formField]="form.Feature"
      />
      @if (featureId(); as featureId) {
        <zep-chips-autocomplete
          isLanguage
          label="LCOD_LBL_FEATURE_VALUE"
          [displayName]="['FeatureValueTranslation', 'Value']"
          [service]="types"
          [searchParam]="featureId"
          [searchParam2]="type.parentTypeId()"
          [wayOut]="texts.own(type.parentTypeId() ? 'noValuesAbove' : 'noValuesInFeature')"
          [formField]="form.FeatureValue"
        />
      }
    </zep-side-editor>
  `,
})
export class AddFeatureValuesComponent extends BaseDetailPageComponent<Feature> {
  /**
   * Gives the type that is being edited and its parent. Whether there is a parent also decides
   * which text the values field offers when nothing is found.
   */
  protected readonly type = inject(FeaturesOfType);
  protected readonly types = inject(ProductTypeService);
  /**
   * Serves as the search behind the feature field too, which shows FeatureTranslation and so needs
   * the related records.
   */
  readonly service = inject(FeatureService).withRelated();
  readonly detail = { title: "LCOD_LBL_FEATURE", edit: Abilities.productTypeEdit, add: Abilities.productTypeEdit };
  readonly form = this.createForm({
    // Starts empty each time, whatever is passed in, because values are added here and existing
    // ones aren't shown.
    draft: () => ({ Feature: null as Picked<Feature>, FeatureValue: [] as readonly FeatureValue[] }),
    lists: { FeatureValue: { about: "Id" } },
    // A feature alone isn't enough: at least one value has to be chosen.
    rules: (path) => notEmpty(path.FeatureValue),
    // Nothing is sent from here. The form asks for a body, but add reads the chosen values itself.
    body: () => ({}),
    // The argument is the empty object from body, so the values come straight from the form field.
    // It is returned with a cast merely to satisfy the expected type; callers can't rely on an Id
    // or other feature data in it.
    add: async (feature) => {
      const { type, types } = this;
      await types.addProductTypeFeaturesValues(
        this.form.FeatureValue().value(),
        type.productTypeId(),
        type.parentTypeId(),
      );
      return feature as Feature;
    },
    // The form definition asks for an update, so a call that should never happen is rejected and
    // not silently ignored.
    update: () => Promise.reject(new Error("Values are only added here.")),
  });
  /**
   * Undefined until a feature is picked, which hides the values field in the template. It follows
   * the form, so picking another feature changes the search at once.
   */
  protected readonly featureId = computed(() => pickedOf(this.form.Feature().value())?.Id);
}
