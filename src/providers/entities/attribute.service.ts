import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import { type LinkTo, linksTo } from "~/models/links";
import { except } from "~/models/query/conditions";
import { QueryBuilder } from "~/models/query/query-builder";
import { searchQuery } from "~/models/query/search-query";
import type { Response } from "~/models/response";
import type { Attribute, AttributeFormat } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** An attribute as a product type lists it. */
type AttributeLink = LinkTo<"Attribute", Attribute>;

const formats = "Attributes/GetAttributeFormats()";

/** What describes products by free values of a format, such as a date of purchase. */
@Service()
export class AttributeService extends AbstractService<Attribute> {
  constructor() {
    super(inject(SystemService), "Attributes");
  }

  updateAttribute(attribute: Draft<Attribute>, attributeId: number): Promise<Attribute> {
    return this.change(
      attributeId,
      { attribute, attributeTranslation: attribute.AttributeTranslation },
      { success: "LCOD_LBL_ATTRIBUTE_UPDATED_SUCCESS", error: "LCOD_LBL_ERROR_UPDATING_ATTRIBUTE" },
    );
  }

  addAttribute(attribute: Draft<Attribute>): Promise<Attribute> {
    const outcome = { success: "LCOD_LBL_ATTRIBUTE_ADDED_SUCCESS", error: "LCOD_LBL_ERROR_ADDING_ATTRIBUTE" };
    return this.create(attribute, outcome, []);
  }

  getAttributeFormats(): Promise<Response<AttributeFormat>> {
    return this.readList(formats, new QueryBuilder().setSelect("*").setTop(10).setSkip(0));
  }

  /** Every format, whatever is typed: there are few. */
  readonly autoSearch = (): Promise<AttributeFormat[]> => this.find(new QueryBuilder().setSelect("*"), formats);

  readonly search = (text?: string): Promise<AttributeLink[]> => this.searchExcluding(text);

  readonly searchExcluding = async (text?: string, existingIds: readonly number[] = []): Promise<AttributeLink[]> => {
    const filter = `(${this.where.anyName("AttributeTranslation", text)})${except(existingIds)}`;
    const query = searchQuery(filter, { top: 10, expand: this.expandNames("AttributeTranslation") });
    return linksTo("Attribute", await this.find(query));
  };
}
