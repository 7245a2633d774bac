import { inject, Service } from "@angular/core";

import { SessionStore } from "~/providers/session/session-store";

interface Entry {
  value: unknown;
  expiry: number;
  companyId: unknown;
}

/** Keeps a costly value on the device for a short while, for one company only. */
@Service()
export class CacheService {
  readonly #session = inject(SessionStore);

  calculateCacheDuration(minutes: number): number {
    return minutes * 60 * 1000;
  }

  /** Nothing is kept for a session that has ended. A storage that is full or refused means no cache, not a failure. */
  setCache(key: string, data: unknown, cacheDuration: number, companyId: unknown = null): void {
    if (!this.#session.isInForce()) return;
    const entry: Entry = { value: data, expiry: Date.now() + this.calculateCacheDuration(cacheDuration), companyId };
    try {
      localStorage.setItem(key, JSON.stringify(entry));
    } catch {
      // What stood there before is older still.
      localStorage.removeItem(key);
    }
  }

  /** The value, or null where none may be used; whatever may not be used is removed. */
  getCache<T>(key: string, companyId: unknown = null): T | null {
    const text = localStorage.getItem(key);
    if (!text) return null;
    const entry = readEntry(text);
    if (entry && Date.now() <= entry.expiry && entry.companyId === companyId) return entry.value as T;
    localStorage.removeItem(key);
    return null;
  }
}

function readEntry(text: string): Entry | undefined {
  try {
    const entry = JSON.parse(text) as Partial<Entry> | null;
    return typeof entry?.expiry === "number" ? (entry as Entry) : undefined;
  } catch {
    return undefined;
  }
}
