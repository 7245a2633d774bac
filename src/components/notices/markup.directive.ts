import { afterRenderEffect, Directive, ElementRef, inject, input } from "@angular/core";

/**
 * Shows a text from the server with its formatting. Angular takes out whatever could run; classes and ids go, too, as by
 * the client's own styles a link could lie over the whole window.
 */
@Directive({ selector: "[zepMarkup]", host: { "[innerHTML]": "zepMarkup()" } })
export class MarkupDirective {
  readonly zepMarkup = input.required<string>();

  constructor() {
    const { nativeElement } = inject<ElementRef<HTMLElement>>(ElementRef);
    afterRenderEffect(() => {
      this.zepMarkup();
      for (const element of nativeElement.querySelectorAll("[class], [id]")) {
        element.removeAttribute("class");
        element.removeAttribute("id");
      }
    });
  }
}
