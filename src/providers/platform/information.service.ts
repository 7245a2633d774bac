import { inject, Service } from "@angular/core";
import { MatSnackBar, type MatSnackBarConfig } from "@angular/material/snack-bar";
import type { Subscription } from "rxjs";

export type NoticeKind = "success" | "error" | "info" | "warning";

export type NoticeConfig = Required<
  Pick<MatSnackBarConfig, "duration" | "horizontalPosition" | "verticalPosition" | "panelClass">
>;

/** Short notices at the bottom of the window, one at a time. Texts arrive translated. */
@Service()
export class InformationService {
  readonly #bar = inject(MatSnackBar);
  #config: NoticeConfig = { duration: 5000, horizontalPosition: "center", verticalPosition: "bottom", panelClass: [] };
  #action?: Subscription;
  #dismiss?: Subscription;

  showSnackBar(
    type: NoticeKind,
    message: string,
    actionLabel?: string,
    actionCallback?: () => void,
    dismissCallback?: () => void,
  ): void {
    this.updateSnackBarConfig({ panelClass: ["information-snackbar", type] });
    this.openSnackBar(message, actionLabel, actionCallback, dismissCallback);
  }

  /** Takes away the notice that shows: it no longer holds. */
  dismiss(): void {
    this.#bar.dismiss();
  }

  /** The duration stays in force for the notices that follow. */
  showSnackBarWithDuration(type: NoticeKind, message: string, duration: number): void {
    this.updateSnackBarConfig({ panelClass: ["information-snackbar", type], duration });
    this.openSnackBar(message);
  }

  /** Lays what is given over the configuration of all notices to come; 0 and empty texts change nothing. */
  updateSnackBarConfig(config: Partial<NoticeConfig>): void {
    const given = Object.entries(config).filter(([, value]) => value);
    this.#config = { ...this.#config, ...(Object.fromEntries(given) as Partial<NoticeConfig>) };
  }

  openSnackBar(message: string, actionLabel?: string, actionCallback?: () => void, dismissCallback?: () => void): void {
    // A callback belongs to the notice that brought it and gives way to the next one of its kind.
    if (actionCallback) this.#action?.unsubscribe();
    if (dismissCallback) this.#dismiss?.unsubscribe();
    const notice = this.#bar.open(message, actionLabel, { ...this.#config });
    if (actionCallback) this.#action = notice.onAction().subscribe(actionCallback);
    if (dismissCallback) this.#dismiss = notice.afterDismissed().subscribe(dismissCallback);
  }
}
