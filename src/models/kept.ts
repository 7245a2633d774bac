/**
 * Keeps what was read once for all who ask for it, and where it belongs to something, until another `owner` is asked for. A
 * failure isn't kept, so whoever asks next tries again.
 */
export class Kept<T> {
  #owner?: number;
  #reading?: Promise<T>;

  get(read: () => Promise<T>, owner?: number): Promise<T> {
    if (this.#reading && this.#owner === owner) return this.#reading;
    const reading = read();
    [this.#owner, this.#reading] = [owner, reading];
    reading.catch(() => {
      if (this.#reading === reading) this.forget();
    });
    return reading;
  }

  forget(): void {
    this.#reading = undefined;
  }
}
