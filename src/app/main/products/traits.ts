import { inject, Service } from "@angular/core";

import { type Picked, pickedOf } from "~/components/fields/search/picked";
import { type EditedValue, kindOf } from "~/components/products/attribute-value-field.component";
import { attributeDate } from "~/models/attribute-date";
import type { Lists } from "~/models/edit";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Attribute, AttributeFormat, Feature, FeatureValue, Product } from "~/models/system/records";
import { AttributeService } from "~/providers/entities/attribute.service";
import { FeatureService } from "~/providers/entities/feature.service";
import { FeatureValueService } from "~/providers/entities/feature-value.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { Texts } from "~/providers/texts/texts";

/** Something that is written down about each product of a type. */
export interface AttributeEntry {
  id: number;
  name: string;
  format: AttributeFormat | null;
  value: EditedValue;
}

/** Something that is chosen for each product of a type, maybe among what another choice allows. */
export interface FeatureEntry {
  id: number;
  parentId: number | null;
  name: string;
  value: Picked<FeatureValue>;
}

/** All that a type wants to know of its products, with what is known of one. */
export interface Traits {
  /** None while it isn't known yet what the type wants. */
  typeId?: number;
  attributes: AttributeEntry[];
  features: FeatureEntry[];
  /** What stood there with the type that was chosen before. */
  former?: () => Traits;
}

/** A type says what is wanted, so nobody else puts an entry there or takes it away. */
export const traitLists: Lists<Traits> = {
  attributes: { about: "id", says: ["value"], isGiven: true, called: ({ name }) => name },
  features: { about: "id", says: ["value"], isGiven: true, below: "parentId", called: ({ name }) => name },
};

export const noTraits: Traits = { attributes: [], features: [] };

type Known = Pick<Product, "ProductToAttributeValue" | "ProductToFeatureValue">;

/** Finds out what a type wants to know of its products. */
@Service()
export class TraitsOfTypes {
  readonly #types = inject(ProductTypeService);
  readonly #texts = inject(Texts);
  readonly #attributeNames = inject(AttributeService).expandNames<Attribute>("AttributeTranslation");
  readonly #featureNames = inject(FeatureService).expandNames<Feature>("FeatureTranslation");
  readonly #valueNames = inject(FeatureValueService).expandNames<FeatureValue>("FeatureValueTranslation");

  /** In the order that the type gives them, or another one. */
  async read(typeId: number, order = "CustomOrder"): Promise<Traits> {
    const query = (expand: string) => new QueryBuilder().setSelect("*").setOrder(order).setExpand(expand).setSkip(0);
    const [attributes, features] = await Promise.all([
      this.#types.getProductTypesAttribute(typeId, query(`AttributeFormat, ${this.#attributeNames}`)),
      this.#types.getProductTypesFeatures(typeId, query(this.#featureNames)),
    ]);
    return {
      typeId,
      attributes: attributes.dataList.map(({ Id, AttributeFormat, AttributeTranslation }) => ({
        id: Id,
        name: this.#texts.name(AttributeTranslation),
        format: AttributeFormat ?? null,
        value: { text: "", date: null },
      })),
      features: features.dataList.map(({ Id, ParentId, FeatureTranslation }) => ({
        id: Id,
        parentId: ParentId,
        name: this.#texts.name(FeatureTranslation),
        value: null,
      })),
    };
  }

  /**
   * The same for a type that was just chosen. What it leaves no choice about is there at once; of what is known already
   * stays what it allows.
   */
  async readChosen(typeId: number, known = noTraits, order?: string): Promise<Traits> {
    const { attributes, features } = await this.read(typeId, order);
    const query = new QueryBuilder().setSelect("*").setOrder("Id").setExpand(this.#valueNames).setSkip(0);
    const allowed = await Promise.all(
      features.map(({ id }) => this.#types.getProductTypesFeatureValues(typeId, query, id)),
    );
    return {
      typeId,
      attributes: withWritten(attributes, known),
      features: features.map((entry, place) => {
        const values = allowed[place].dataList;
        const former = pickedOf(known.features.find(({ id }) => id === entry.id)?.value);
        const value = values.length === 1 ? values[0] : (values.find(({ Id }) => Id === former?.Id) ?? null);
        return { ...entry, value };
      }),
    };
  }
}

/** With all that was said under each type so far, the last word first. */
export function everSaid(traits: Traits): Traits[] {
  return [traits, ...(traits.former ? everSaid(traits.former()) : [])];
}

/** With what was written down for the same attributes. */
export function withWritten(attributes: readonly AttributeEntry[], known: Traits): AttributeEntry[] {
  return attributes.map((entry) => known.attributes.find(({ id }) => id === entry.id) ?? entry);
}

/** What is stored of a product. A date that nobody can read stays as it is. */
export function withKnown({ typeId, attributes, features }: Traits, product?: Known): Traits {
  const written = new Map(product?.ProductToAttributeValue?.map(({ AttributeId, Value }) => [AttributeId, Value]));
  const chosen = product?.ProductToFeatureValue?.map(({ FeatureValue }) => FeatureValue) ?? [];
  return {
    typeId,
    attributes: attributes.map((entry) => {
      const isDate = kindOf(entry.format) === "date";
      const text = written.get(entry.id) ?? (isDate ? null : "");
      const date = isDate ? attributeDate(text) : null;
      return { ...entry, value: { date, text: date ? null : text } };
    }),
    features: features.map((entry) => ({
      ...entry,
      value: chosen.find((value) => value?.FeatureId === entry.id) ?? null,
    })),
  };
}

/** What goes out of what was written down. */
export function attributeRows({ attributes }: Traits) {
  return attributes
    .map(({ id, value: { date, text } }) => ({ AttributeId: id, Value: date ?? text }))
    .filter(({ Value }) => Value !== null);
}

/** What is stored for what a type has asked for before and doesn't any more. It stays as long as the type does. */
export function unlisted({ attributes, features }: Traits, product?: Known) {
  const listed = [attributes, features].map((entries) => new Set(entries.map(({ id }) => id)));
  return {
    attributes: (product?.ProductToAttributeValue ?? [])
      .filter(({ AttributeId }) => !listed[0].has(AttributeId))
      .map(({ AttributeId, Value }) => ({ AttributeId, Value })),
    features: (product?.ProductToFeatureValue ?? []).flatMap(({ FeatureValue }) =>
      FeatureValue && !listed[1].has(FeatureValue.FeatureId) ? FeatureValue : [],
    ),
  };
}

/** The values that were chosen. */
export function featureValues({ features }: Traits): FeatureValue[] {
  return features.flatMap(({ value }) => pickedOf(value) ?? []);
}

/** Another value of a feature takes away what was chosen below the one before. */
export function chosen(features: readonly FeatureEntry[], { id, value }: FeatureEntry): FeatureEntry[] {
  const picked = pickedOf(value);
  const stays = (entry: FeatureEntry) => !!picked && pickedOf(entry.value)?.ParentId === picked.Id;
  const dropped = new Set(features.filter((entry) => entry.parentId === id && !stays(entry)).map((entry) => entry.id));
  // Features may stand before the one that they belong to.
  for (let size = -1; size < dropped.size;) {
    size = dropped.size;
    for (const entry of features) if (entry.parentId !== null && dropped.has(entry.parentId)) dropped.add(entry.id);
  }
  return features.map((entry) => {
    if (entry.id === id) return { ...entry, value };
    return dropped.has(entry.id) ? { ...entry, value: null } : entry;
  });
}
