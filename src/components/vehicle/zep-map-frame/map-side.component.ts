import { afterRenderEffect, Component, type ElementRef, inject, input, output, viewChild } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { Texts } from "~/providers/texts/texts";

/**
 * A drawer over an edge of a map, with a handle that sticks to its outer side. On phones it covers the handle and has an
 * arrow in its head instead.
 */
@Component({
  selector: "zep-map-side",
  imports: [CutTextDirective, MatIcon, MatIconButton],
  host: { "[class]": "side()", "[class.phone]": "isPhone()", "[class.open]": "isOpen()" },
  template: `
    @if (hasHandle()) {
      <button
        class="handle"
        type="button"
        [attr.aria-label]="title()"
        [attr.aria-expanded]="isOpen()"
        (click)="toggled.emit()"
        #handle
      >
        <mat-icon
          [svgIcon]="(side() === 'left') === isOpen() ? 'keyboard_double_arrow_left' : 'keyboard_double_arrow_right'"
        />
      </button>
    }
    <aside
      tabindex="-1"
      [class]="side()"
      [class.open]="isOpen()"
      [inert]="!isOpen()"
      [attr.aria-label]="title()"
      (keydown.escape)="closed.emit()"
      #drawer
    >
      <header>
        @if (isPhone()) {
          <button
            class="back"
            matIconButton
            type="button"
            [attr.aria-label]="texts.get('LCOD_LBL_CLOSE')"
            (click)="toggled.emit()"
          >
            <mat-icon [svgIcon]="(side() === 'left') === isOpen() ? 'arrow_back' : 'arrow_forward'" />
          </button>
        }
        <h2 zepCutText>{{ title() }}</h2>
        @if (!isPhone() && count() !== undefined) {
          <span class="count" role="status">{{ count() }}</span>
        }
      </header>
      <div class="body"><ng-content /></div>
    </aside>
  `,
  styleUrl: "./map-side.component.scss",
})
export class MapSideComponent {
  readonly side = input.required<"left" | "right">();
  readonly title = input.required<string>();
  readonly isOpen = input.required<boolean>();
  readonly isPhone = input.required<boolean>();
  readonly hasHandle = input.required<boolean>();
  /** How many things the drawer lists. */
  readonly count = input<number>();
  readonly toggled = output();
  readonly closed = output();

  protected readonly texts = inject(Texts);
  private readonly drawer = viewChild.required<ElementRef<HTMLElement>>("drawer");
  private readonly handle = viewChild<ElementRef<HTMLElement>>("handle");

  constructor() {
    // The keyboard moves along: into a phone's drawer, which lies over its handle, and from a drawer that closes to its handle.
    let wasOpen = false;
    afterRenderEffect(() => {
      const isOpen = this.isOpen();
      if (isOpen === wasOpen) return;
      wasOpen = isOpen;
      const drawer = this.drawer().nativeElement;
      const { activeElement } = document;
      if (isOpen) drawer.querySelector<HTMLElement>(".back")?.focus({ preventScroll: true });
      else if (activeElement === document.body || drawer.contains(activeElement))
        this.handle()?.nativeElement.focus({ preventScroll: true });
    });
  }
}
