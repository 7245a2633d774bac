/*
 * Reads and writes product types through the system REST service, and runs the searches for types,
 * attributes, features, feature values and dashboard parameters. Search text becomes a filter
 * through a Conditions object typed for the record in question, searchQuery pairs it with an
 * expand, and find sends the result, with an address of its own where the rows are not plain
 * product types. Most of the searches are arrow properties, so a picker can be handed one as a
 * plain function without losing `this`.
 */
import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import { Conditions, except, otherThan } from "~/models/query/conditions";
import { twoCaseTest } from "~/models/query/literal";
import { QueryBuilder } from "~/models/query/query-builder";
import { searchQuery } from "~/models/query/search-query";
import type { Response } from "~/models/response";
import type {
  Attribute,
  Feature,
  FeatureValue,
  Parameter,
  Product,
  ProductType,
  ProductTypeToParameterDefinition,
} from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { ProductTypeLinks } from "./product-type-links";

/** What `autoSearch` looks for, by its kind. */
interface Found {
  /**
   * The key decides the row type at compile time, while autoSearch chooses the address at run
   * time. A new key therefore needs its own branch there; without one it would fall through to the
   * search of types.
   */
  productType: ProductType;
  attribute: Attribute;
  featureValue: FeatureValue;
}

/** The tree of vehicle and machine types, and what holds for all products of a type. */
@Service()
export class ProductTypeService extends ProductTypeLinks {
  /**
   * Conditions take their paths from one record type. The inherited `where` serves the product
   * type itself, so the other records that are searched here get their own.
   */
  private readonly attributes = new Conditions<Attribute>();
  private readonly features = new Conditions<Feature>();
  private readonly featureValues = new Conditions<FeatureValue>();
  private readonly parameterLinks = new Conditions<ProductTypeToParameterDefinition>();

  constructor() {
    super(inject(SystemService), "ProductTypes");
  }

  addProductType(type: Draft<ProductType>): Promise<ProductType> {
    const outcome = {
      success: "LCOD_LBL_PRODUCT_TYPE_ADDED_SUCCESSFULLY",
      error: "LCOD_LBL_ERROR_ADDING_PRODUCT_TYPE",
    };
    return this.create(type, outcome, ["CreatedTime"]);
  }

  updateProductType(productType: Draft<ProductType>, id: number): Promise<ProductType> {
    // The record goes in whole, so both translation lists travel inside productType and again
    // beside it. ProductService.updateProduct differs: it takes its lists out of the record.
    const body = {
      productType,
      productTypeTranslation: productType.ProductTypeTranslation,
      productTypeNameTranslation: productType.ProductTypeNameTranslation,
    };
    return this.change(id, body, {
      success: "LCOD_LBL_PRODUCT_TYPE_UPDATED_SUCCESSFULLY",
      error: "LCOD_LBL_ERROR_UPDATING_PRODUCT_TYPE",
    });
  }

  getAllProductTypes(query: QueryBuilder): Promise<Response<ProductType>> {
    return this.readList("ProductTypes", query);
  }

  async getProductTypesWithIcons(id: number): Promise<ProductType | undefined> {
    // The address names a single type, but find gives rows, so the first is taken; an empty answer
    // gives undefined.
    return (await this.find(new QueryBuilder().setExpand("Icon"), `ProductTypes/${id}`))[0];
  }

  async getMaintenancesByProductList(products: readonly Draft<Product>[], query: QueryBuilder): Promise<unknown> {
    // The query goes into the address because the products take the place of the body. The answer
    // is handed on as unknown, so the caller has to check its shape.
    const endPoint = `ProductTypes/GetMaintenanceDefinitionsForProducts${query.getQuery()}`;
    return (await this.restService.ask(endPoint, products)).body;
  }

  /** The type and all below it. */
  readonly getAllProductTypesChild = async (typeId: number): Promise<ProductType[]> =>
    (await this.ask(`ProductTypes(${typeId})/GetAllProductTypesChild`)).dataList;

  /** The type and all above it. */
  async getAllProductTypesParent(typeId: number): Promise<ProductType[]> {
    return (await this.ask(`ProductTypes(${typeId})/GetAllProductTypesParent`)).dataList;
  }

  /** Types but for the one that is edited, or attributes or feature values of a type. */
  readonly autoSearch = <Kind extends keyof Found = "productType">(
    text?: string,
    id: number | "new" | null = 0,
    kind?: Kind,
    featureId?: number,
  ): Promise<Found[Kind][]> => {
    // An id of 7 gives key=7, while "new" and null both give key=0. The search of types below uses
    // the raw id instead, as otherThan accepts all three.
    const key = typeof id === "number" ? id : 0;
    if (kind === "attribute") {
      const expand = `AttributeFormat,${this.expandNames<Attribute>("AttributeTranslation")}`;
      const query = searchQuery(` ( ${this.attributes.anyName("AttributeTranslation", text)})`, { expand });
      return this.find(query, `ProductTypes/GetAttributes(key=${key})`);
    }
    // This kind needs featureId, which becomes key2; the other kinds ignore it.
    if (kind === "featureValue")
      return this.find(this.valuesWith(text), `ProductTypes/GetFeatureValues(key=${key}, key2=${featureId})`);

    // The const assertion keeps the two names as literal types, where a plain array would widen
    // them to string.
    const lists = ["ProductTypeTranslation", "ProductTypeNameTranslation"] as const;
    const names = lists.map((list) => this.where.anyName(list, text)).join(" or ");
    // Two levels of parents come along with each type. Calling join without an argument puts
    // commas between the parts, which is what $expand expects.
    const expand = ["Parent($expand=Parent)", ...lists.map((list) => this.expandNames(list))].join();
    return this.find(searchQuery(`(${names})${otherThan(id)}`, { expand }));
  };

