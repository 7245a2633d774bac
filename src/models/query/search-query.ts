import { QueryBuilder } from "./query-builder";

/** The query of a picker's search. Without a `top` it gives all that fit: the start alone asks for no page. */
export function searchQuery(
  filter: string,
  { top, expand, order }: { top?: number; expand?: string; order?: string } = {},
) {
  return new QueryBuilder().setSelect("*").setFilter(filter).setExpand(expand).setOrder(order).setTop(top).setSkip(0);
}
