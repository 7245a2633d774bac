/** Keeps what was read last. A failed read is forgotten, so that whoever asks next tries again. */
export class LastRead<T> {
  #key?: number;
  #result?: Promise<T>;

  /** What was read for the key, or is now. */
  of(key: number, read: () => Promise<T>): Promise<T> {
    if (this.#result && this.#key === key) return this.#result;
    const result = read();
    [this.#key, this.#result] = [key, result];
    result.catch(() => this.#result === result && this.forget());
    return result;
  }

  forget(): void {
    this.#result = undefined;
  }
}
