/*
 * Shows a tab for each kind of translated record and builds the list of the selected tab only. The
 * languages are held by the page and handed to each tab together with the function that reads
 * them, so that all tabs share one result.
 */
import { Component, inject, signal } from "@angular/core";

import { ZepTabDirective } from "~/components/frames/zep-tabs/zep-tab.directive";
import { ZepTabsComponent } from "~/components/frames/zep-tabs/zep-tabs.component";
import { Kept } from "~/models/kept";
import type { Language } from "~/models/system/records";
import { LanguageService } from "~/providers/entities/language.service";
import { translationKinds } from "./kinds";
import { TranslatedRecordsComponent } from "./translated-records.component";

/** The names of the catalogue's records in all languages, a tab for each kind. */
@Component({
  selector: "translation-list",
  imports: [TranslatedRecordsComponent, ZepTabDirective, ZepTabsComponent],
  template: `
    <zep-tabs #tabs>
      @for (kind of kinds; track kind) {
        <ng-template [zepTab]="kind.name">
          <!-- Another kind begins with its first page, whatever was looked for before. -->
          @if (tabs.selected() === $index) {
            <translated-records [kind]="kind" [languages]="languages()" [readLanguages]="readLanguages" />
          }
        </ng-template>
      }
    </zep-tabs>
  `,
})
export class TranslationListPage {
  readonly #service = inject(LanguageService);
  readonly #kept = new Kept<readonly Language[]>();
  protected readonly kinds = translationKinds();
  /**
   * Empty until readLanguages was called and has its answer, so a tab has to cope with no
   * languages at first.
   */
  protected readonly languages = signal<readonly Language[]>([]);
  /** Beside the first rows, once for all tabs. */
  protected readonly readLanguages = () =>
    this.#kept.get(async () => {
      const { dataList } = await this.#service.getLanguages();
      // The signal feeds the input of the tab, while the returned list goes to whoever awaits
      // readLanguages.
      this.languages.set(dataList);
      return dataList;
    });
}
