import { once } from "node:events";
import type { ServerResponse } from "node:http";
import { setTimeout as wait } from "node:timers/promises";

import { Refusal } from "./store.ts";

/** Makes calls go wrong on purpose, for tests: by code, or by a POST to /sandbox/next and its neighbours. */

export interface Surprise {
  /** The calls that are meant have this text in their address; without it all calls to the services are. */
  path?: string;
  method?: string;
  /** Answer with this status instead of doing what is asked. */
  status?: number;
  /** What stands in that answer. */
  body?: string;
  /** Milliseconds before anything happens. */
  delay?: number;
  /** Leave the caller waiting for ever. */
  never?: boolean;
  /** Do what is asked, but cut the line in the middle of the answer. */
  lost?: boolean;
  /** How many calls are meant; one when absent. */
  times?: number;
}

export class Switches {
  #surprises: Surprise[] = [];
  readonly #late = new Set<Promise<unknown>>();
  readonly #changedUsers = new Set<number>();

  /** Arranges something for the next call that fits. */
  next(surprise: Surprise): void {
    this.#surprises.push({ times: 1, ...surprise });
  }

  /** Ends when the calls that came and were to be answered late have been answered. */
  async lateAnswers(): Promise<void> {
    await Promise.all(this.#late);
  }

  /** From now on each call of this user gets 418: his account has changed. */
  changeAccount(userId: number): void {
    this.#changedUsers.add(userId);
  }

  reset(): void {
    this.#surprises = [];
    this.#changedUsers.clear();
  }

  /** Does to a call what is arranged for it. `toService`: it doesn't ask for one of the client's files. True: it is answered. */
  async surprise(method: string, url: string, toService: boolean, response: ServerResponse): Promise<boolean> {
    const found = this.#surprises.find(
      (surprise) =>
        (surprise.path === undefined ? toService : url.includes(surprise.path)) &&
        (surprise.method ?? method) === method,
    );
    if (!found) return false;
    if (--found.times! <= 0) this.#surprises.splice(this.#surprises.indexOf(found), 1);
    if (found.never) return true;
    if (found.delay) {
      const answered = once(response, "close").finally(() => this.#late.delete(answered));
      this.#late.add(answered);
      await wait(found.delay);
    }
    if (found.lost) Object.assign(response, { end: () => response.write("{", () => response.destroy()) });
    if (!found.status) return false;
    response.writeHead(found.status, { "Content-Type": "application/json" });
    response.end(found.body ?? JSON.stringify(`Status ${found.status}, as arranged`));
    return true;
  }

  checkAccount(userId: number): void {
    if (this.#changedUsers.has(userId)) throw new Refusal(418, "The account has changed");
  }

  /** The same by address: next takes a `Surprise`, account a `userId`, reset nothing. */
  control(action: string, body: unknown): void {
    if (action === "next") this.next(body as Surprise);
    else if (action === "account") this.changeAccount((body as { userId: number }).userId);
    else if (action === "reset") this.reset();
    else throw new Refusal(404, "There are /sandbox/next, /sandbox/account and /sandbox/reset");
  }
}
