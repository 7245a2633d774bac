import { Service } from "@angular/core";

import type { SessionKey } from "~/models/storage-keys";

const prefix = "session.";

/**
 * The persistent store behind the session: JSON values under keys of their own. Reads and writes run in the order in
 * which they are asked for. A store that the browser refuses or that holds something unreadable counts as empty.
 */
@Service()
export class SessionStore {
  async get<T>(key: SessionKey): Promise<T | undefined> {
    try {
      const text = localStorage.getItem(prefix + key);
      return text === null ? undefined : (JSON.parse(text) as T);
    } catch {
      return undefined;
    }
  }

  async set(key: SessionKey, value: unknown): Promise<void> {
    if (value === undefined) localStorage.removeItem(prefix + key);
    else localStorage.setItem(prefix + key, JSON.stringify(value));
  }

  async remove(key: SessionKey): Promise<void> {
    localStorage.removeItem(prefix + key);
  }
}
