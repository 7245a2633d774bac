import { booleanAttribute, Component, inject, input, model, signal } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { FormWidget } from "~/components/fields/form-widget/form-widget";
import type { IconChoice } from "~/components/fields/zep-icon-select-dialog/zep-icon-select-dialog.component";
import { Brand } from "~/providers/platform/brand";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";

/** How a type of products or units is drawn. */
export interface TypeLook {
  iconId: number | null;
  color: string | null;
  /** Name of the icon's picture; without one the brand's symbol stands there. */
  picture: string | null;
}

/** The picture of a type, and the way to another one. */
@Component({
  selector: "zep-icon-field",
  imports: [MatButton, MatIcon],
  template: `
    <img [alt]="texts.get('LCOD_LBL_ICON')" [src]="brand.typePicture(value().picture)" />
    @if (!readonly()) {
      <div>
        <button matButton="outlined" type="button" (click)="openDialog()">
          <mat-icon svgIcon="edit" />
          {{ texts.get("LCOD_LBL_SELECT_ICON") }}
        </button>
        @if (value() === chosen() && isLate()) {
          <p class="later" role="status">{{ texts.own("iconAfterSaving") }}</p>
        }
        @for (error of errors(); track error) {
          <p role="alert"><mat-icon svgIcon="error" />{{ error.message }}</p>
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

    img {
      box-sizing: border-box;
      width: 64px;
      height: 64px;
      padding: 4px;
      border: 1px solid var(--mat-sys-outline-variant);
      border-radius: 4px;
    }

    p {
      display: flex;
      gap: 4px;
      margin: 4px 0 0;
      color: var(--mat-sys-error);
      font: var(--mat-sys-body-small);
    }

    .later {
      color: var(--mat-sys-on-surface-variant);
    }

    p mat-icon {
      flex: none;
      width: 16px;
      height: 16px;
    }
  `,
})
export class ZepIconFieldComponent extends FormWidget<TypeLook> {
  readonly value = model<TypeLook>({ iconId: null, color: null, picture: null });
  /** The picture stays as it is stored until the choice is stored, too. */
  readonly isLate = input(false, { transform: booleanAttribute });
  /** What the user has chosen. */
  protected readonly chosen = signal<TypeLook | undefined>(undefined);
  protected readonly brand = inject(Brand);
  readonly #dialogs = inject(LazyDialogs);

  async openDialog(): Promise<void> {
    const choice = await this.#dialogs.open<IconChoice>(
      async () =>
        (await import("~/components/fields/zep-icon-select-dialog/zep-icon-select-dialog.component"))
          .ZepIconSelectDialogComponent,
      { width: "500px" },
    );
    if (!choice) return;
    const { iconId, color, iconPath } = choice;
    this.chosen.set({ iconId, color, picture: this.isLate() ? this.value().picture : iconPath });
    this.value.set(this.chosen()!);
  }
}
