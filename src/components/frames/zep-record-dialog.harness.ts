import { MatButtonHarness } from "@angular/material/button/testing";

import { ZepFormDialogHarness } from "~/components/fields/zep-form-dialog/zep-form-dialog.harness";

/** The dialog about a record that stands open. */
export class ZepRecordDialogHarness extends ZepFormDialogHarness {
  static override readonly hostSelector = "zep-record-dialog";

  readonly #pen = this.locatorForOptional(MatButtonHarness.with({ selector: "[aria-label=LCOD_LBL_EDIT]" }));

  /** Whether the record may be changed that is only looked at. */
  async canEdit(): Promise<boolean> {
    return !!(await this.#pen());
  }

  async edit(): Promise<void> {
    await (await this.#pen())!.click();
  }
}
