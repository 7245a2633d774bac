import { inject, Service } from "@angular/core";

import { tabKeys } from "~/models/storage-keys";
import { InformationService } from "~/providers/platform/information.service";
import { Texts } from "~/providers/texts/texts";

/** A warning that must outlive a restart of the application: it is shown once the texts are there again. */
@Service()
export class KeptNotice {
  readonly #notices = inject(InformationService);
  readonly #texts = inject(Texts);

  keep(key: string): void {
    sessionStorage.setItem(tabKeys.notice, key);
  }

  show(): void {
    const key = sessionStorage.getItem(tabKeys.notice);
    if (!key) return;
    sessionStorage.removeItem(tabKeys.notice);
    this.#notices.showSnackBar("warning", this.#texts.get(key));
  }
}
