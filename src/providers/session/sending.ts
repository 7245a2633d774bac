/**
 * How far the sending of a form has got. Until the write itself goes out, others' changes may still stop it; from then on it
 * goes on without its page.
 */
export class Sending {
  #goesOut?: Promise<boolean>;

  /**
   * Runs what sends the form, as long as the user waits for that: then he may be typing something else. It says when the
   * write goes out.
   */
  async run<Result>(send: (goesOut: () => void) => Promise<Result>): Promise<Result> {
    const { promise, resolve } = Promise.withResolvers<boolean>();
    this.#goesOut = promise;
    try {
      return await send(() => resolve(true));
    } finally {
      resolve(false);
      if (this.#goesOut === promise) this.#goesOut = undefined;
    }
  }

  /** The same for a write that goes out at once. */
  atOnce<Result>(send: () => Promise<Result>): Promise<Result> {
    return this.run((goesOut) => {
      goesOut();
      return send();
    });
  }

  /** Whether a write has gone out, as soon as that is known; false where nothing is being sent. */
  hasGoneOut(): Promise<boolean> {
    return this.#goesOut ?? Promise.resolve(false);
  }
}
