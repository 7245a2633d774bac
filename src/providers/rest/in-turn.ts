import { patiently } from "./written";

/**
 * Sends the writes of a page one after the other, so that none overtakes one that took too long: the next one begins when
 * that has ended, or has been waited for once more. Nobody waits longer than `patiently`, and then gets nothing.
 */
export class InTurn {
  #last: Promise<unknown> = Promise.resolve();

  async send<T>(write: () => Promise<T>): Promise<T | undefined> {
    await patiently(this.#last);
    const sending = write();
    this.#last = sending.catch(() => undefined);
    return patiently(sending);
  }
}
