/** What a paginator tells: the page shown now, the one before (both from 0) and the rows of a page. */
export interface PageChange {
  pageIndex: number;
  previousPageIndex?: number;
  pageSize: number;
}

/**
 * One query of a list, in the back ends' query language. The page that owns it shares it with the widgets that edit it
 * and with the service that sends it. The texts stay plain: encoding is the sender's.
 */
export class QueryBuilder {
  selectProp?: string;
  filterProp?: string;
  expandProp?: string;
  orderByProp?: string;
  top?: number;
  skip?: number;
  /** All records are asked for, which takes the back end longer than a page of them. */
  isWhole = false;

  setSelect(select?: string): this {
    this.selectProp = select;
    return this;
  }

  setFilter(filter?: string): this {
    this.filterProp = filter;
    return this;
  }

  setExpand(expand?: string): this {
    this.expandProp = expand;
    return this;
  }

  setOrder(order?: string): this {
    this.orderByProp = order;
    return this;
  }

  setTop(top?: number): this {
    this.top = top;
    return this;
  }

  setSkip(skip?: number): this {
    this.skip = skip;
    return this;
  }

  setWhole(): this {
    this.isWhole = true;
    return this;
  }

  /** The same query for the records that also meet a condition. The query itself stays as it is. */
  within(condition?: string): QueryBuilder {
    const query = Object.assign(new QueryBuilder(), this);
    if (!condition) return query;
    return query.setFilter(this.filterProp ? `(${condition}) and (${this.filterProp})` : condition);
  }

  getSelect(): string | undefined {
    return this.selectProp;
  }

  getExpand(): string | undefined {
    return this.expandProp;
  }

  getOrder(): string | undefined {
    return this.orderByProp;
  }

  getTop(): number | undefined {
    return this.top;
  }

  getSkip(): number | undefined {
    return this.skip;
  }

  /** The filter, or a condition that every record meets: callers append " and …" to it. */
  getFilter(): string {
    return this.filterProp || " 1 eq 1 ";
  }

  /** The query of a list read. The page is asked for only when both its size and its start are known. */
  getQuery(): string {
    const parts = ["?$count=true"];
    if (this.selectProp !== undefined) parts.push(`$select=${this.selectProp}`);
    if (this.filterProp !== undefined) parts.push(`$filter=${this.getFilter()}`);
    if (this.expandProp !== undefined) parts.push(`$expand=${this.expandProp}`);
    if (this.orderByProp !== undefined) parts.push(`$orderby=${this.orderByProp}`);
    if (this.top !== undefined && this.skip !== undefined) parts.push(`$top=${this.top}`, `$skip=${this.skip}`);
    return parts.join("&");
  }

  /** The query of a read of one record, and of the record that a write gives back. */
  getQueryForSingle(): string {
    const parts = ["?"];
    if (this.selectProp !== undefined) parts.push(`$select=${this.selectProp}`);
    if (this.expandProp !== undefined) parts.push(`$expand=${this.expandProp}`);
    return parts.join("&");
  }

  /** Moves by one page, as a paginator with two arrows does. */
  change({ pageIndex, previousPageIndex = 0, pageSize }: PageChange): void {
    const step = Math.sign(pageIndex - previousPageIndex);
    this.skip = pageIndex === 0 ? 0 : (this.skip ?? 0) + step * (this.top ?? 0);
    if (pageSize !== this.top) this.change2({ pageIndex, pageSize });
  }

  /** Goes to the page that is named, wherever the list stood before. */
  change2({ pageIndex, pageSize }: PageChange): void {
    this.top = pageSize;
    this.skip = pageSize * pageIndex;
  }
}
