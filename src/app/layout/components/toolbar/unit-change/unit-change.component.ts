import { Component, inject, signal, type WritableSignal } from "@angular/core";
import { form, FormField, FormRoot } from "@angular/forms/signals";
import { MatButton } from "@angular/material/button";
import {
  MAT_DIALOG_DATA,
  MatDialogActions,
  MatDialogClose,
  MatDialogContent,
  MatDialogRef,
  MatDialogTitle,
} from "@angular/material/dialog";
import { MatFormField, MatLabel, MatSuffix } from "@angular/material/form-field";
import { MatIcon } from "@angular/material/icon";
import { MatInput } from "@angular/material/input";
import { Router } from "@angular/router";

import { pageOf } from "~/app/layout/layout-settings.service";
import type { Unit, User } from "~/models/system/records";
import { InformationService } from "~/providers/platform/information.service";
import { Restart } from "~/providers/platform/restart";
import { TokenService } from "~/providers/session/token.service";
import { Texts } from "~/providers/texts/texts";

/** Who goes to which unit. */
export interface UnitChangeData {
  user: Pick<User, "Email">;
  unit: Pick<Unit, "Id" | "ShortName">;
  /** Set while the sign-in is under way, which goes on when the dialog has closed. */
  loading: WritableSignal<boolean>;
}

/** Moves the user to another of their units. As the unit is part of the session, that takes another sign-in. */
@Component({
  selector: "unit-change",
  imports: [
    FormField,
    FormRoot,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    MatDialogTitle,
    MatFormField,
    MatIcon,
    MatInput,
    MatLabel,
    MatSuffix,
  ],
  template: `
    <form [formRoot]="form">
      <h2 matDialogTitle>{{ texts.get("LCOD_LBL_CHANGE_UNIT") }}</h2>
      <mat-dialog-content>
        <p>{{ data.unit.ShortName }}</p>
        <!-- Tells a password manager whose password is asked for. -->
        <input hidden type="email" autocomplete="username" [value]="data.user.Email" />
        <mat-form-field>
          <mat-label>{{ texts.get("LCOD_LBL_PASSWORD") }}</mat-label>
          <input matInput type="password" autocomplete="current-password" [formField]="form.password" />
          <mat-icon matSuffix svgIcon="vpn_key" />
        </mat-form-field>
      </mat-dialog-content>
      <mat-dialog-actions align="end">
        <button matButton="filled" cdkFocusInitial>{{ texts.get("LCOD_LBL_OK") }}</button>
        <button matButton="outlined" matDialogClose type="button">{{ texts.get("LCOD_LBL_CANCEL") }}</button>
      </mat-dialog-actions>
    </form>
  `,
  styles: `
    form {
      width: 368px;
      max-width: 100%;
    }

    p {
      margin: 0 0 16px;
    }

    mat-form-field {
      width: 100%;
    }
  `,
})
export class UnitChange {
  protected readonly texts = inject(Texts);
  protected readonly data = inject<UnitChangeData>(MAT_DIALOG_DATA);
  readonly #dialog = inject(MatDialogRef);
  readonly #tokens = inject(TokenService);
  readonly #notices = inject(InformationService);
  readonly #restart = inject(Restart);
  readonly #router = inject(Router);

  protected readonly form = form(signal({ password: "" }), {
    submission: {
      action: async () => {
        this.#dialog.close();
        void this.doLogin();
      },
    },
  });

  /** Until the new session is there the old one stays in force. */
  async doLogin(): Promise<void> {
    const { password } = this.form().value();
    if (!password) return;
    this.data.loading.set(true);
    try {
      await this.#tokens.getToken({ email: this.data.user.Email, password, unitId: this.data.unit.Id });
      this.#startAnew();
    } catch {
      const [reason, failure] = ["LCOD_LBL_CHECK_YOUR_INFORMATION", "LCOD_LBL_ERROR_LOGIN"];
      this.#notices.showSnackBar("error", this.texts.get(reason), this.texts.get(failure));
    } finally {
      this.data.loading.set(false);
    }
  }

  /** The user stays on the page, unless it shows one record: that belongs to the unit which was left. */
  #startAnew(): void {
    const { params } = pageOf(this.#router.routerState.snapshot.root);
    if (Object.keys(params).length) this.#restart.at("/home", { replaceUrl: true });
    else this.#restart.here();
  }
}
