import { booleanAttribute, Directive, inject, input, TemplateRef } from "@angular/core";

/** A tab, made when it is first opened: `<ng-template zepTab="LCOD_LBL_…">…</ng-template>`. */
@Directive({ selector: "ng-template[zepTab]" })
export class ZepTabDirective {
  /** Key of its name. */
  readonly zepTab = input.required<string>();
  /** What the address calls it. An address that names a tab opens it, and says which one is open. */
  readonly zepTabName = input<string>();
  /** It is made together with the page, so that what it reads is there when it opens. */
  readonly isEager = input(false, { transform: booleanAttribute });
  /** It is made anew whenever it opens. */
  readonly isFresh = input(false, { transform: booleanAttribute });
  /** There is nothing to open yet. */
  readonly isOff = input(false);
  readonly content = inject<TemplateRef<void>>(TemplateRef);
}
