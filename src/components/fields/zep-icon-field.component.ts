/*
 * Shows the picture of a type and, unless the field is read-only, a button that opens the icon
 * dialog. What the dialog closes with replaces the whole value at once: icon, colour and picture.
 * If `stored` is given, the frame goes on showing that picture, and a note appears while the
 * chosen one differs from it. The dialog's code is loaded apart from the field, through
 * `LazyDialogs`.
 */
import { Component, effect, inject, input, model } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { FormWidget } from "~/components/fields/form-widget/form-widget";
import type { IconChoice } from "~/components/fields/zep-icon-select-dialog/zep-icon-select-dialog.component";
import { NoteComponent } from "~/components/notices/note.component";
import { Brand } from "~/providers/platform/brand";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";

/** How a type of products or units is drawn. */
export interface TypeLook {
  /**
   * Null in the field's initial value, as is the colour.
   */
  iconId: number | null;
  color: string | null;
  /** Name of the icon's picture; without one the brand's symbol stands there, and nothing as long as it isn't known. */
  picture: string | null | undefined;
}

/**
 * The import runs when this function is called, so the dialog's module isn't loaded along with the
 * field. The type `IconChoice` is imported as a type alone, which leaves nothing to load.
 * `prepare` and `open` are given this same function.
 */
const iconDialog = async () =>
  (await import("~/components/fields/zep-icon-select-dialog/zep-icon-select-dialog.component"))
    .ZepIconSelectDialogComponent;

/** The picture of a type, and the way to another one. */
@Component({
  selector: "zep-icon-field",
  imports: [MatButton, MatIcon, NoteComponent],
  template: `
    @let picture = stored() === undefined ? value().picture : stored();
    <div class="picture">
      @if (picture !== undefined) {
        <img [alt]="texts.get('LCOD_LBL_ICON')" [src]="brand.typePicture(picture)" />
      }
    </div>
    @if (!readonly()) {
      <div>
        <button matButton="outlined" type="button" (click)="openDialog()">
          <mat-icon svgIcon="edit" />
          {{ texts.get("LCOD_LBL_SELECT_ICON") }}
        </button>
        @if (stored() !== undefined && stored() !== value().picture) {
          <zep-note icon="info" role="status">{{ texts.own("iconAfterSaving") }}</zep-note>
        }
        @for (error of errors(); track error) {
          <zep-note class="error" icon="error" role="alert">{{ error.message }}</zep-note>
        }
      </div>
    }
  `,
  styles: `
    :host {
      grid-column: 1 / -1;
      display: flex;
      align-items: center;
      gap: 16px;
    }

    .picture {
      box-sizing: border-box;
      width: 64px;
      height: 64px;
      padding: 11px;
      border: 1px solid var(--mat-sys-outline-variant);
      border-radius: 4px;
    }

    img {
      display: block;
      width: 100%;
      height: 100%;
    }

    zep-note {
      color: var(--mat-sys-on-surface-variant);
    }

    .error {
      color: var(--mat-sys-error);
    }
  `,
})
export class ZepIconFieldComponent extends FormWidget<TypeLook> {
  /**
   * The picture begins as null and not as undefined: null shows the brand's symbol, while
   * undefined leaves the frame empty.
   */
  readonly value = model<TypeLook>({ iconId: null, color: null, picture: null });
  /** The picture that stands there, whatever is chosen, until that is stored. */
  readonly stored = input<string | null>();
  protected readonly brand = inject(Brand);
  readonly #dialogs = inject(LazyDialogs);

  constructor() {
    super();
    // Runs again when `readonly` changes, so a field that becomes editable later prepares the
    // dialog then. While it is read-only, nothing is prepared.
    effect(() => this.readonly() || this.#dialogs.prepare(iconDialog));
  }

  async openDialog(): Promise<void> {
    const choice = await this.#dialogs.open<IconChoice>(iconDialog, { width: "500px" });
    // A cancelled dialog gives undefined and the value stays as it is. Choosing icon 3 with the
    // path "depot" in "#ff8800" sets `{ iconId: 3, color: "#ff8800", picture: "depot" }`. An icon
    // without a picture sets null, which shows the brand's symbol.
    if (choice) this.value.set({ iconId: choice.iconId, color: choice.color, picture: choice.iconPath });
  }
}
