import { DOCUMENT, inject, Service, signal } from "@angular/core";

import { Texts } from "./texts";

const MINUTE = 60_000;

/** From half an hour on a position is old, from four hours on the unit counts as lost. */
export const OLD = 30 * MINUTE;
export const LOST = 240 * MINUTE;

/** How long ago something was, in one short word. It goes on counting while a page is open. */
@Service()
export class Ages {
  readonly #texts = inject(Texts);
  readonly #now = signal(Date.now());

  /** The time, moving on once a minute, and when somebody comes back to the page: until then its clock may have stood. */
  readonly now = this.#now.asReadonly();

  constructor() {
    const moveOn = () => this.#now.set(Date.now());
    setInterval(moveOn, MINUTE);
    inject(DOCUMENT).addEventListener("visibilitychange", moveOn);
  }

  /** "2 min", "3 h", "11 d". What lies in the future is new. */
  text(time: Date | number): string {
    const minutes = Math.max(0, Math.floor((this.now() - Number(time)) / MINUTE));
    if (minutes < 60) return `${minutes} ${this.#texts.own("minutes")}`;
    if (minutes < 1440) return `${Math.floor(minutes / 60)} ${this.#texts.own("hours")}`;
    return `${Math.floor(minutes / 1440)} ${this.#texts.own("days")}`;
  }
}
