/*
 * Shows one field for each feature and attribute that the chosen product type asks for, and writes
 * the input into the form it is given. While `choice` is reading, a dial stands above the fields,
 * and after a failure a notice that can start the reading again. Features depend on each other:
 * the value picked for a parent is handed to the search of those below it, and a new pick passes
 * through `chosen`, which clears what no longer fits.
 */
import { Component, inject, input } from "@angular/core";
import { type FieldTree, FormField } from "@angular/forms/signals";

import { isJustTyped, type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { ZepNumberTextComponent } from "~/components/fields/zep-number-field/zep-number-text.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { AttributeValueFieldComponent, kindOf } from "~/components/products/attribute-value-field.component";
import type { FeatureValue } from "~/models/system/records";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { Texts } from "~/providers/texts/texts";
import { chosen, type Traits } from "./traits";
import type { TypeChoice } from "./type-choice";

/** The features and attributes of a product, each in its place among the fields around them. */
@Component({
  selector: "product-traits",
  imports: [
    AttributeValueFieldComponent,
    FailureComponent,
    FormField,
    WaitingDialComponent,
    ZepAutoCompleteComponent,
    ZepNumberTextComponent,
    ZepTextFieldComponent,
  ],
  template: `
    @if (choice().isLoading()) {
      <zep-waiting-dial />
    } @else if (choice().failure(); as failure) {
      <zep-failure [error]="failure" (retry)="choice().retry()" />
    } @else if (typeId() && !form().features.length && !form().attributes.length) {
      <p>{{ texts.get("LCOD_LBL_NO_FEATURE_ADD") }}</p>
    }
    @for (entry of form().features; track $index) {
      @let feature = entry().value();
      <zep-auto-complete
        isLanguage
        [label]="feature.name"
        [displayName]="['FeatureValueTranslation', 'Value']"
        [customSearch]="types.searchFeatureValueFor"
        [searchParam]="typeId()"
        [extraParam]="feature.id"
        [searchParamTwo]="getParentFeatureValueIdFor(feature.parentId)"
        [wayOut]="texts.own('noValuesInType')"
        [formField]="entry.value"
        (valueChange)="onFeatureChange($index, $event)"
      />
    }
    @for (entry of form().attributes; track $index) {
      @let attribute = entry().value();
      @let kind = kindOf(attribute.format);
      @if (kind === "date" || kind === "answer") {
        <attribute-value-field [label]="attribute.name" [format]="attribute.format" [form]="entry.value" />
      } @else if (kind === "whole" || attribute.format?.Name === "number") {
        <zep-number-text
          icon="developer_board"
          [label]="attribute.name"
          [whole]="kind === 'whole'"
          [formField]="entry.value.text"
        />
      } @else {
        <zep-text-field icon="developer_board" [label]="attribute.name" [formField]="entry.value.text" />
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    zep-waiting-dial,
    zep-failure,
    p {
      grid-column: 1 / -1;
      margin: 0;
    }

    p {
      padding: 10px 0;
      color: var(--mat-sys-on-surface-variant);
    }
  `,
})
export class ProductTraitsComponent {
  /**
   * Owned by the parent. Changes go straight into its signals, so there is no output for them.
   */
  readonly form = input.required<FieldTree<Traits>>();
  /**
   * Must be bound but may be undefined: without a type the hint that nothing is asked for stays
   * away.
   */
  readonly typeId = input.required<number | undefined>();
  readonly choice = input.required<TypeChoice>();
  protected readonly texts = inject(Texts);
  protected readonly types = inject(ProductTypeService);
  /**
   * Templates reach only members of the class, so the imported function needs a field here.
   */
  protected readonly kindOf = kindOf;

  /** What was chosen for a feature limits those below it. */
  protected getParentFeatureValueIdFor(parentFeatureId: number | null): number {
    // Read from the form's signal, so the search below gets a new parameter as soon as the
    // parent's value changes.
    const parent = this.form()()
      .value()
      .features.find(({ id }) => id === parentFeatureId);
    // Gives 0 for a feature without a parent, as no entry has the id null, and also when nothing
    // is picked for the parent.
    return pickedOf(parent?.value)?.Id ?? 0;
  }

  /**
   * `place` is the position in the list as drawn, which is also the order of the form's entries.
   */
  protected onFeatureChange(place: number, value: Picked<FeatureValue>): void {
    // Whoever types is still looking.
    if (isJustTyped(value)) return;
    const features = this.form().features().value;
    // Replaces the whole list in one step. If feature 1 goes from value 10 to 11, a value below it
    // with `ParentId` 10 is emptied in the same update, so no mismatched pair is ever in the form.
    features.update((entries) => chosen(entries, { ...entries[place], value }));
  }
}
