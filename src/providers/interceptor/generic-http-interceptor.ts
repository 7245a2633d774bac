import { type HttpInterceptorFn } from "@angular/common/http";

import { isoLocal } from "~/models/iso-local";

/** Sees every request. Dates in bodies leave as local time with offset, and the caller's own record stays as it is. */
export const genericHttpInterceptor: HttpInterceptorFn = (req, next) => {
  const hasBody = req.method === "POST" || req.method === "PATCH";
  return next(hasBody ? req.clone({ body: shiftDates(req.body) }) : req);
};

/** A deep copy of a body of records and lists in which every date is a text. Anything else goes as it is. */
export function shiftDates(body: unknown): unknown {
  if (Array.isArray(body)) return body.map(copy);
  return isRecord(body) ? copyRecord(body) : body;
}

const copy = (value: unknown) => (value instanceof Date ? isoLocal(value) : shiftDates(value));

function copyRecord(record: Record<string, unknown>): Record<string, unknown> {
  return Object.fromEntries(Object.entries(record).map(([name, value]) => [name, copy(value)]));
}

/** Files, forms and the like are no records: they travel whole. */
function isRecord(value: unknown): value is Record<string, unknown> {
  return Object.prototype.toString.call(value) === "[object Object]";
}
