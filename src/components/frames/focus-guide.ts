import { afterNextRender, afterRenderEffect, DOCUMENT, effect, ElementRef, inject } from "@angular/core";

import { toTop } from "~/providers/platform/to-top";

/** What can be edited in the place in which it is shown. */
interface Editable {
  isEditing: () => boolean;
  /** What shows now can be used. */
  isReady: () => boolean;
}

const field = ":is(input, textarea, mat-select, [role=switch]):not([readonly], [disabled], [aria-disabled=true])";

/**
 * Whoever begins to edit a record can type at once, in the field that is marked with `cdkFocusInitial` or in the first one,
 * unless a button is marked; whoever ends is back at the button. Called by the frames, whose host holds both.
 */
export function guideFocus(page: () => Editable): void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const document = inject(DOCUMENT);
  let hasEdited = false;
  afterRenderEffect(() => {
    const { isEditing, isReady } = page();
    // Whoever comes to read begins at the top.
    hasEdited ||= isEditing();
    if (!hasEdited) return;
    const places = isEditing()
      ? ["button[cdkFocusInitial]", `[cdkFocusInitial] ${field}`, `.fields ${field}`]
      : [".edit button"];
    if (!isReady()) return;
    // The focus stays where it is when the user has gone on to something else.
    const focused = document.activeElement;
    if (!focused?.contains(host) && !host.contains(focused)) return;
    const [place] = places.map((selector) => host.querySelector<HTMLElement>(selector)).filter((found) => !!found);
    place?.focus();
  });
}

/** What opens beside a list or in its place is what the user goes on with. Called by what opens. */
export function takeFocus(): void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  // Sooner, the browser would have to lay the page out twice.
  afterNextRender(() => {
    host.focus({ preventScroll: true });
    toTop(host);
  });
}

/**
 * Once what was open is gone the user is back where he opened it, unless something else has taken its place. Called where
 * it opens, as the list may be hidden by the time that what opens is there.
 */
export function returnFocus(opened: () => unknown): void {
  const document = inject(DOCUMENT);
  effect((onCleanup) => {
    if (!opened()) return;
    const opener = document.activeElement as HTMLElement | null;
    onCleanup(() =>
      queueMicrotask(() => {
        if (document.activeElement === document.body) opener?.focus();
      }),
    );
  });
}
