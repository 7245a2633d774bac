import { Component, inject, resource } from "@angular/core";
import { required } from "@angular/forms/signals";
import { MatFormField, MatLabel } from "@angular/material/form-field";
import { MatIcon } from "@angular/material/icon";
import { MatOption, MatSelect } from "@angular/material/select";

import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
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
  imports: [FailureComponent, MatFormField, MatIcon, MatLabel, MatOption, MatSelect, ZepFormDialogComponent],
  templateUrl: "./zep-icon-select-dialog.component.html",
  styleUrl: "./zep-icon-select-dialog.component.scss",
})
export class ZepIconSelectDialogComponent {
  protected readonly texts = inject(Texts);
  protected readonly brand = inject(Brand);
  readonly #service = inject(IconService);

  /** Those of parameters are drawn in another way. */
  protected readonly icons = resource({
    loader: async () => {
      const icons = await this.#service.getIcons();
      return icons
        .filter(({ IsParameterIcon }) => IsParameterIcon === false)
        .sort((one, other) => one.Name.localeCompare(other.Name));
    },
  });
  protected readonly form = dialogForm({
    draft: { icon: null as Icon | null, color: "#000000" },
    rules: (path) => required(path.icon),
    send: ({ icon, color }): IconChoice => ({ color, iconId: icon!.Id, iconPath: icon!.ImagePath }),
  });
}
