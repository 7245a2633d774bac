import { Component, type ElementRef, inject, input, output, viewChild } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { Texts } from "~/providers/texts/texts";

/**
 * A box for a text to look for, which the Enter key or the magnifier sends off. What says where or how to look stands in
 * it, before the text.
 */
@Component({
  selector: "zep-search-box",
  imports: [MatIcon, MatIconButton],
  host: { role: "search" },
  template: `
    <ng-content />
    <input
      type="search"
      enterkeyhint="search"
      autocomplete="off"
      [placeholder]="label()"
      [attr.aria-label]="label()"
      [value]="sought() ?? ''"
      (input)="typed.emit(box.value)"
      (keydown.enter)="$event.preventDefault(); search(box.value)"
      #box
    />
    @if (sought()) {
      <button
        matIconButton
        type="button"
        class="end"
        [attr.aria-label]="texts.own('endSearch')"
        (click)="box.value = ''; box.focus(); search('')"
      >
        <mat-icon svgIcon="close" />
      </button>
    }
    <button
      matIconButton
      type="button"
      disabledInteractive
      [attr.aria-label]="texts.own('search')"
      [disabled]="isLoading()"
      [showProgress]="isLoading()"
      (click)="search(box.value)"
    >
      <mat-icon svgIcon="search" />
      <span class="zep-dial" progressIndicator></span>
    </button>
  `,
  styles: `
    @use "theme/widths";

    :host {
      display: flex;
      flex: 1;
      min-width: 0;
      height: 32px;
      box-sizing: border-box;
      border: 1px solid var(--mat-sys-outline);
      border-radius: 4px;
    }

    :host(:focus-within) {
      border-color: var(--mat-sys-primary);
      box-shadow: inset 0 0 0 1px var(--mat-sys-primary);
    }

    input {
      flex: 1;
      min-width: 0;
      padding: 0 10px;
      border: 0;
      outline: 0;
      background: none;
      color: inherit;
      font: var(--mat-sys-body-large);
      text-overflow: ellipsis;

      &::placeholder {
        color: var(--mat-sys-on-surface-variant);
      }

      &::-webkit-search-cancel-button {
        display: none;
      }
    }

    button {
      --mat-icon-button-state-layer-size: 30px;

      border-left: 1px solid var(--mat-sys-outline-variant);
      border-radius: 0 3px 3px 0;
    }

    .end {
      border: 0;
      border-radius: 0;
    }

    @include widths.phone {
      :host {
        height: 48px;
      }

      button {
        --mat-icon-button-state-layer-size: 46px;
      }
    }
  `,
})
export class SearchBoxComponent {
  /** What can be looked for. */
  readonly label = input.required<string>();
  readonly isLoading = input(false);
  /** The text by which something is chosen, where the box may be new since it was sent off. A cross ends that search. */
  readonly sought = input<string>();
  readonly searched = output<string>();
  /** For what is found on the spot, at each letter. */
  readonly typed = output<string>();
  protected readonly texts = inject(Texts);
  private readonly box = viewChild.required<ElementRef<HTMLInputElement>>("box");

  #sent?: string;

  /** The same text once more is worth a try only after its answer. */
  protected search(text: string): void {
    if (this.isLoading() && text === this.#sent) return;
    this.#sent = text;
    this.searched.emit(text);
  }

  /** What stands in the box, sent off or not. */
  text(): string {
    return this.box().nativeElement.value;
  }
}
