import { Component, computed, type ElementRef, inject, input, output, signal, viewChild } from "@angular/core";
import { MatAutocomplete, MatAutocompleteTrigger, MatOption } from "@angular/material/autocomplete";
import type { CountryCode } from "libphonenumber-js/min";

import { MarkedTextComponent } from "~/components/fields/search/marked-text.component";
import { Texts } from "~/providers/texts/texts";
import { countriesIn, findCountries, flagOf } from "./countries";

/** Drawn at once; the others follow a moment later, so that nobody waits for the list to open. */
const FIRST_ROWS = 20;

/** Lists all countries and finds them by name, code and dial code. It covers what it lies on while it is in use. */
@Component({
  selector: "zep-country-search",
  imports: [MarkedTextComponent, MatAutocomplete, MatAutocompleteTrigger, MatOption],
  template: `
    <input
      tabindex="-1"
      autocomplete="off"
      [attr.aria-label]="texts.get('LCOD_LBL_COUNTRY')"
      [placeholder]="texts.get('LCOD_LBL_COUNTRY')"
      [matAutocomplete]="panel"
      [matAutocompleteConnectedTo]="{ elementRef: below() }"
      (input)="text.set(box.value)"
      (keydown.enter)="$event.preventDefault()"
      (blur)="panel.isOpen || clear()"
      #box
    />
    <mat-autocomplete
      autoActiveFirstOption
      hideSingleSelectionIndicator
      [displayWith]="nothing"
      (optionSelected)="picked.emit($event.option.value)"
      (opened)="showAll()"
      (closed)="close()"
      #panel
    >
      @for (country of found(); track country.code) {
        <mat-option [value]="country.code" (mousedown)="$event.preventDefault()">
          <span class="row">
            <img alt="" loading="lazy" [src]="flagOf(country.code)" />
            <zep-marked-text [text]="country.name" [part]="text() ?? ''" />
            <span class="code">{{ country.dialCode }}</span>
          </span>
        </mat-option>
      } @empty {
        @if (text()) {
          <mat-option disabled>{{ texts.get("LCOD_LBL_NO_DATA_FOUND") }}</mat-option>
        }
      }
    </mat-autocomplete>
  `,
  styles: `
    :host {
      position: absolute;
      inset: 0;
      display: flex;
      background: var(--mat-sys-surface);
    }

    :host(:not(:focus-within)) {
      opacity: 0;
      pointer-events: none;
    }

    input {
      flex: 1;
      min-width: 0;
      padding: 0;
      border: 0;
      outline: 0;
      background: none;
      color: inherit;
      font: inherit;
    }

    /* Only the rows in view are laid out, or the list would open late. */
    mat-option {
      content-visibility: auto;
    }

    .row {
      display: flex;
      align-items: center;
      gap: 8px;
    }

    zep-marked-text {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    img {
      flex: none;
      width: 20px;
      height: 15px;
    }

    .code {
      margin-left: auto;
      color: var(--mat-sys-on-surface-variant);
    }
  `,
})
export class CountrySearchComponent {
  /** The element below which the list opens. */
  readonly below = input.required<ElementRef<HTMLElement>>();
  readonly picked = output<CountryCode>();
  /** The user has closed the list and is still here. */
  readonly closed = output();

  protected readonly texts = inject(Texts);
  protected readonly flagOf = flagOf;
  protected readonly nothing = () => "";
  /** What is typed; undefined while the search isn't in use, as hundreds of rows are drawn only for those who look. */
  protected readonly text = signal<string | undefined>(undefined);
  protected readonly found = computed(() => {
    const text = this.text();
    return text === undefined ? [] : findCountries(this.#countries(), text).slice(0, this.#limit());
  });
  readonly #limit = signal(FIRST_ROWS);
  readonly #countries = computed(() => countriesIn(this.texts.currentLanguage));
  private readonly textBox = viewChild.required<ElementRef<HTMLInputElement>>("box");
  private readonly trigger = viewChild.required(MatAutocompleteTrigger);

  /** Opens the list, or closes it. */
  toggle(): void {
    if (this.trigger().panelOpen) return this.trigger().closePanel();
    this.text.set("");
    this.textBox().nativeElement.focus();
  }

  protected showAll(): void {
    setTimeout(() => this.#limit.set(Infinity), 20);
  }

  protected clear(): void {
    this.text.set(undefined);
    this.#limit.set(FIRST_ROWS);
    this.textBox().nativeElement.value = "";
  }

  protected close(): void {
    this.clear();
    if (this.textBox().nativeElement.matches(":focus")) this.closed.emit();
  }
}
