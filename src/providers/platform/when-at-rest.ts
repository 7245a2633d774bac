import { ApplicationRef, DestroyRef, inject } from "@angular/core";

/** The pictures of a page come after its last reply. */
const PAUSE = 2000;

/**
 * Fetches what the user is likely to need next, once nothing on the page waits for the line or the processor any more. To
 * be called where a component injects, with whose end it is dropped.
 */
export function whenAtRest(fetch: () => void): void {
  const life = inject(DestroyRef);
  const start = () => {
    if (life.destroyed) return;
    // Not every browser tells when it has nothing else to do.
    if ("requestIdleCallback" in window) requestIdleCallback(fetch);
    else fetch();
  };
  void inject(ApplicationRef)
    .whenStable()
    .then(() => setTimeout(start, PAUSE));
}
