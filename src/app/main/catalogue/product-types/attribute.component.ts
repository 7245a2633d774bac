/*
 * Lists the attributes of one product type and gives each row a side record where a single
 * attribute is edited. The type's id comes in as an input, and the list definition, the read and
 * the removal all go by it. The component also provides itself as AttributesOfType, so what is
 * created beneath it can inject this very instance and share its signals, such as the ids already
 * listed. Links from attribute to type are expanded with every read, and they decide which rows
 * count as inherited.
 */
import { Component, computed, forwardRef, inject, input, signal } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { Abilities } from "~/models/abilities";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { Attribute } from "~/models/system/records";
import { AttributeService } from "~/providers/entities/attribute.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { AttributesOfType, TypeAttributeEditorComponent } from "./type-attribute-editor.component";

/** What is written down about the products of a type: attributes of its own, and those of the types above it. */
@Component({
  selector: "attribute-component",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
  providers: [{ provide: AttributesOfType, useExisting: forwardRef(() => AttributeComponent) }],
})
export class AttributeComponent extends BaseListPageComponent<Attribute> implements AttributesOfType {
  readonly productTypeId = input.required<number>();

  readonly service = null;
  readonly #types = inject(ProductTypeService);
  readonly #attributes = inject(AttributeService);
  override readonly tableSize = 10;
  /** Whoever has looked at an attribute or closed one goes on to write a new one. */
  readonly isExisting = signal(true);
  /**
   * Follows dataSource, so a new read renews the ids by itself. Before the first rows arrive
   * dataSource is undefined, and the result is an empty array rather than a failure.
   */
  readonly existingAttributeIds = computed(() => (this.dataSource() ?? []).map(({ Id }) => Id));

  /**
   * Computed, not a plain field: a required input can't be read while the component is being
   * constructed, and the expand text has to change with the type.
   */
  readonly #list = computed<ListDefinition<Attribute>>(() => ({
    expand: `AttributeFormat, ${this.linksOfType()}, ${this.#attributes.expandNames("AttributeTranslation")}`,
    order: "Id",
    dataColumns: [
      { name: "AttributeTranslation[0].Value", label: "LCOD_LBL_NAME", fxShow: "xs" },
      { name: "AttributeFormat.Lcode", label: "LCOD_LBL_ATTRIBUTE_FORMAT", fxShow: "xs", pipe: "translate" },
    ],
    details: [{ name: "AttributeFormat.Name", label: "LCOD_LBL_FORMAT_NAME" }],
    record: { at: TypeAttributeEditorComponent, name: "LCOD_LBL_ATTRIBUTE_DETAIL" },
    // The expand brings only links to this type, so an empty list means that the attribute comes
    // from elsewhere. For type 7, an attribute linked to type 3 alone arrives with [] and counts
    // as inherited.
    isInherited: ({ ProductTypeToAttribute }) => !ProductTypeToAttribute?.length,
    actionColumns: [
      {
        icon: "delete",
        tooltip: "LCOD_LBL_DELETE",
        authorizeAbility: Abilities.productTypeEdit,
        // What a type has from one above it is taken away there.
        isDisabled: ({ ProductTypeToAttribute }) => !!ProductTypeToAttribute?.length,
        onClick: (attribute) => this.removeAttributeItem(attribute),
      },
    ],
    filterString: ["AttributeFormat/Name"],
    langSearch: ["AttributeTranslation"],
    add: { ability: Abilities.productTypeEdit },
  }));

  get list() {
    return this.#list();
  }

  /** Expands the links that an attribute has to this very type. */
  linksOfType(): string {
    // For type 7 this gives "ProductTypeToAttribute($filter=ProductTypeId eq 7)". Without the
    // filter, links to other types would come along too, and isInherited, which looks at the
    // length alone, would take them for this type's own.
    return `ProductTypeToAttribute($filter=ProductTypeId eq ${this.productTypeId()})`;
  }

  removeAttributeItem({ Id }: Attribute): Promise<boolean> {
    return this.opened.closeAfter(this.#types.removeProductTypeAttributes(Id, this.productTypeId()));
  }

  protected override read(query: QueryBuilder): Promise<Response<Attribute>> {
    return this.#types.getProductTypesAttribute(this.productTypeId(), query);
  }
}
