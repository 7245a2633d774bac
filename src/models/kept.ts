/** Keeps what was read once for all who ask for it. A failure isn't kept, so whoever asks next tries again. */
export class Kept<T> {
  #reading?: Promise<T>;

  get(read: () => Promise<T>): Promise<T> {
    if (this.#reading) return this.#reading;
    const reading = read();
    this.#reading = reading;
    reading.catch(() => {
      if (this.#reading === reading) this.forget();
    });
    return reading;
  }

  forget(): void {
    this.#reading = undefined;
  }
}
