import { HttpErrorResponse, type HttpInterceptorFn } from "@angular/common/http";
import { inject, Injector } from "@angular/core";
import { catchError } from "rxjs";

import { Configure } from "~/models/configure";
import { isoLocal } from "~/models/iso-local";
import { ACCOUNT_CHANGED, SignOut } from "~/providers/session/sign-out";

/**
 * Sees every request. Dates in bodies leave as local time with offset, and the caller's own record stays as it is. What a
 * back end refuses may end the session.
 */
export const genericHttpInterceptor: HttpInterceptorFn = (req, next) => {
  const injector = inject(Injector);
  const hasBody = req.method === "POST" || req.method === "PATCH";
  return next(hasBody ? req.clone({ body: shiftDates(req.body) }) : req).pipe(
    catchError((error: unknown) => {
      const token = req.headers.get("authorization")?.replace("Bearer ", "");
      if (isAboutSession(error) && token && isBackEnd(req.url))
        void injector.get(SignOut).refused(token, error.status, { isAsked: !req.url.includes("UserActions") });
      throw error;
    }),
  );
};

function isAboutSession(error: unknown): error is HttpErrorResponse {
  return error instanceof HttpErrorResponse && (error.status === 401 || error.status === ACCOUNT_CHANGED);
}

/** The address service is a stranger's and has no say in the session. */
function isBackEnd(url: string): boolean {
  const { SystemUrl, HistoryUrl, EventUrl, AuthUrl } = Configure;
  return [SystemUrl, HistoryUrl, EventUrl, AuthUrl].some((address) => url.startsWith(`${address}/`));
}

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
