import { inject, Service } from "@angular/core";

import { HttpError } from "~/models/http-error";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";

/** What went wrong, or may have. */
export interface Warning {
  /** Keys of texts. */
  title?: string;
  message?: string;
  /** Without one a warning sign stands above. */
  icon?: string;
  /** Key of a button that closes it. */
  button?: string;
  /** What it is about, one by one: its details, each with the key of its name. */
  entries?: readonly (readonly (readonly [label: string, text: string | number | null | undefined])[])[];
}

/** Tells the user, in a dialog with a warning sign, what a notice has no room for or would take away too soon. */
@Service()
export class Warnings {
  readonly #dialogs = inject(LazyDialogs);

  /** Waits for a write that the back end refuses with this status when a notice couldn't tell why. */
  async explained<T>(write: Promise<T>, status: number, message: string): Promise<T> {
    try {
      return await write;
    } catch (error) {
      if (error instanceof HttpError && error.status === status) void this.tell({ message });
      throw error;
    }
  }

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
