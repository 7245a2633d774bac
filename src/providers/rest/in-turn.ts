import { Service } from "@angular/core";

import { patiently } from "./written";

/**
 * Sends the writes of a record one after the other, so that none overtakes one that took too long: the next one begins when
 * that has ended, or has been waited for once more. So it is also when the page or dialog that sent the one before was left
 * meanwhile: a record is known by its address, a new one by its page.
 */
@Service()
export class InTurn {
  readonly #last = new Map<unknown, Promise<unknown>>();

  /** Nobody waits longer than `patiently`, and then gets nothing. */
  async send<T>(record: unknown, write: () => Promise<T>, isAsking?: () => boolean): Promise<T | undefined> {
    const former = this.#last.get(record);
    const sending = this.begin(record, write);
    if (former) await patiently(former);
    return patiently(sending, isAsking);
  }

  /** The same for whoever waits as long as it takes, or gives up by himself. */
  begin<T>(record: unknown, write: () => Promise<T>): Promise<T> {
    const former = this.#last.get(record);
    const sending = former ? patiently(former).then(write) : write();
    const ended = sending
      .catch(() => undefined)
      .then(() => {
        if (this.#last.get(record) === ended) this.#last.delete(record);
      });
    this.#last.set(record, ended);
    return sending;
  }
}
