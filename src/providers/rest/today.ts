import { inject, Service } from "@angular/core";

import { HttpError } from "~/models/http-error";
import { InformationService } from "~/providers/platform/information.service";
import { Texts } from "~/providers/texts/texts";
import { reasonOf } from "./reason";

const DELETED = 3;

/** What somebody goes by who does something to a record. */
export interface Standing<T> {
  fields: readonly (keyof T)[];
  /** How the record stands: words, or the key of a text. */
  tell: (record: T) => string;
}

/** Why something isn't sent that was meant for a record as it stood before. */
export class Overtaken extends HttpError {
  constructor(readonly reason: string) {
    super(409, reason, "");
  }
}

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
      today = await found(read);
    } catch (error) {
      const reason = `${this.#texts.own("recordFailed")}: ${reasonOf(error, this.#texts)}`;
      if (isAwaited()) this.#notices.showSnackBar("error", reason);
      return undefined;
    }
    if (today && (!isDeleted(today) || isDeleted(shown))) return today;
    if (isAwaited()) this.#notices.showSnackBar("error", this.#texts.own("deletedMeanwhile"));
    return null;
  }

  /** Fails when a record no longer stands as it was shown, and says how it does. */
  async expect<T extends object>(
    read: () => Promise<T | null | undefined>,
    shown: Partial<T>,
    { fields, tell }: Standing<T>,
  ): Promise<void> {
    const today = await found(read);
    if (!today || isDeleted(today)) throw new Overtaken(this.#texts.own("deletedMeanwhile"));
    if (fields.every((field) => today[field] === shown[field])) return;
    throw new Overtaken(this.#texts.own("changedMeanwhile", { reason: this.standsNow(tell(today)) }));
  }

  /** How a record stands, by words or the key of a text. */
  standsNow(state: string): string {
    return this.#texts.own("standsNow", { state: this.#texts.get(state) });
  }

  /** Says that what has changed meanwhile stops a save, and why. */
  tellStop(reason: string): void {
    this.#notices.showSnackBar("error", this.#texts.own("changedMeanwhile", { reason }));
  }

  /** The same where entries are gone with what they depended on: keys or names of their fields. */
  tellLost(names: readonly string[]): void {
    const fields = names.map((name) => this.#texts.get(name)).join(", ");
    this.tellStop(this.#texts.own("enterAnew", { fields }));
  }
}

/** For a record that is gone some reads give nothing, and others are refused. */
async function found<T>(read: () => Promise<T>): Promise<T | undefined> {
  try {
    return await read();
  } catch (error) {
    if (error instanceof HttpError && error.status === 404) return undefined;
    throw error;
  }
}

function isDeleted(record: object | undefined): boolean {
  return (record as { StatusId?: number } | undefined)?.StatusId === DELETED;
}
