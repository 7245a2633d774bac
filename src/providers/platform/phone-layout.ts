import { BreakpointObserver } from "@angular/cdk/layout";
import { inject, type Signal } from "@angular/core";
import { toSignal } from "@angular/core/rxjs-interop";
import { map } from "rxjs";

import { PHONE_WIDTH } from "~/models/phone-width";

/** Whether the window is as narrow as a phone's. Called where a component injects. */
export function phoneLayout(): Signal<boolean> {
  const matches = inject(BreakpointObserver)
    .observe(PHONE_WIDTH)
    .pipe(map(({ matches }) => matches));
  return toSignal(matches, { requireSync: true });
}
