/*
 * Finds, reads and writes products, together with their attribute and feature values. Most
 * searches build their filter with holds, which matches the text against three paths and leaves
 * deleted products out, and then send it through searchQuery and find. Writes hand the request and
 * their notice labels to inherited helpers. The override of report wraps a write and drops the
 * live map's stored list once the write has ended, so that list is read anew.
 */
import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import { notDeleted, otherThan } from "~/models/query/conditions";
import { literal } from "~/models/query/literal";
import { QueryBuilder } from "~/models/query/query-builder";
import { searchQuery } from "~/models/query/search-query";
import type { Response } from "~/models/response";
import { localKeys } from "~/models/storage-keys";
import type {
  AuthorizedService,
  DrawerAttribute,
  DrawerFeature,
  DrawerProduct,
  FeatureValue,
  Product,
  ProductToAttributeValue,
  ProductToFeatureValue,
  ProductType,
  ViewProductList,
} from "~/models/system/records";
import { CacheService } from "~/providers/platform/cache.service";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService, type Outcome } from "./abstract-service";

/** What people know a product by. */
const names = ["Name", "SerialNo", "Device/SerialCode"] as const;
/**
 * What pickers show beside the product's own members. productSearchForDebt puts another entry in
 * front of it, so it has to stay a plain comma-separated list.
 */
const pickerExpand = "Device, ProductType($expand=Icon)";

/** The tracked vehicles and machines, with their attribute and feature values. */
@Service()
export class ProductService extends AbstractService<Product> {
  private readonly cache = inject(CacheService);

  constructor() {
    super(inject(SystemService), "Products");
  }

  updateProduct(product: Draft<Product>, id: number): Promise<Product> {
    // The rest pattern makes a new record without the three lists, which then travel beside it
    // under names of their own. The caller's object keeps its lists, so a form can go on using it
    // after a failed update.
    const { ProductToUnitToUnitType, ProductToAttributeValue, ProductToFeatureValue, ...record } = product;
    const body = {
      product: record,
      productToUnitToUnitType: ProductToUnitToUnitType,
      productToAttributeValue: ProductToAttributeValue,
      productToFeatureValue: ProductToFeatureValue,
    };
    return this.change(id, body, {
      success: "LCOD_LBL_PRODUCT_UPDATED_SUCCESS",
      error: "LCOD_LBL_ERROR_UPDATING_PRODUCT",
    });
  }

  addProduct(product: Draft<Product>): Promise<Product> {
    return this.create(product, {
      success: "LCOD_LBL_PRODUCT_ADDED_SUCCESS",
      error: "LCOD_LBL_ERROR_ADDING_PRODUCT",
    });
  }

  /** Values travel as texts, whatever the form made of them. */
  updateProductAttributeValues(
    productId: number,
    rows: readonly (Omit<Draft<ProductToAttributeValue>, "Value"> & { Value?: unknown })[],
  ): Promise<ProductToAttributeValue[]> {
    // Value comes after the spread so that the text replaces the raw value: a row with Value 3 is
    // sent with "3", and one without a value with null. The rows passed in are not changed.
    const attributeValueList = rows.map((row) => ({ ...row, Value: textOf(row.Value) }));
    return this.writeList(
      () => this.restService.patch(`Products(${productId})/UpdateAttributeValues`, { attributeValueList }),
      {
        success: "LCOD_LBL_ATTRIBUTE_VALUE_UPDATED_SUCCESS",
        error: "LCOD_LBL_ERROR_UPDATE_ATTRIBUTE_VALUE",
      },
    );
  }

  addProductAttributeValue(productId: number, attributeValue: Draft<ProductToAttributeValue>): Promise<unknown> {
    // Marked as not repeatable, since running it twice could add the value twice. The update above
    // sends a whole list instead and carries no such mark.
    return this.writeBody(
      () => this.restService.patch(`Products(${productId})/AddAttributeValues`, { attributeValue }),
      {
        success: "LCOD_LBL_ATTRIBUTE_VALUE_ADDED_SUCCESS",
        error: "LCOD_LBL_ERROR_ADD_ATTRIBUTE_VALUE",
        isRepeatable: false,
      },
    );
  }

  /**
   * The list replaces what is stored: values left out of it are removed, and an empty list removes
   * them all.
   */
  updateProductFeatureValues(
    productId: number,
    featureValueList: readonly Draft<ProductToFeatureValue>[],
  ): Promise<ProductToFeatureValue[]> {
    return this.writeList(
      () => this.restService.patch(`Products(${productId})/UpdateFeatureValues`, { featureValueList }),
      {
        success: "LCOD_LBL_FEATURE_VALUE_UPDATED_SUCCESS",
        error: "LCOD_LBL_ERROR_UPDATING_FEATURE_VALUES",
      },
    );
  }

  /**
   * Adds one value to those stored and, like addProductAttributeValue, must not be repeated on its
   * own.
   */
  addProductFeatureValue(productId: number, featureValue: Draft<ProductToFeatureValue>): Promise<unknown> {
    return this.writeBody(() => this.restService.patch(`Products(${productId})/AddFeatureValues`, { featureValue }), {
      success: "LCOD_LBL_FEATURE_ADDED_SUCCESS",
      error: "LCOD_LBL_ERROR_ADD_FEATURE_VALUE",
      isRepeatable: false,
    });
  }

  getProductAttributeValues(productId: number, query: QueryBuilder): Promise<Response<ProductToAttributeValue>> {
    return this.readList(`Products/GetAttributeValues(key=${productId})`, query);
  }

  getProductFeatureValues(productId: number, query: QueryBuilder): Promise<Response<ProductToFeatureValue>> {
    return this.readList(`Products/GetFeatureValues(key=${productId})`, query);
  }

