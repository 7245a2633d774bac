/**
 * Buttons that are off keep the focus and their hint by `disabledInteractive`, which leaves their press alive: it ends
 * here, once for all of them. Those that answer it, as they tell why they are off or show what is missing, have the
 * attribute `data-answers`. `render` shows what the last press has changed: the second press of a quick pair comes before
 * the button looks as if it were off.
 */
export function haltOffButtons({ defaultView }: Document, render?: () => void): void {
  const listen = (press: MouseEvent) => {
    // Presses by scripts may come in the middle of that.
    if (press.isTrusted) render?.();
    halt(press);
  };
  // Before anybody else hears of it. Enter in a field presses the button of its form, so it ends here, too.
  defaultView!.addEventListener("click", listen, { capture: true });
}

/** What is about to go, such as a dialog that closes, hears of no further press. */
export function haltIn(part: Element | null): void {
  part?.addEventListener("click", end, { capture: true });
}

function halt(press: MouseEvent): void {
  const button = press.target instanceof Element && press.target.closest("button, a");
  if (button && isOff(button) && !button.hasAttribute("data-answers")) end(press);
}

function end(press: Event): void {
  press.preventDefault();
  press.stopImmediatePropagation();
}

function isOff(button: Element): boolean {
  return button.ariaDisabled === "true" || button.matches(":disabled");
}
