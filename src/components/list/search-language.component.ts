import { Component, inject, model, resource } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatMenu, MatMenuItem, MatMenuTrigger } from "@angular/material/menu";

import { TokenStorage } from "~/providers/session/token-storage.service";
import { Texts } from "~/providers/texts/texts";

/** Chooses the language in which translated names are looked for. */
@Component({
  selector: "zep-search-language",
  imports: [MatButton, MatMenu, MatMenuItem, MatMenuTrigger],
  template: `
    <button
      matButton
      type="button"
      [matMenuTriggerFor]="menu"
      [attr.aria-label]="texts.own('searchLanguage') + ': ' + language()"
    >
      <img alt="" width="20" [src]="flag(language())" />
      {{ language().toUpperCase() }}
    </button>
    <mat-menu #menu>
      @for (one of languages.value(); track one.Code) {
        <button mat-menu-item (click)="language.set(one.Code)">
          <img alt="" width="20" [src]="flag(one.Code)" />
          {{ one.Name }}
        </button>
      }
    </mat-menu>
  `,
  styles: `
    img {
      margin-right: 8px;
      vertical-align: middle;
    }

    /* The search needs the room, and the code says enough. */
    @media (width < 600px) {
      [matButton] {
        min-width: 48px;
        padding: 0;

        img {
          display: none;
        }
      }
    }
  `,
})
export class SearchLanguageComponent {
  readonly language = model.required<string>();
  protected readonly texts = inject(Texts);
  readonly #session = inject(TokenStorage);
  protected readonly languages = resource({ loader: () => this.#session.getLanguageList() });

  protected flag(code: string): string {
    return `assets/icons/flags/${code}.png`;
  }
}