  getViewProductList(query: QueryBuilder): Promise<Response<ViewProductList>> {
    return this.readList("Products/GetProductListCustom", query);
  }

  /** The facts that the live map shows one by one. */
  async getProductForDrawer(productId: number): Promise<DrawerProduct | undefined> {
    // The answer is a list even for one product; an empty one gives undefined.
    return (await this.readBody<DrawerProduct[]>(`GetProductForDrawer(${productId})`))[0];
  }

  /** The product's authorised service, if it has one. */
  async getProductServiceNumber(productId: number): Promise<AuthorizedService | undefined> {
    return (await this.readBody<AuthorizedService[]>(`GetProductAuthorizedService(${productId})`))[0];
  }

  getProductAttributeValuesForDrawer(productId: number): Promise<DrawerAttribute[]> {
    return this.readBody(`GetProductAttributesForDrawer(${productId})`);
  }

  getFeatureValuesForDrawer(productId: number): Promise<DrawerFeature[]> {
    return this.readBody(`GetProductFeatureForDrawer(${productId})`);
  }

  /** Every product by its name; the picker of the position history sifts them itself. */
  readonly searchForGpsHistoryList = (): Promise<Product[]> => this.find(new QueryBuilder().setSelect("Id,Name"));

  /**
   * Passes on the text alone, so a second argument from a picker cannot end up in the filter as a
   * condition.
   */
  readonly productSearch = (text?: string): Promise<Product[]> => this.productSearchAmong(text);

  /** Among the products that meet a condition, which continues that of the text. */
  readonly productSearchAmong = (text?: string, condition = ""): Promise<Product[]> =>
    this.find(searchQuery(this.holds(text) + condition, { top: 50, expand: pickerExpand }));

  /** With each product's assignments to operators. */
  readonly productSearchForDebt = (text?: string): Promise<Product[]> =>
    this.find(searchQuery(this.holds(text), { top: 50, expand: `Debt, ${pickerExpand}` }));

  /** The newest products first. */
  readonly productSearchForWorkingReport = (text?: string): Promise<Product[]> =>
    this.find(searchQuery(this.holds(text), { top: 50, expand: pickerExpand, order: "Id desc" }));

  /** Among the products over which a report can run. */
  readonly productSearchForReports = (text: string | undefined, reportId: number): Promise<Product[]> => {
    // Tests the same three paths as holds, but with contains in place of twoCase, and therefore
    // has to add notDeleted itself. The result has the form ((…) or (…) or (…)) and …, where the
    // outer brackets make the last condition apply to all three paths.
    const hits = names.map((path) => `(${this.where.contains(path, text)})`).join(" or ");
    const query = searchQuery(`(${hits}) and ${notDeleted}`, { top: 50, expand: pickerExpand });
    return this.find(query, `Products/GetParameterProduct(key=${reportId})`);
  };

  /** Among the products of some types; the key in the address is always 1. */
  readonly productWithDeviceSearch = async (
    text: string | undefined,
    productTypeIds: readonly number[] = [],
  ): Promise<Product[]> => {
    // The query is turned into text and joined to the address, because the type ids take the place
    // of the body.
    const query = searchQuery(this.holds(text), { top: 50, expand: pickerExpand }).getQuery();
    return (await this.ask(`ProductTypes(1)/GetProductTypesProducts${query}`, { productTypeIds })).dataList;
  };

  /**
   * The keys stand in the opposite order to the parameters: search("a", 1, 2) asks for
   * GetFeatureValues(key=2,key2=1).
   */
  readonly search = (
    text: string | undefined,
    parentProductTypeId: number,
    featureId: number,
  ): Promise<FeatureValue[]> => {
    const endPoint = `Products/GetFeatureValues(key=${featureId},key2=${parentProductTypeId})`;
    return this.find(searchQuery(this.holds(text), { top: 50 }), endPoint);
  };

  readonly autoSearch = (text?: string, id?: number | "new"): Promise<Product[]> => {
    // This local constant hides the module's list of paths, so the filter tests the translations
    // of the product's type and not the product's own name or serial number.
    const names = `ProductTypeTranslation/any(c: contains(tolower(c/Value), tolower(${literal(text ?? "")})))`;
    const expand = `Device,${this.expandNames<ProductType>("ProductTypeTranslation")}`;
    return this.find(searchQuery(` (${names})${otherThan(id)}`, { expand }));
  };

  /** The live map finds at once what its user has just written. It may be stored although only the answer got lost. */
  protected override async report<R>(write: () => Promise<R>, outcome: Outcome): Promise<R> {
    try {
      // The await matters: with a bare return, the finally block would run while the write was
      // still under way, and a read in between could store the old list again.
      return await super.report(write, outcome);
    } finally {
      // Runs after success and failure alike, and an error still reaches the caller.
      this.cache.remove(localKeys.gpsList);
    }
  }

  /** Nobody begins anything with a product that is gone. */
  private holds(text?: string): string {
    // In OData `and` binds tighter than `or`, so without the brackets notDeleted would apply to
    // the last path alone and deleted products would turn up by name. They also let
    // productSearchAmong append a further condition that applies to the whole.
    const hits = names.map((path) => this.where.twoCase(path, text)).join(" or ");
    return `(${hits}) and ${notDeleted}`;
  }
}

/**
 * Turns a form value into the text that is stored: 3 becomes "3", true becomes "true" and an
 * object becomes its JSON.
 */
function textOf(value: unknown): string | null {
  // Null rather than undefined, because JSON drops undefined members and the row would then arrive
  // without a Value.
  if (value === undefined || value === null) return null;
  // Texts are passed through first, as JSON.stringify would wrap them in quotes.
  return typeof value === "string" ? value : JSON.stringify(value);
}
