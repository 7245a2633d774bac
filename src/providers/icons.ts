import { type EnvironmentProviders, inject, provideEnvironmentInitializer } from "@angular/core";
import { MatIconRegistry } from "@angular/material/icon";
import { DomSanitizer } from "@angular/platform-browser";

/** Names that the back end's menu and older records use for symbols that are called otherwise now. */
const renamed: Readonly<Record<string, string>> = {
  clear: "close",
  phone: "call",
  email: "mail",
  business: "domain",
  get_app: "download",
  notifications_none: "notifications",
  check_circle_outline: "check_circle",
  question_answer: "forum",
};

/** `<mat-icon svgIcon="name">` shows the file of that name in `public/icons`. */
export function provideIcons(): EnvironmentProviders {
  return provideEnvironmentInitializer(() => {
    const sanitizer = inject(DomSanitizer);
    inject(MatIconRegistry).addSvgIconResolver((name) =>
      sanitizer.bypassSecurityTrustResourceUrl(`icons/${encodeURIComponent(renamed[name] ?? name)}.svg`),
    );
  });
}
