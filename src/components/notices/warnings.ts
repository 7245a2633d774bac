import { inject, Service } from "@angular/core";

import { LazyDialogs } from "~/providers/platform/lazy-dialogs";

/** What went wrong, or may have. */
export interface Warning {
  /** Keys of texts. */
  title?: string;
  message?: string;
  /** What it is about, one by one: its details, each with the key of its name. */
  entries?: readonly (readonly (readonly [label: string, text: string | number | null | undefined])[])[];
}

/** Tells the user, in a dialog with a warning sign, what a notice has no room for or would take away too soon. */
@Service()
export class Warnings {
  readonly #dialogs = inject(LazyDialogs);

  tell(warning: Warning): Promise<void> {
    return this.#dialogs.open(async () => (await import("./warning-dialog.component")).WarningDialogComponent, {
      role: "alertdialog",
      width: warning.entries ? "600px" : "400px",
      minWidth: 0,
      ariaLabelledBy: "warning",
      data: warning,
    });
  }
}
