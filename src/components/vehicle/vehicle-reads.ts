import { effect, untracked } from "@angular/core";

import type { Reading } from "~/providers/rest/reading";

/**
 * Reads what is known of a vehicle, and reads it anew with all news of that: until then the old stands. What belonged to
 * another vehicle must not stand below this one's name.
 */
export function readWithNews(
  readings: readonly Reading<unknown>[],
  vehicle: () => unknown,
  news: () => unknown,
  read: () => unknown,
): void {
  let shown: unknown;
  effect(() => {
    const id = vehicle();
    news();
    untracked(() => {
      if (id !== shown) for (const reading of readings) reading.set(undefined);
      shown = id;
      read();
    });
  });
}
