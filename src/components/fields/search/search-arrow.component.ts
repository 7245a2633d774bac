import { booleanAttribute, Component, inject, input, output } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { Texts } from "~/providers/texts/texts";

/** The arrow at the end of a picker, which lists what there is. While a search takes long the dial stands in its place. */
@Component({
  selector: "zep-search-arrow",
  imports: [MatIcon, MatIconButton],
  template: `
    <button
      matIconButton
      type="button"
      tabindex="-1"
      [attr.aria-label]="texts.own('list')"
      [disabled]="disabled()"
      [showProgress]="isLoading()"
      (mousedown)="$event.preventDefault()"
      (click)="$event.stopPropagation(); list.emit()"
    >
      <mat-icon svgIcon="keyboard_arrow_down" />
      <span class="zep-dial" progressIndicator></span>
    </button>
  `,
})
export class SearchArrowComponent {
  readonly isLoading = input(false);
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly list = output();
  protected readonly texts = inject(Texts);
}
