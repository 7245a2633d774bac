import { inject, Service } from "@angular/core";

import { InformationService } from "~/providers/platform/information.service";
import { Texts } from "~/providers/texts/texts";

/** Tells in a short notice that a search found nothing, whatever else the list shows then. */
@Service()
export class NothingFoundNotice {
  readonly #notices = inject(InformationService);
  readonly #texts = inject(Texts);

  showIfEmpty(rows: readonly unknown[]): void {
    if (!rows.length)
      this.#notices.showSnackBarWithDuration("warning", this.#texts.get("LCOD_LBL_NO_DATA_FOUND"), 3000);
  }
}
