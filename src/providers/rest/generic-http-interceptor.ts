import { HttpErrorResponse, type HttpInterceptorFn } from "@angular/common/http";
import { inject, Injector } from "@angular/core";
import { catchError } from "rxjs";

import { Configure } from "~/models/configure";
import { isoLocal } from "~/models/iso-local";
import { KeptNotice } from "~/providers/session/kept-notice";
import { SignOut } from "~/providers/session/sign-out";

/** What a back end answers to a user whose account has changed since the sign-in. */
const ACCOUNT_CHANGED = 418;

/**
 * Sees every request. Dates in bodies leave as local time with offset, and the caller's own record stays as it is. A user
 * whose account has changed is signed out.
 */
export const genericHttpInterceptor: HttpInterceptorFn = (req, next) => {
  const injector = inject(Injector);
  const hasBody = req.method === "POST" || req.method === "PATCH";
  return next(hasBody ? req.clone({ body: shiftDates(req.body) }) : req).pipe(
    catchError((error: unknown) => {
      const isChanged = error instanceof HttpErrorResponse && error.status === ACCOUNT_CHANGED;
      if (isChanged && Configure.UserToken && isBackEnd(req.url)) endSession(req.url, injector);
      throw error;
    }),
  );
};

function endSession(url: string, injector: Injector): void {
  const isNew = injector.get(SignOut).logOut();
  // The record of a page's visit goes out unasked, so its reply is no answer to anything that the user did.
  if (isNew && !url.includes("UserActions")) injector.get(KeptNotice).keep("LCOD_LBL_USER_INFORMATION_CHANGED");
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
