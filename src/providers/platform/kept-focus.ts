import { goOnAt } from "./go-on-at";

const controls = "a[href], button:not(:disabled), [tabindex='0']";
/** Parts of a page whose members take each other's place. */
const groups = "li, tr, [role=tablist], ul, table, header, section, form, zep-list-page, zep-card-list, zep-side-list";

/** What had the focus, and where it stood. */
interface Focused {
  control: Element;
  page: string;
  places: { group: Element; index: number }[];
  /** The row, card or tab of a record, with what tells that record from others, and all that is around it. */
  row: HTMLElement | null;
  record?: string;
  around: HTMLElement[];
}

/**
 * When what has the focus disappears, whoever works by keyboard goes on at what stands next, and not at the top of the page.
 * When its whole record does, he is back at the list: the next "Delete" is that of another record, which may even have taken
 * over the row. So rows name their record by `data-record`.
 */
export function keepFocus(document: Document): void {
  let focused: Focused | undefined;

  document.addEventListener("focusin", ({ target }) => {
    const control = target as Element;
    // The whole page takes the focus when that was lost on the way to another address, as that of the next report.
    if (control.matches("main")) return;
    const row = control.closest<HTMLElement>("[data-record]");
    focused = {
      control,
      page: document.location.pathname,
      places: placesOf(control),
      row,
      record: row?.dataset["record"],
      around: row ? listsAround(row) : [],
    };
  });

  // A press elsewhere takes the focus away on purpose.
  document.addEventListener(
    "pointerdown",
    ({ target }) => {
      if (!focused?.control.contains(target as Node)) focused = undefined;
    },
    { capture: true },
  );

  new MutationObserver(() => {
    if (!focused) return;
    const { control, page, places, row, record, around } = focused;
    const isRecordGone = !!row && (!row.isConnected || row.dataset["record"] !== record);
    if (control.isConnected && !isRecordGone) return;
    focused = undefined;
    if (isRecordGone && document.activeElement === control) goOnInList(around);
    // Dialogs and editors that close give the focus back by themselves.
    setTimeout(() => {
      if (!document.activeElement?.matches("body, main") || page !== document.location.pathname) return;
      if (isRecordGone) return goOnInList(around);
      // What is left of a row may have no control any more.
      for (const { group, index } of places) {
        const all = [...group.querySelectorAll<HTMLElement>(controls)];
        const next = group.isConnected && (all.slice(index).find(isUsable) ?? all.findLast(isUsable));
        if (next) return next.focus({ preventScroll: true });
      }
    }, 100);
  }).observe(document, { childList: true, subtree: true, attributeFilter: ["data-record"] });
}

/** The list itself, or what shows in its place when it is empty; of tabs the open one. */
function goOnInList(around: readonly HTMLElement[]): void {
  const list = around.find((part) => part.isConnected);
  goOnAt(list?.querySelector<HTMLElement>("[role=tab][aria-selected=true]") ?? list);
}

function listsAround(row: HTMLElement): HTMLElement[] {
  const parts = [];
  for (let part = row.closest<HTMLElement>("table, ul, [role=tablist]"); part; part = part.parentElement)
    parts.push(part);
  return parts;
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
