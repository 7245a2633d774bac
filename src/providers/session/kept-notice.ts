import { inject, Service } from "@angular/core";

import { tabKeys } from "~/models/storage-keys";
import { InformationService } from "~/providers/platform/information.service";
import { ownTexts, type OwnText } from "~/providers/texts/own-texts";
import { Texts } from "~/providers/texts/texts";

/** A warning that must outlive a restart of the application: it is shown once the texts are there again. */
@Service()
export class KeptNotice {
  readonly #notices = inject(InformationService);
  readonly #texts = inject(Texts);

  /** Takes the key of a text of the back end or of the client's own. */
  keep(key: string): void {
    sessionStorage.setItem(tabKeys.notice, key);
  }

  show(): void {
    const key = sessionStorage.getItem(tabKeys.notice);
    if (!key) return;
    sessionStorage.removeItem(tabKeys.notice);
    this.#notices.showSnackBar("warning", isOwn(key) ? this.#texts.own(key) : this.#texts.get(key));
  }
}

const isOwn = (key: string): key is OwnText => Object.hasOwn(ownTexts, key);
