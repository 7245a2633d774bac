import { Component, inject, input, model, output } from "@angular/core";

import { SearchBoxComponent } from "~/components/fields/search-box.component";
import { LateCodeComponent } from "~/components/notices/late-code.component";
import type { QueryBuilder } from "~/models/query/query-builder";
import { type CollectionSearch, quickFilter } from "~/models/query/quick-filter";
import type { FieldPath, TranslationPath } from "~/models/query/record-path";
import { LateCode } from "~/providers/platform/late-code";
import { Texts } from "~/providers/texts/texts";
import { SearchLanguageComponent } from "./search-language.component";

const searchLanguage = new LateCode(() => import("./search-language.component"));

/**
 * The search box above a list. What is typed becomes the whole filter of the list's query once the user asks for it, and
 * the list is read from its first page.
 */
@Component({
  selector: "zep-quick-filter",
  imports: [LateCodeComponent, SearchBoxComponent, SearchLanguageComponent],
  template: `
    <zep-search-box
      [label]="texts.get('LCOD_LBL_QUICK_FILTER')"
      [isLoading]="isLoading() ?? false"
      (searched)="applyFilter($event)"
    >
      @defer (when langSearch() && searchLanguage.isThere()) {
        <zep-search-language [language]="searched" (languageChange)="setLanguage($event)" />
      } @placeholder {
        @if (langSearch()) {
          <!-- The box has no room for a message, and works without it. -->
          <zep-late-code [style.display]="'none'" [code]="searchLanguage" />
        }
      }
    </zep-search-box>
  `,
  styles: `
    @use "theme/widths";

    // What stands beside it gets its room first, as long as this is long enough for a name.
    :host {
      display: flex;
      flex: 1 1 176px;
      min-width: 0;
      max-width: 320px;
    }

    @include widths.phone {
      :host {
        flex: 1;
        max-width: none;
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
  /** In which translated names are looked for, once the user has chosen one that isn't his own. */
  readonly language = model<string>();
  readonly isLoading = input<boolean>();
  /** The query has changed: the list is to be read. */
  readonly getEntities = output();
  /** The condition that the query has now. */
  readonly getText = output<string>();

  protected readonly texts = inject(Texts);
  protected readonly searchLanguage = searchLanguage;
  #globalSearchText = "";

  protected get searched(): string {
    return this.language() ?? this.texts.currentLanguage;
  }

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
    const filter = quickFilter<T>(text, fields, this.searched);
    this.queryBuilder().setFilter(filter);
    this.getText.emit(filter);
    // On its way to the first page the paginator asks for the rows itself.
    if (this.paginator().currentPage()) this.paginator().goToFirstPage();
    else this.getEntities.emit();
  }

  protected setLanguage(code: string): void {
    this.language.set(code);
    if (this.#globalSearchText) this.addQuickFilter(this.#globalSearchText);
  }
}
