/**
 * Lets only the newest of overlapping reads count. Each list or picker holds one of its own.
 *
 *     const rows = await this.latest.of(this.products.search(text));
 *
 * Whoever awaits an older read never goes on, neither with its result nor with its failure.
 */
export class Latest {
  #newest?: Promise<unknown>;

  of<T>(read: Promise<T>): Promise<T> {
    this.#newest = read;
    return new Promise((resolve, reject) => {
      read.then(
        (result) => this.#newest === read && resolve(result),
        (error: unknown) => this.#newest === read && reject(error),
      );
    });
  }

  /** Drops what is under way, for example when the list shows something else. */
  cancel(): void {
    this.#newest = undefined;
  }
}
