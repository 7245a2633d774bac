import { BreakpointObserver } from "@angular/cdk/layout";
import { inject, type Signal } from "@angular/core";
import { toSignal } from "@angular/core/rxjs-interop";
import { map } from "rxjs";

/** Whether the window is as narrow as a phone's. Called where a component injects. */
export function phoneLayout(): Signal<boolean> {
  return fits("(max-width: 600px)");
}

/** The same for lists, whose style sheets begin with their wide layout at 600 pixels. */
export function phoneList(): Signal<boolean> {
  return fits("(width < 600px)");
}

function fits(width: string): Signal<boolean> {
  const matches = inject(BreakpointObserver)
    .observe(width)
    .pipe(map(({ matches }) => matches));
  return toSignal(matches, { requireSync: true });
}
