/*
 * Takes the key of a hint from the route data of the current page and keeps its button disabled
 * where that data holds none. A click loads the dialog's code on demand and opens it with the text
 * that belongs to the key.
 */
import { Component, computed, inject } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { Router } from "@angular/router";

import { pageOf } from "~/app/layout/layout-settings.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import type { GuardedData } from "~/providers/session/auth-guard";
import { Texts } from "~/providers/texts/texts";

/** Opens the hint of the page that shows. */
@Component({
  selector: "hint-button",
  imports: [MatIcon, MatIconButton],
  template: `
    <button
      matIconButton
      type="button"
      aria-haspopup="dialog"
      [attr.aria-label]="texts.get('LCOD_LBL_HINT')"
      [disabled]="!key()"
      (click)="getHint()"
    >
      <mat-icon svgIcon="help" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
    }
  `,
})
export class HintButtonComponent {
  protected readonly texts = inject(Texts);
  readonly #router = inject(Router);
  readonly #dialogs = inject(LazyDialogs);

  protected readonly key = computed(() => {
    // The router's snapshot is no signal. This read, whose value goes unused, is what has the key
    // computed again after each navigation; without it the first page's key would stay.
    this.#router.lastSuccessfulNavigation();
    return (pageOf(this.#router.routerState.snapshot.root).data as GuardedData).hint;
  });

  protected getHint(): void {
    // A disabled button sends no click, so `key()` holds a value here.
    void this.#dialogs.open(
      async () => (await import("~/components/notices/zep-hint-dialog.component")).ZepHintDialogComponent,
      {
        data: { hint: this.texts.get(this.key()!) },
        autoFocus: "dialog",
        // A third of a narrow window would leave a column of single words.
        maxWidth: "max((100vw - 32px) * var(--zep-phone), 30vw, 320px)",
      },
    );
  }
}
