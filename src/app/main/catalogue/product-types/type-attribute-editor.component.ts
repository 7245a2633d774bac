/*
 * Edits one attribute of a product type beside the list of that type's attributes, or adds
 * attributes to the type. Adding has two ways, picking stored attributes or writing a new one, and
 * the flag for this lives in the injected AttributesOfType, not in the editor. One form serves
 * both ways: the flag decides which fields are hidden, what the body holds and which requests are
 * sent. A newly written attribute takes two requests, first the attribute and then its link to the
 * type, and the editor remembers what it has stored so that a repeated attempt can resume between
 * them.
 */
import { Component, inject, type OnDestroy, type Signal, type WritableSignal } from "@angular/core";
import { FormField, hidden } from "@angular/forms/signals";
import { MatButton } from "@angular/material/button";

import { notEmpty } from "~/components/fields/zep-chips-autocomplete/not-empty";
import { ZepChipsAutocompleteComponent } from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { ZepSideEditorComponent } from "~/components/frames/zep-side-editor/zep-side-editor.component";
import {
  attributeDraft,
  attributeFields,
  AttributeFieldsComponent,
  attributeRules,
} from "~/components/product-types/attribute-fields.component";
import { Abilities } from "~/models/abilities";
import type { Draft } from "~/models/draft";
import { inLanguages } from "~/models/edit";
import type { LinkTo } from "~/models/links";
import type { Attribute } from "~/models/system/records";
import { AttributeService } from "~/providers/entities/attribute.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";

/** What the editor has to know of the list that it stands beside. */
export abstract class AttributesOfType {
  abstract readonly productTypeId: Signal<number>;
  /** Those that the list shows. */
  abstract readonly existingAttributeIds: Signal<readonly number[]>;
  /** The type gets attributes that there are already, not a new one. */
  abstract readonly isExisting: WritableSignal<boolean>;
  /**
   * Goes into the middle of a comma-separated expand, so it must return an expand clause without
   * commas at its ends.
   */
  abstract linksOfType(): string;
}

/** One attribute of a product type. New ones are picked from all that there are, or written down. */
@Component({
  selector: "type-attribute-editor",
  imports: [AttributeFieldsComponent, FormField, MatButton, ZepChipsAutocompleteComponent, ZepSideEditorComponent],
  template: `
    <zep-side-editor [page]="this">
      @if (isNew) {
        <div class="ways">
          @for (way of ways; track way.name) {
            <button
              matButton="outlined"
              type="button"
              [attr.aria-pressed]="type.isExisting() === way.isExisting"
              [disabled]="form().submitting()"
              (click)="type.isExisting.set(way.isExisting)"
            >
              {{ texts.get(way.name) }}
            </button>
          }
        </div>
      }
      @if (isPicking()) {
        <zep-chips-autocomplete
          isLanguage
          label="LCOD_LBL_ATTRIBUTE"
          [displayName]="['Attribute', 'AttributeTranslation', 'Value']"
          [customSearch]="service.searchExcluding"
          [searchParam]="type.existingAttributeIds()"
          [formField]="form.Existing"
        />
      } @else {
        <attribute-fields [form]="form" />
      }
    </zep-side-editor>
  `,
  styles: `
    .ways {
      display: flex;
      gap: 8px;
    }

    [aria-pressed="true"] {
      border-color: var(--mat-sys-primary);
      background: var(--mat-sys-primary-container);
      color: var(--mat-sys-on-primary-container);
    }
  `,
})
export class TypeAttributeEditorComponent extends BaseDetailPageComponent<Attribute> implements OnDestroy {
  protected readonly type = inject(AttributesOfType);
  /**
   * The callback reads type, so type has to be assigned before this field.
   */
  readonly service = inject(AttributeService).withRelated(
    (service) => `AttributeFormat, ${this.type.linksOfType()}, ${service.expandNames("AttributeTranslation")}`,
  );
  readonly #types = inject(ProductTypeService);
  protected readonly ways = [
    { name: "LCOD_LBL_NEW", isExisting: false },
    { name: "LCOD_LBL_EXISTING", isExisting: true },
  ];

  readonly detail = {
    title: "LCOD_LBL_ATTRIBUTE",
    edit: Abilities.productTypeEdit,
    add: Abilities.productTypeEdit,
  };
  /** What the catalogue already has of a new attribute that the type doesn't. */
  #stored = "";

  readonly form = this.createForm({
    draft: (attribute) => ({
      ...attributeFields(attribute),
      Existing: [] as readonly LinkTo<"Attribute", Attribute>[],
    }),
    lists: { AttributeTranslation: inLanguages, Existing: { about: "AttributeId" } },
    // A hidden field doesn't count towards the validity of the form. That is why the two ways hide
    // each other's fields: an empty Existing would otherwise block a newly written attribute, and
    // an empty name or format would block picking.
    rules: (path) => {
      attributeRules(path, !this.isNew);
      notEmpty(path.Existing);
      hidden(path.Existing, () => !this.isPicking());
      hidden(path.AttributeTranslation, () => this.isPicking());
      hidden(path.AttributeFormat, () => this.isPicking());
    },
    // Picked attributes are stored already, so nothing of the written fields is sent along; add
    // takes them from the form's Existing field instead.
    body: (fields) => (this.isPicking() ? {} : attributeDraft(fields)),
    add: async (attribute) => {
      const ProductTypeId = this.type.productTypeId();
      if (this.isPicking()) await this.#types.addProductTypeAttributes(this.form.Existing().value(), ProductTypeId);
      else {
        // Has to come before the link, since it puts the Id into the draft that the next line
        // reads. If it fails, no link is tried.
        await this.#store(attribute);
        await this.#types.addProductTypeAttributes([{ AttributeId: attribute.Id, ProductTypeId }], ProductTypeId);
      }
      return attribute as Attribute;
    },
    update: (attribute, id) => this.service.updateAttribute(attribute, id),
  });

  /** Whoever has looked at an attribute or added one goes on to write a new one. */
  ngOnDestroy(): void {
    // The flag outlives this component, so without the reset the next editor would start with the
    // way chosen last.
    this.type.isExisting.set(false);
  }

  protected isPicking(): boolean {
    // For an attribute that is there already this is false whatever the flag says, so its own
    // fields show and not the picker.
    return this.isNew && this.type.isExisting();
  }

  /** Another try, after the link has failed, finds the attribute there and adds no second one. */
  async #store(attribute: Draft<Attribute>): Promise<void> {
    // The Id is left out of the comparison, because the first try runs without one and the second
    // with one; otherwise unchanged fields would look changed.
    const { Id, ...fields } = attribute;
    const written = JSON.stringify(fields);
    // The new Id is written into the draft itself, and a later try knows by it that the attribute
    // exists. Say the first try gets Id 7 and the link fails: pressing again with the same fields
    // sends nothing here and goes on to the link, while a changed name first updates attribute 7.
    if (!Id) attribute.Id = (await this.service.addAttribute(attribute)).Id;
    else if (written !== this.#stored) await this.service.updateAttribute(fields, Id);
    // Reached only when the request above went through, so a refused update is sent again by the
    // next try.
    this.#stored = written;
  }
}
