/**
 * Buttons that are off keep the focus and their hint by `disabledInteractive`, which leaves their press alive: it ends
 * here, once for all of them. Those that answer it, as they tell why they are off or show what is missing, have the
 * attribute `data-answers`.
 */
export function haltOffButtons({ defaultView }: Document): void {
  // Before anybody else hears of it. Enter in a field presses the button of its form, so it ends here, too.
  defaultView!.addEventListener("click", halt, { capture: true });
}

function halt(press: MouseEvent): void {
  const button = press.target instanceof Element && press.target.closest("button, a");
  if (!button || button.ariaDisabled !== "true" || button.hasAttribute("data-answers")) return;
  press.preventDefault();
  press.stopImmediatePropagation();
}
