const controls = "a[href], button:not(:disabled), [tabindex='0']";
/** Parts of a page whose members take each other's place. */
const groups = "li, tr, [role=tablist], ul, table, header, section, form, zep-list-page, zep-card-list, zep-side-list";

/**
 * When what has the focus disappears, as a row does whose removal was pressed, whoever works by keyboard goes on at what
 * stands next, and not at the top of the page.
 */
export function keepFocus(document: Document): void {
  let places: { group: Element; index: number }[] = [];
  let focused: Element | undefined;
  let page = "";

  document.addEventListener("focusin", ({ target }) => {
    // The whole page takes the focus when that was lost on the way to another address, as that of the next report.
    if ((target as Element).matches("main")) return;
    focused = target as Element;
    page = document.location.pathname;
    places = placesOf(focused);
  });

  // A press elsewhere takes the focus away on purpose.
  document.addEventListener(
    "pointerdown",
    ({ target }) => {
      if (!focused?.contains(target as Node)) focused = undefined;
    },
    { capture: true },
  );

  new MutationObserver(() => {
    if (!focused || focused.isConnected) return;
    focused = undefined;
    const left = places;
    // Dialogs and editors that close give the focus back by themselves.
    setTimeout(() => {
      if (!document.activeElement?.matches("body, main") || page !== document.location.pathname) return;
      // What is left of a row may have no control any more.
      for (const { group, index } of left) {
        const all = [...group.querySelectorAll<HTMLElement>(controls)];
        const next = group.isConnected && (all.slice(index).find(isUsable) ?? all.findLast(isUsable));
        if (next) return next.focus({ preventScroll: true });
      }
    }, 100);
  }).observe(document, { childList: true, subtree: true });
}

function isUsable(control: HTMLElement): boolean {
  return control.checkVisibility({ visibilityProperty: true });
}

/** The groups around a control, the smallest first, with its place among the controls of each. */
function placesOf(control: Element): { group: Element; index: number }[] {
  const places = [];
  for (let group = control.parentElement?.closest(groups); group; group = group.parentElement?.closest(groups))
    places.push({ group, index: [...group.querySelectorAll(controls)].indexOf(control) });
  return places;
}
