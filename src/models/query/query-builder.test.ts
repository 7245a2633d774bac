/*
 * Compares whole query texts, since the order of their parts counts, and then checks how a
 * paginator's events move `top` and `skip`. The setters return the builder itself, so each test
 * chains one of its own.
 */
import { QueryBuilder } from "./query-builder";

describe("QueryBuilder", () => {
  it("renders the parts that are set, in the order that the back ends are used to", () => {
    // The setters are called in another order than the parts come out in. A skip of 0 counts as
    // set.
    const query = new QueryBuilder().setSkip(0).setTop(25).setOrder("Id").setSelect("*").setExpand("Device");
    expect(query.getQuery()).toBe("?$count=true&$select=*&$expand=Device&$orderby=Id&$top=25&$skip=0");
    // "?" is a part of its own that is joined with "&", hence "?&".
    expect(query.getQueryForSingle()).toBe("?&$select=*&$expand=Device");
    expect(new QueryBuilder().getQuery()).toBe("?$count=true");
    expect(new QueryBuilder().getQueryForSingle()).toBe("?");
  });

  it("asks for a page only when size and start are known, and meets every record with an empty filter", () => {
    // The size is left out because no start is set. An empty filter is set all the same, unlike
    // the undefined one below.
    const query = new QueryBuilder().setTop(25).setFilter("");
    expect(query.getQuery()).toBe("?$count=true&$filter= 1 eq 1 ");
    expect(`${query.getFilter()}and Id eq 3`).toBe(" 1 eq 1 and Id eq 3");
    expect(query.setFilter().getQuery()).toBe("?$count=true");
  });

  // Page before: 25 + (-1) * 25 = 0. Other page size: the step is 0, then the start is worked out
  // anew as 10 * 2 = 20.
  it.each([
    ["next page", { pageIndex: 1, previousPageIndex: 0, pageSize: 25 }, [25, 50]],
    ["page before", { pageIndex: 1, previousPageIndex: 2, pageSize: 25 }, [25, 0]],
    ["first page", { pageIndex: 0, previousPageIndex: 3, pageSize: 25 }, [25, 0]],
    ["other page size", { pageIndex: 2, previousPageIndex: 2, pageSize: 10 }, [10, 20]],
  ])("moves to the %s", (_name, change, [top, skip]) => {
    const query = new QueryBuilder().setTop(25).setSkip(25);
    query.change(change);
    expect([query.getTop(), query.getSkip()]).toEqual([top, skip]);
  });

  it("jumps to a page", () => {
    const query = new QueryBuilder().setTop(25).setSkip(0);
    query.change2({ pageIndex: 3, pageSize: 10 });
    expect([query.getTop(), query.getSkip()]).toEqual([10, 30]);
  });
});