  /** Values of a feature that the parent type allows; all of them where there is no parent. */
  readonly search = (
    text: string | undefined,
    featureId: number,
    parentTypeId?: number | null,
  ): Promise<FeatureValue[]> =>
    this.find(this.valuesWith(text), `ProductTypes/GetFeatureValues(key=${parentTypeId ?? 0},key2=${featureId})`);

  /**
   * Offers features for a type and leaves out those whose ids the caller already holds; with no
   * ids given, the list to leave out is empty.
   */
  readonly searchFeatureExcluding = (
    text: string | undefined,
    typeId: number,
    existingIds: readonly number[] = [],
  ): Promise<Feature[]> => {
    // The brackets close off the name test before the text of except follows it directly. Without
    // them an `or` inside the test would bind more loosely than a following `and`.
    const filter = `(${this.features.anyName("FeatureTranslation", text)})${except(existingIds)}`;
    const query = searchQuery(filter, { expand: this.expandNames<Feature>("FeatureTranslation") });
    return this.find(query, `ProductTypes/GetFeatures(key=${typeId})`);
  };

  /** Values of a feature that the type allows, under the value chosen for the parent feature if there is one. */
  readonly searchFeatureValueFor = (
    text: string | undefined,
    typeId: number,
    featureId: number,
    parentFeatureValueId = 0,
  ): Promise<FeatureValue[]> => {
    // A parent value of 12 adds " and ParentId eq 12". Zero, the default, adds nothing, so values
    // under any parent qualify. The leading blank matters, as the text is glued to the closing
    // bracket.
    const below = parentFeatureValueId > 0 ? ` and ParentId eq ${parentFeatureValueId}` : "";
    // The feature's own translations are nested inside its expand, so each value arrives with the
    // names of the feature it belongs to.
    const feature = `Feature($expand=${this.expandNames<Feature>("FeatureTranslation")})`;
    const query = searchQuery(`(${this.featureValues.anyName("FeatureValueTranslation", text)})${below}`, {
      expand: `${feature},${this.expandNames<FeatureValue>("FeatureValueTranslation")}`,
    });
    return this.find(query, `ProductTypes/GetFeatureValues(key=${typeId}, key2=${featureId})`);
  };

  /** Wrapped as a report lists its types. */
  readonly searchChipsAutocomplete = async (text?: string): Promise<{ ProductType: ProductType }[]> => {
    // Tests ProductTypeTranslation alone, whereas autoSearch also tests
    // ProductTypeNameTranslation, so the two can offer different types for the same text.
    const filter = `ProductTypeTranslation/any(c: ${twoCaseTest("c/Value", text)})`;
    const types = await this.find(searchQuery(filter, { expand: "ProductTypeTranslation" }));
    return types.map((type) => ({ ProductType: type }));
  };

  readonly getProductTypesParameterDefinitionsForMapDrawerGauge = (text: string | undefined, typeId: number) =>
    this.searchDashboard("gauge", text, typeId);

  /**
   * The word is compared with DashboardType just as it is spelled here, so another spelling would
   * match other rows.
   */
  readonly getProductTypesParameterDefinitionsForMapDrawerText = (text: string | undefined, typeId: number) =>
    this.searchDashboard("standart", text, typeId);

  /** Parameters of a type that dashboards show in one way. */
  private async searchDashboard(
    dashboardType: "gauge" | "standart",
    text: string | undefined,
    typeId: number,
  ): Promise<{ Parameter: Parameter }[]> {
    // The rows are links between type and definition, so the path to the names runs through the
    // definition and its parameter.
    const names = this.parameterLinks.anyName("ParameterDefinition/Parameter/ParameterTranslation", text);
    const expandNames = this.expandNames<Parameter>("ParameterTranslation");
    // dashboardType is set between the quotes unchanged; its type admits two fixed words, neither
    // of which holds a quote. The brackets make the dashboard condition apply to every alternative
    // of the name test.
    const query = new QueryBuilder()
      .setFilter(`ParameterDefinition/ParameterUnitType/DashboardType eq '${dashboardType}' and (${names})`)
      .setExpand(`ParameterDefinition($expand= Parameter($expand= ${expandNames} ))`);
    const { dataList } = await this.getProductTypesParameterDefinitions(typeId, query);
    // Both assertions lean on the expand above. Without ParameterDefinition in it, reading
    // Parameter would throw here.
    return dataList.map((link) => ({ Parameter: link.ParameterDefinition!.Parameter! }));
  }

  /**
   * Shared by search and the featureValue kind of autoSearch. searchFeatureValueFor builds its own
   * query, as it needs a further condition and the feature's names.
   */
  private valuesWith(text?: string): QueryBuilder {
    const expand = this.expandNames<FeatureValue>("FeatureValueTranslation");
    return searchQuery(`(${this.featureValues.anyName("FeatureValueTranslation", text)})`, { expand });
  }
}
