import { Service } from "@angular/core";

import { patiently } from "./written";

/** Sends the writes of a record one after the other, also when the page that sent the one before was left meanwhile. */
@Service()
export class RecordWrites {
  readonly #last = new Map<unknown, Promise<unknown>>();

  /** The write begins when the one before has ended, or has been waited for once more. */
  send(record: unknown, write: () => Promise<void>): Promise<void> {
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
