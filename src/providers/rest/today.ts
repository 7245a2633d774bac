import { inject, Service } from "@angular/core";

import { InformationService } from "~/providers/platform/information.service";
import { Texts } from "~/providers/texts/texts";
import { reasonOf } from "./reason";

const DELETED = 3;

/** Reads again what is about to be changed, as others may have changed or deleted it, and tells the user what is in the way. */
@Service()
export class Today {
  readonly #notices = inject(InformationService);
  readonly #texts = inject(Texts);

  /**
   * A record as it is stored by now: null when it was deleted since it was read, nothing when that can't be known. Either
   * is told, unless nobody waits for it any more.
   */
  async read<T extends object>(
    read: () => Promise<T | null | undefined>,
    shown?: T,
    isAwaited = () => true,
  ): Promise<T | null | undefined> {
    let today: T | null | undefined;
    try {
      today = await read();
    } catch (error) {
      const reason = `${this.#texts.own("recordFailed")}: ${reasonOf(error, this.#texts)}`;
      if (isAwaited()) this.#notices.showSnackBar("error", reason);
      return undefined;
    }
    if (today && (!isDeleted(today) || isDeleted(shown))) return today;
    if (isAwaited()) this.#notices.showSnackBar("error", this.#texts.own("deletedMeanwhile"));
    return null;
  }

  /** Says that what others have changed stops a save, and why, where that can be said in words. */
  tellStop(reason = this.#texts.own("saveAgain")): void {
    this.#notices.showSnackBar("error", this.#texts.own("othersChanged", { reason }));
  }

  /** The same where entries are gone with what they depended on: keys or names of their fields. */
  tellLost(names: readonly string[]): void {
    const fields = names.map((name) => this.#texts.get(name)).join(", ");
    this.tellStop(this.#texts.own("enterAnew", { fields }));
  }
}

function isDeleted(record: object | undefined): boolean {
  return (record as { StatusId?: number } | undefined)?.StatusId === DELETED;
}
