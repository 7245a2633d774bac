import { computed, signal } from "@angular/core";

/** Code that hasn't come by then counts as lost: whoever waits for it is told, and can try again. */
const PATIENCE = 30_000;
/** The first pause before the next try; each further one is twice as long, up to a minute. */
const PAUSE = 5000;

/** Fetches code that few users need, or none at first. Fails when it can't be had, or not in time. */
export function inTime<Code>(load: () => Promise<Code>): Promise<Code> {
  let timer: ReturnType<typeof setTimeout>;
  const late = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error("The code didn't come in time.")), PATIENCE);
  });
  return Promise.race([load(), late]).finally(() => clearTimeout(timer));
}

/**
 * The code of a `@defer` block, which would ask for it only once in the life of the application, whatever becomes of the
 * connection. Kept beside the class, as all its instances share it:
 *
 *     const calendar = new LateCode(() => import("~/components/fields/calendar/calendar.component"));
 *
 *     @defer (when calendar.isThere()) {
 *       <zep-calendar />
 *     } @placeholder {
 *       <zep-late-code [code]="calendar" />
 *     }
 *
 * It has to load all that only the block uses. The placeholder asks for it.
 */
export class LateCode<Code = unknown> {
  readonly #loaded = signal<Code | undefined>(undefined);
  readonly #isMissing = signal(false);
  #coming?: Promise<void>;
  readonly #retry = () => void this.fetch();
  #pause = PAUSE;
  #nextTry?: ReturnType<typeof setTimeout>;

  readonly loaded = this.#loaded.asReadonly();
  readonly isThere = computed(() => this.#loaded() !== undefined);
  /** It could not be had so far. The next try comes by itself. */
  readonly isMissing = this.#isMissing.asReadonly();

  constructor(private readonly load: () => Promise<Code>) {}

  /** Fetches it unless it is there or on its way, again and again if need be. Ends with the first try. */
  async fetch(): Promise<void> {
    if (!this.isThere()) await (this.#coming ??= this.#try().finally(() => (this.#coming = undefined)));
  }

  async #try(): Promise<void> {
    clearTimeout(this.#nextTry);
    removeEventListener("online", this.#retry);
    try {
      this.#loaded.set(await inTime(this.load));
    } catch {
      this.#isMissing.set(true);
      this.#nextTry = setTimeout(this.#retry, this.#pause);
      // The line may be back before.
      addEventListener("online", this.#retry);
      this.#pause = Math.min(2 * this.#pause, 60_000);
    }
  }

  /** Fetches it once the browser has nothing else to do. */
  prefetch(): void {
    // Not every browser tells when that is.
    if ("requestIdleCallback" in window) requestIdleCallback(() => void this.fetch());
    else setTimeout(() => void this.fetch(), 1000);
  }
}
