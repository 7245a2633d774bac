/** So long a pointer rests on a text before it wants to know more. */
const REST = 400;
/** The cut text may be this far above what is pointed at. */
const DEPTH = 4;
/** A finger that presses there wants something else. */
const controls = "a, button, label, summary, [role=tab], [role=option], [role=menuitem]";

/**
 * Shows texts whole that have no room where they stand, on all pages: to a pointer that rests on them, to a keyboard that
 * reaches them, and to a finger that presses them.
 */
export function explainCutTexts(document: Document): void {
  const view = document.defaultView!;
  const box = document.createElement("div");
  box.className = "zep-whole-text";
  // Above dialogs. Whoever listens has heard the whole text already.
  box.popover = "manual";
  box.ariaHidden = "true";
  let explained: HTMLElement | undefined;
  let isFinger = false;
  let timer: number | undefined;

  const end = () => {
    view.clearTimeout(timer);
    if (!explained) return;
    explained = undefined;
    box.remove();
  };
  const explain = (place: HTMLElement | undefined, delay = 0) => {
    if (place === explained) return;
    end();
    if (!place) return;
    explained = place;
    timer = view.setTimeout(() => show(box, place), delay);
  };

  document.addEventListener("pointerover", ({ target, pointerType }) => {
    if (pointerType !== "touch") explain(cutAt(target), REST);
  });
  document.addEventListener("focusin", ({ target }) => {
    if ((target as Element).matches(":focus-visible")) explain(cutAt(target, 1));
  });
  document.addEventListener("click", ({ target }) => {
    if (isFinger && !(target as Element).closest(controls)) explain(cutAt(target));
  });
  document.addEventListener("pointerdown", ({ pointerType }) => {
    isFinger = pointerType === "touch";
    end();
  });
  for (const event of ["focusout", "keydown", "scroll"]) document.addEventListener(event, end, { capture: true });
}

function cutAt(target: EventTarget | null, depth = DEPTH): HTMLElement | undefined {
  let place = target instanceof HTMLElement ? target : null;
  for (; place && depth; depth--, place = place.parentElement) {
    // It has a hint of its own.
    if (place.title) return undefined;
    if (isCut(place) && textOf(place)) return place;
  }
  return undefined;
}

function isCut(place: HTMLElement): boolean {
  const { scrollWidth, clientWidth, scrollHeight, clientHeight } = place;
  if (scrollWidth <= clientWidth && scrollHeight <= clientHeight) return false;
  const { textOverflow, webkitLineClamp } = getComputedStyle(place);
  return webkitLineClamp === "none" ? textOverflow === "ellipsis" && scrollWidth > clientWidth : true;
}

/** Of fields only those tell what they hold that nobody can type into. */
function textOf(place: HTMLElement): string {
  if (!(place instanceof HTMLInputElement)) return place.innerText.trim();
  return place.readOnly && place.type !== "password" ? place.value : "";
}

/** Below the text, or above it where the window ends. */
function show(box: HTMLElement, place: HTMLElement): void {
  const { body, documentElement } = document;
  box.textContent = textOf(place);
  body.append(box);
  // Some older phones don't know it, and have nothing that lies above.
  box.showPopover?.();
  const { left, top, bottom } = place.getBoundingClientRect();
  const { width, height } = box.getBoundingClientRect();
  box.style.left = `${Math.max(8, Math.min(left, documentElement.clientWidth - width - 8))}px`;
  box.style.top = `${bottom + 4 + height < documentElement.clientHeight ? bottom + 4 : Math.max(8, top - height - 4)}px`;
}
