import { Component, inject, resource, signal } from "@angular/core";
import { MatButton } from "@angular/material/button";
import {
  MatDialogActions,
  MatDialogClose,
  MatDialogContent,
  MatDialogRef,
  MatDialogTitle,
} from "@angular/material/dialog";
import { MatFormField, MatLabel } from "@angular/material/form-field";
import { MatIcon } from "@angular/material/icon";
import { MatOption, MatSelect } from "@angular/material/select";

import { FailureComponent } from "~/components/notices/failure.component";
import type { Icon } from "~/models/system/records";
import { IconService } from "~/providers/entities/icon.service";
import { Brand } from "~/providers/platform/brand";
import { Texts } from "~/providers/texts/texts";

/** What the dialog closes with when the user saves. */
export interface IconChoice {
  /** As CSS writes it. */
  color: string;
  iconId: number;
  /** Name of the icon's picture, if it has one of its own. */
  iconPath: string | null;
}

/** Lets the user choose an icon and its colour for a type of products or units. It gives nothing when cancelled. */
@Component({
  selector: "zep-icon-select-dialog",
  imports: [
    FailureComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    MatDialogTitle,
    MatFormField,
    MatIcon,
    MatLabel,
    MatOption,
    MatSelect,
  ],
  templateUrl: "./zep-icon-select-dialog.component.html",
  styleUrl: "./zep-icon-select-dialog.component.scss",
})
export class ZepIconSelectDialogComponent {
  protected readonly texts = inject(Texts);
  protected readonly brand = inject(Brand);
  readonly #service = inject(IconService);
  readonly #dialog = inject<MatDialogRef<unknown, IconChoice>>(MatDialogRef);

  /** Those of parameters are drawn in another way. */
  protected readonly icons = resource({
    loader: async () => {
      const icons = await this.#service.getIcons();
      return icons
        .filter(({ IsParameterIcon }) => IsParameterIcon === false)
        .sort((one, other) => one.Name.localeCompare(other.Name));
    },
  });
  protected readonly selected = signal<Icon | undefined>(undefined);
  protected readonly color = signal("#000000");

  protected save({ Id, ImagePath }: Icon): void {
    this.#dialog.close({ color: this.color(), iconId: Id, iconPath: ImagePath });
  }
}
