import { Directive, inject, input, TemplateRef } from "@angular/core";

/** A further tab of a detail page, made when it is opened: `<ng-template zepTab="LCOD_LBL_…">…</ng-template>`. */
@Directive({ selector: "ng-template[zepTab]" })
export class ZepTabDirective {
  /** Key of its name. */
  readonly zepTab = input.required<string>();
  readonly content = inject<TemplateRef<void>>(TemplateRef);
}
