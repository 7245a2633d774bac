import { Component, inject, type WritableSignal } from "@angular/core";
import { FormField } from "@angular/forms/signals";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";
import { MatFormField, MatLabel, MatSuffix } from "@angular/material/form-field";
import { MatIcon } from "@angular/material/icon";
import { MatInput } from "@angular/material/input";
import { Router } from "@angular/router";

import { pageOf } from "~/app/layout/layout-settings.service";
import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { isOutOfRoom } from "~/models/can-store";
import { ownPath } from "~/models/return-address";
import type { Unit, User } from "~/models/system/records";
import { InformationService } from "~/providers/platform/information.service";
import { Restart } from "~/providers/platform/restart";
import { reasonOf } from "~/providers/rest/reason";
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
  imports: [FormField, MatFormField, MatIcon, MatInput, MatLabel, MatSuffix, ZepFormDialogComponent],
  template: `
    <zep-form-dialog startsAtAction title="LCOD_LBL_CHANGE_UNIT" action="LCOD_LBL_OK" [form]="form">
      <span>{{ data.unit.ShortName }}</span>
      <!-- Tells a password manager whose password is asked for. -->
      <input hidden type="email" autocomplete="username" [value]="data.user.Email" />
      <mat-form-field>
        <mat-label>{{ texts.get("LCOD_LBL_PASSWORD") }}</mat-label>
        <input matInput type="password" autocomplete="current-password" [formField]="form.password" />
        <mat-icon matSuffix svgIcon="vpn_key" />
      </mat-form-field>
    </zep-form-dialog>
  `,
  styles: `
    zep-form-dialog {
      display: block;
      width: 368px;
      max-width: 100%;
    }
  `,
})
export class UnitChange {
  protected readonly texts = inject(Texts);
  protected readonly data = inject<UnitChangeData>(MAT_DIALOG_DATA);
  readonly #tokens = inject(TokenService);
  readonly #notices = inject(InformationService);
  readonly #restart = inject(Restart);
  readonly #router = inject(Router);

  /** The sign-in goes on when the dialog has closed. */
  protected readonly form = dialogForm({ draft: { password: "" }, send: () => void this.doLogin() });

  /** Until the new session is there the old one stays in force. */
  async doLogin(): Promise<void> {
    const { password } = this.form().value();
    if (!password) return;
    this.data.loading.set(true);
    this.#restart.isComing.set(true);
    try {
      await this.#tokens.getToken({ email: this.data.user.Email, password, unitId: this.data.unit.Id });
      this.#startAnew();
    } catch (error) {
      this.#restart.isComing.set(false);
      const reason = isOutOfRoom(error)
        ? reasonOf(error, this.texts)
        : this.texts.get("LCOD_LBL_CHECK_YOUR_INFORMATION");
      this.#notices.showSnackBar("error", reason, this.texts.get("LCOD_LBL_ERROR_LOGIN"));
    } finally {
      this.data.loading.set(false);
    }
  }

  /** The user stays on the page, unless it belongs to the unit that was left: it shows one record, or tells of no access. */
  #startAnew(): void {
    const { params } = pageOf(this.#router.routerState.snapshot.root);
    if (Object.keys(params).length || !ownPath(this.#router.url)) this.#restart.at("/home", { replaceUrl: true });
    else this.#restart.here();
  }
}
