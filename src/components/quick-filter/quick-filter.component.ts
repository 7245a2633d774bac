import { Component, inject, input, linkedSignal, output } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import type { QueryBuilder } from "~/models/query-builder";
import { type CollectionSearch, quickFilter } from "~/models/quick-filter";
import type { FieldPath, TranslationPath } from "~/models/record-path";
import { Texts } from "~/providers/texts";
import { SearchLanguageComponent } from "./search-language.component";

/**
 * The search box above a list. What is typed becomes the whole filter of the list's query once the user asks for it, and
 * the list is read from its first page.
 */
@Component({
  selector: "zep-quick-filter",
  imports: [MatIcon, MatIconButton, SearchLanguageComponent],
  template: `
    @if (langSearch()) {
      @defer (on immediate) {
        <zep-search-language [language]="language()" (languageChange)="setLanguage($event)" />
      }
    }
    <div class="box" role="search">
      <input
        type="search"
        enterkeyhint="search"
        autocomplete="off"
        [placeholder]="texts.get('LCOD_LBL_QUICK_FILTER')"
        [attr.aria-label]="texts.get('LCOD_LBL_QUICK_FILTER')"
        (keydown.enter)="applyFilter(box.value)"
        #box
      />
      <button
        matIconButton
        type="button"
        disabledInteractive
        [attr.aria-label]="texts.own('search')"
        [disabled]="isLoading()"
        [showProgress]="isLoading()"
        (click)="applyFilter(box.value)"
      >
        <mat-icon svgIcon="search" />
        <span class="zep-dial" progressIndicator></span>
      </button>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
      flex: 0 1 320px;
      min-width: 0;
    }

    .box {
      display: flex;
      flex: 1;
      min-width: 0;
      height: 32px;
      box-sizing: border-box;
      border: 1px solid var(--mat-sys-outline);
      border-radius: 4px;

      &:focus-within {
        border-color: var(--mat-sys-primary);
        box-shadow: inset 0 0 0 1px var(--mat-sys-primary);
      }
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

    @media (width < 600px) {
      :host {
        flex: 1;
      }

      .box {
        height: 48px;
      }

      button {
        --mat-icon-button-state-layer-size: 46px;
      }
    }
  `,
})
export class QuickFilterComponent<T> {
  readonly queryBuilder = input.required<QueryBuilder>();
  readonly paginator = input.required<{ currentPage(): number; goToFirstPage(): void }>();
  /** The rows that show. A text that is applied while the first ones are being read is ignored. */
  readonly dataSource = input<readonly T[]>();
  readonly filterString = input<readonly FieldPath<T>[]>();
  readonly filterNumber = input<readonly FieldPath<T>[]>();
  readonly filterArray = input<readonly CollectionSearch[]>();
  readonly langSearch = input<readonly TranslationPath<T>[]>();
  readonly isLoading = input<boolean>();
  /** The query has changed: the list is to be read. */
  readonly getEntities = output();
  /** The condition that the query has now. */
  readonly getText = output<string>();

  protected readonly texts = inject(Texts);
  /** The language in which translated names are looked for. */
  protected readonly language = linkedSignal(() => this.texts.currentLanguage);
  #globalSearchText = "";

  applyFilter(text: string): void {
    if (this.dataSource() || this.isLoading() === false) this.addQuickFilter(text.trim());
  }

  addQuickFilter(text: string): void {
    this.#globalSearchText = text;
    const fields = {
      filterString: this.filterString(),
      filterNumber: this.filterNumber(),
      filterArray: this.filterArray(),
      langSearch: this.langSearch(),
    };
    const filter = quickFilter<T>(text, fields, this.language());
    this.queryBuilder().setFilter(filter);
    this.getText.emit(filter);
    // On its way to the first page the paginator asks for the rows itself.
    if (this.paginator().currentPage()) this.paginator().goToFirstPage();
    else this.getEntities.emit();
  }

  protected setLanguage(code: string): void {
    this.language.set(code);
    this.addQuickFilter(this.#globalSearchText);
  }
}
