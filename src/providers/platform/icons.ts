import type { HttpErrorResponse, HttpInterceptorFn } from "@angular/common/http";
import { type EnvironmentProviders, inject, provideEnvironmentInitializer } from "@angular/core";
import { MatIconRegistry } from "@angular/material/icon";
import { DomSanitizer } from "@angular/platform-browser";
import { merge, retry, throwError, timer } from "rxjs";

/** Names that the back end's menu and older records use for symbols that are called otherwise now. */
const renamed: Readonly<Record<string, string>> = {
  clear: "close",
  developer_mode: "memory",
  phone: "call",
  email: "mail",
  business: "domain",
  get_app: "download",
  notifications_none: "notifications",
  check_circle_outline: "check_circle",
  question_answer: "forum",
  expand_more: "keyboard_arrow_down",
};

/** Symbols that aren't of the common set. */
const own = ["excel", "pdf"];

/** Symbols that tell of a lost connection, and so can't be fetched when they are needed. */
const early = ["cloud_off", "refresh"];

/** Symbols are asked for once, so a lost line would leave their places blank: the request goes out again until it is back. */
export const iconInterceptor: HttpInterceptorFn = (request, next) =>
  /^(assets\/)?icons\//.test(request.url)
    ? next(request).pipe(
        retry({
          delay: (error: HttpErrorResponse, count) =>
            error.status === 0 ? timer(Math.min(2500 * 2 ** count, 60_000)) : throwError(() => error),
        }),
      )
    : next(request);

/** `<mat-icon svgIcon="name">` shows the outlined symbol of that name; the build puts them all into the folder "icons". */
export function provideIcons(): EnvironmentProviders {
  return provideEnvironmentInitializer(() => {
    const sanitizer = inject(DomSanitizer);
    const icons = inject(MatIconRegistry);
    icons.addSvgIconResolver((name) => {
      const folder = own.includes(name) ? "assets/icons" : "icons";
      return sanitizer.bypassSecurityTrustResourceUrl(`${folder}/${encodeURIComponent(renamed[name] ?? name)}.svg`);
    });
    // Once the first page stands. The connection may be lost already.
    setTimeout(() => merge(...early.map((name) => icons.getNamedSvgIcon(name))).subscribe(), 3000);
  });
}
