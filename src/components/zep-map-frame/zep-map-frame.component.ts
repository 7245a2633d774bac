import { NgTemplateOutlet } from "@angular/common";
import {
  afterRenderEffect,
  Component,
  contentChild,
  DestroyRef,
  ElementRef,
  inject,
  input,
  type TemplateRef,
} from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import type { BaseMapPageComponent } from "~/components/base/base-map-page.component";
import { CutTextDirective } from "~/components/cut-text/cut-text.directive";
import { Texts } from "~/providers/texts";

/**
 * A map that fills the page, and two drawers over its edges: `<zep-map-frame [page]="this">` with the map inside it and the
 * drawers' contents as `<ng-template #list>` and `<ng-template #detail>`.
 */
@Component({
  selector: "zep-map-frame",
  imports: [CutTextDirective, MatIcon, MatIconButton, NgTemplateOutlet],
  templateUrl: "./zep-map-frame.component.html",
  styleUrl: "./zep-map-frame.component.scss",
})
export class ZepMapFrameComponent {
  readonly page = input.required<BaseMapPageComponent>();
  readonly listTitle = input.required<string>();
  /** How many rows the list has; phones have it in the title. */
  readonly listCount = input<number>();
  readonly detailTitle = input.required<string>();
  /** Whether the user may open the drawers now. */
  readonly hasHandles = input(true);
  protected readonly list = contentChild.required<TemplateRef<unknown>>("list");
  protected readonly detail = contentChild.required<TemplateRef<unknown>>("detail");
  protected readonly texts = inject(Texts);

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // In test windows there are no sizes.
    const size = globalThis.ResizeObserver && new ResizeObserver(() => this.page().height.set(element.clientHeight));
    size?.observe(element);
    inject(DestroyRef).onDestroy(() => size?.disconnect());

    // On phones a drawer lies over the button that opened it: the keyboard moves along with it.
    let wasOpen = false;
    afterRenderEffect(() => {
      const { isPhone, leftOpenedMobile, rightOpenedMobile } = this.page();
      const isOpen = isPhone() && (leftOpenedMobile() || rightOpenedMobile());
      if (isOpen === wasOpen) return;
      wasOpen = isOpen;
      const { activeElement } = document;
      if (activeElement !== document.body && !element.contains(activeElement)) return;
      element.querySelector<HTMLElement>(isOpen ? ".open .back" : ".handle")?.focus({ preventScroll: true });
    });
  }
}
