import {
  afterNextRender,
  afterRenderEffect,
  booleanAttribute,
  Component,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  input,
  output,
  viewChild,
} from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import Overlay from "ol/Overlay.js";

import type { Position } from "~/models/position";
import { Texts } from "~/providers/texts/texts";
import { MapViewComponent } from "./map-view.component";
import { toPoint } from "./projection";

/** A window that stands over a place of the map and moves along with it. The map makes room for it when it opens. */
@Component({
  selector: "zep-map-window",
  imports: [MatIcon, MatIconButton],
  template: `
    <div
      #window
      role="dialog"
      tabindex="-1"
      [class.line]="isLine()"
      [attr.aria-label]="name()"
      (keydown.escape)="closed.emit()"
    >
      <button matIconButton type="button" [attr.aria-label]="texts.get('LCOD_LBL_CLOSE')" (click)="closed.emit()">
        <mat-icon svgIcon="close" />
      </button>
      <div class="content"><ng-content /></div>
    </div>
  `,
  styleUrl: "./map-window.component.scss",
})
export class MapWindowComponent {
  readonly at = input.required<Position>();
  /** For those who can't see what it belongs to. */
  readonly name = input.required<string>();
  /** How far above the place its point ends: on top of the symbol there. */
  readonly above = input(46);
  /** It holds a single line, and is no higher. */
  readonly isLine = input(false, { transform: booleanAttribute });
  readonly closed = output();
  protected readonly texts = inject(Texts);
  private readonly window = viewChild.required<ElementRef<HTMLElement>>("window");

  constructor() {
    const view = inject(MapViewComponent);
    // The newest window lies above the others.
    const overlay = new Overlay({ positioning: "bottom-center", insertFirst: false });
    view.map.addOverlay(overlay);
    const destroyed = inject(DestroyRef);
    destroyed.onDestroy(() => {
      const hadFocus = overlay.getElement()?.contains(document.activeElement);
      view.map.removeOverlay(overlay);
      if (hadFocus) view.map.getTargetElement()?.focus({ preventScroll: true });
    });
    effect(() => {
      overlay.setOffset([0, -this.above()]);
      overlay.setPosition(toPoint(this.at()));
    });
    // What it says may need more room later on, and drawers may come to cover an edge of the map.
    const growth = new ResizeObserver(() => view.makeRoomFor(this.window().nativeElement));
    destroyed.onDestroy(() => growth.disconnect());
    // The map takes the window into its own elements. Only what is inside this one may go there: the next window is put
    // beside this one.
    afterNextRender(() => {
      const element = this.window().nativeElement;
      overlay.setElement(element);
      growth.observe(element);
      // Whoever pressed on the map goes on in the window that this has opened.
      if (document.activeElement === view.map.getTargetElement()) element.focus({ preventScroll: true });
    });
    afterRenderEffect(() => {
      view.padding();
      view.makeRoomFor(this.window().nativeElement);
    });
  }
}
