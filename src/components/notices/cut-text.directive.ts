import { Directive, ElementRef, inject } from "@angular/core";
import { MatTooltip } from "@angular/material/tooltip";

/** Cuts a text that has no room with an ellipsis and shows it whole in a tooltip. */
@Directive({
  selector: "[zepCutText]",
  hostDirectives: [{ directive: MatTooltip, inputs: ["matTooltipPosition"] }],
  host: {
    style: "overflow: hidden; text-overflow: ellipsis; white-space: nowrap",
    "(pointerenter)": "explain()",
  },
})
export class CutTextDirective {
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #tooltip = inject(MatTooltip);

  constructor() {
    // A finger that starts on the text scrolls the page.
    this.#tooltip.touchGestures = "off";
  }

  /** Only now is it sure how much room there is. */
  protected explain(): void {
    const { scrollWidth, clientWidth, textContent } = this.#element;
    this.#tooltip.message = scrollWidth > clientWidth ? textContent.trim() : "";
  }
}
