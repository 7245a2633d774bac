import { Component, inject, resource } from "@angular/core";

import { ZepTabDirective } from "~/components/frames/zep-tabs/zep-tab.directive";
import { ZepTabsComponent } from "~/components/frames/zep-tabs/zep-tabs.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { LanguageService } from "~/providers/entities/language.service";
import { Texts } from "~/providers/texts/texts";
import { translationKinds } from "./kinds";
import { TranslatedRecordsComponent } from "./translated-records.component";

/** The names of the catalogue's records in all languages, a tab for each kind. */
@Component({
  selector: "translation-list",
  imports: [FailureComponent, TranslatedRecordsComponent, WaitingDialComponent, ZepTabDirective, ZepTabsComponent],
  template: `
    @if (languages.hasValue()) {
      <zep-tabs #tabs>
        @for (kind of kinds; track kind) {
          <ng-template [zepTab]="kind.name">
            <!-- Another kind begins with its first page, whatever was looked for before. -->
            @if (tabs.selected() === $index) {
              <translated-records [kind]="kind" [languages]="languages.value()" />
            }
          </ng-template>
        }
      </zep-tabs>
    } @else if (languages.error(); as error) {
      <zep-failure [error]="error" (retry)="languages.reload()" />
    } @else {
      <zep-waiting-dial />
    }
  `,
  styles: `
    :host {
      display: grid;
      height: 100%;
    }

    // In the same place as a list's.
    zep-failure {
      height: 240px;
    }
  `,
})
export class TranslationListPage {
  protected readonly texts = inject(Texts);
  readonly #languages = inject(LanguageService);
  protected readonly kinds = translationKinds();
  protected readonly languages = resource({ loader: async () => (await this.#languages.getLanguages()).dataList });
}
