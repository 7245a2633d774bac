import { BreakpointObserver } from "@angular/cdk/layout";
import { inject, type Signal } from "@angular/core";
import { toSignal } from "@angular/core/rxjs-interop";
import { map } from "rxjs";

import { PHONE_WIDTH } from "~/models/phone-width";

/** Whether the window is as narrow as a phone's. Called where a component injects. */
export function phoneLayout(): Signal<boolean> {
  return matching(PHONE_WIDTH);
}

/** Whether it is narrower than a desk's, as on upright tablets: a list has no room for a panel beside it. */
export function narrowLayout(): Signal<boolean> {
  return matching("(max-width: 959px)");
}

/** Whether it lacks the room for the columns that only wide windows show. */
export function compactLayout(): Signal<boolean> {
  return matching("(max-width: 1279px)");
}

/** Whether it is as low as a phone's on its side: there bars and tools give way, as `theme/_widths.scss` says. */
export function lowLayout(): Signal<boolean> {
  return matching("(height < 500px)");
}

/** Whether a finger presses what shows, as `theme/_widths.scss` says to the style sheets. */
export function fingerLayout(): Signal<boolean> {
  return matching(`${PHONE_WIDTH}, (pointer: coarse)`);
}

function matching(width: string): Signal<boolean> {
  const matches = inject(BreakpointObserver)
    .observe(width)
    .pipe(map(({ matches }) => matches));
  return toSignal(matches, { requireSync: true });
}
