import { Response } from "~/models/response";
import type { QueryBuilder } from "./query-builder";

/** The page that a query asks for, out of rows that are all there already. */
export function pageOf<T>(rows: readonly T[], { top = rows.length, skip = 0 }: QueryBuilder): Response<T> {
  return new Response({ value: rows.slice(skip, skip + top), "@odata.count": rows.length }, 200);
}
