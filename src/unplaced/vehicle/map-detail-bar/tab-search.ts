import { signal } from "@angular/core";

import { Conditions } from "~/models/query/conditions";
import { QueryBuilder } from "~/models/query/query-builder";
import type { GpsList, PeriodicParameterValue } from "~/models/system/records";

export const PAGE_SIZES = [30, 20, 10, 5];

/** What a tab looks for: a text, and the page of what fits it. */
export class TabSearch {
  readonly text = signal("");
  readonly currentPage = signal(0);
  /** The page bar moves it. */
  readonly paging = new QueryBuilder().setTop(PAGE_SIZES[0]).setSkip(0);

  goToFirstPage(): void {
    this.paging.setSkip(0);
    this.currentPage.set(0);
  }

  /** The products whose name or number holds the text. */
  constructProductQueryFilter(): QueryBuilder {
    const where = new Conditions<GpsList>();
    const tests = (["Product/Name", "Product/SerialNo", "Product/Device/SerialCode"] as const).map(
      (path) => `(${where.contains(path, this.text())})`,
    );
    return this.#query(this.text() ? tests.join(" or ") : "")
      .setOrder("Id")
      .setExpand("Product");
  }

  /** The values of the parameters whose name holds the text, the highest first; `names` expands these names. */
  constructParameterQueryFilter(names: string): QueryBuilder {
    const test = new Conditions<PeriodicParameterValue>().anyName("Parameter/ParameterTranslation", this.text());
    return this.#query(this.text() ? `(${test})` : undefined)
      .setOrder("Value desc")
      .setExpand(`Parameter($expand=${names}), ParameterUnitType`);
  }

  /** The faults with the number in one of their codes. A text that is no number limits nothing. */
  constructFaultQueryFilter(): QueryBuilder {
    const tests = ["Spn", "Fmi", "Oc"].map((code) => `(${code} eq ${this.text()})`);
    return this.#query(/^\d+$/.test(this.text()) ? tests.join(" or ") : undefined);
  }

  #query(filter?: string): QueryBuilder {
    const { top, skip } = this.paging;
    return new QueryBuilder().setFilter(filter).setTop(top).setSkip(skip);
  }
}
