/*
 * Shows the code of the searched language on a button and lets the user pick another from a menu.
 * A pick writes the model: the button follows at once and the parent hears of it through
 * languageChange. The quick filter then runs an applied text again in the new language.
 */
import { Component, inject, model, resource } from "@angular/core";
import { MatIcon } from "@angular/material/icon";
import { MatMenu, MatMenuItem, MatMenuTrigger } from "@angular/material/menu";

import { TokenStorage } from "~/providers/session/token-storage.service";
import { Texts } from "~/providers/texts/texts";

/** Chooses the language in which translated names are looked for. */
@Component({
  selector: "zep-search-language",
  imports: [MatIcon, MatMenu, MatMenuItem, MatMenuTrigger],
  template: `
    <button
      type="button"
      [matMenuTriggerFor]="menu"
      [attr.aria-label]="texts.own('searchLanguage') + ': ' + language()"
    >
      {{ language().toUpperCase() }}
      <mat-icon svgIcon="arrow_drop_down" />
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
    :host {
      display: contents;
    }

    button[type] {
      display: flex;
      align-items: center;
      padding: 0 2px 0 10px;
      border: 0;
      border-right: 1px solid var(--mat-sys-outline-variant);
      background: none;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-label-large);
      cursor: pointer;

      &:hover {
        color: var(--mat-sys-on-surface);
      }

      &:focus-visible {
        outline-offset: -2px;
      }
    }

    img {
      margin-right: 8px;
      vertical-align: middle;
    }
  `,
})
export class SearchLanguageComponent {
  readonly language = model.required<string>();
  protected readonly texts = inject(Texts);
  readonly #session = inject(TokenStorage);
  /**
   * The resource has no params, so its loader runs once for an instance. Until it is done value()
   * is undefined, and the menu has no entries.
   */
  protected readonly languages = resource({ loader: () => this.#session.getLanguageList() });

  /**
   * The code goes into the name unchanged, though the button shows it in capitals: "en" gives
   * assets/icons/flags/en.png.
   */
  protected flag(code: string): string {
    return `assets/icons/flags/${code}.png`;
  }
}
