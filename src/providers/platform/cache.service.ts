import { inject, Service } from "@angular/core";

import { SessionStore } from "~/providers/session/session-store";

/** To write longer lists into the device's storage would stop the page, and they might not fit. */
const LONGEST = 1000;

interface Entry {
  value: unknown;
  expiry: number;
  companyId: unknown;
}

/** Keeps a costly value for a short while, for one company only: on the device, and long lists as long as the page lives. */
@Service()
export class CacheService {
  readonly #session = inject(SessionStore);
  readonly #longLists = new Map<string, Entry>();

  calculateCacheDuration(minutes: number): number {
    return minutes * 60 * 1000;
  }

  /** Nothing is kept for a session that has ended. A storage that is full or refused means no cache, not a failure. */
  setCache(key: string, data: unknown, cacheDuration: number, companyId: unknown = null): void {
    if (!this.#session.isInForce()) return;
    const entry: Entry = { value: data, expiry: Date.now() + this.calculateCacheDuration(cacheDuration), companyId };
    this.remove(key);
    if (Array.isArray(data) && data.length > LONGEST) {
      this.#longLists.set(key, entry);
      return;
    }
    try {
      localStorage.setItem(key, JSON.stringify(entry));
    } catch {
      // It is read anew then.
    }
  }

  /** The value, or null where none may be used; whatever may not be used is removed. */
  getCache<T>(key: string, companyId: unknown = null): T | null {
    const entry = this.#read(key);
    if (entry && Date.now() <= entry.expiry && entry.companyId === companyId) return entry.value as T;
    this.remove(key);
    return null;
  }

  /** When a value ceases to hold. */
  endOf(key: string): number | undefined {
    return this.#read(key)?.expiry;
  }

  #read(key: string): Entry | undefined {
    return this.#longLists.get(key) ?? readEntry(localStorage.getItem(key));
  }

  /** What was kept no longer holds, as somebody has changed it. */
  remove(key: string): void {
    this.#longLists.delete(key);
    localStorage.removeItem(key);
  }
}

function readEntry(text: string | null): Entry | undefined {
  if (!text) return undefined;
  try {
    const entry = JSON.parse(text) as Partial<Entry> | null;
    return typeof entry?.expiry === "number" ? (entry as Entry) : undefined;
  } catch {
    return undefined;
  }
}
