import { Service } from "@angular/core";

import { Configure } from "~/models/configure";
import { type SessionKey, sessionKeys } from "~/models/storage-keys";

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

  /** Writes all or nothing: what a full storage refuses must not leave half a session behind. */
  async together(write: () => Promise<void>): Promise<void> {
    const names = Object.values(sessionKeys).map((key) => prefix + key);
    const former = names.map((name) => ({ name, text: localStorage.getItem(name) }));
    try {
      await write();
    } catch (error) {
      const growth = (text: string | null, name: string) =>
        (localStorage.getItem(name) ?? "").length - (text ?? "").length;
      // What has grown makes room for what hasn't.
      for (const { name, text } of former.toSorted((a, b) => growth(b.text, b.name) - growth(a.text, a.name)))
        if (text === null) localStorage.removeItem(name);
        else localStorage.setItem(name, text);
      throw error;
    }
  }

  /** Whether the session that this window works with is still the stored one. */
  isInForce(): boolean {
    return (
      !!Configure.UserToken && localStorage.getItem(prefix + sessionKeys.token) === JSON.stringify(Configure.UserToken)
    );
  }

  /** Tells when another window changes an entry. */
  watch(entry: SessionKey, changed: () => void): void {
    // Without a key the whole storage was emptied.
    window.addEventListener("storage", ({ key }) => (key === null || key === prefix + entry) && changed());
  }
}
