import { inject, Service } from "@angular/core";

import { dialogWidth } from "~/providers/platform/dialog-width";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import type { DebtData } from "./zep-add-debt-dialog.component";
import type { EndingDebt } from "./zep-end-debt-dialog.component";

/** The dialogs that give a product to an operator and take it back. Lists read anew after either, however it ended. */
@Service()
export class DebtDialogs {
  readonly #dialogs = inject(LazyDialogs);

  add(data: DebtData): Promise<unknown> {
    return this.#dialogs.open(async () => (await import("./zep-add-debt-dialog.component")).ZepAddDebtDialogComponent, {
      ...dialogWidth(),
      data,
    });
  }

  end(data: EndingDebt): Promise<unknown> {
    return this.#dialogs.open(async () => (await import("./zep-end-debt-dialog.component")).ZepEndDebtDialogComponent, {
      ...dialogWidth(),
      data,
    });
  }
}
