/** The buttons whose label or text begins like this, or what else a selector finds. */
export function buttons(text: string, selector = "button"): HTMLButtonElement[] {
  return [...document.querySelectorAll<HTMLButtonElement>(selector)].filter((button) =>
    (button.ariaLabel ?? button.textContent).trim().startsWith(text),
  );
}

/** Whether the last of these buttons can be pressed now. */
export function isOn(text: string): boolean {
  return canBePressed(buttons(text).at(-1)!);
}

/** Presses the last of them that can be, as soon as there is one. */
export function press(text: string, selector?: string): Promise<void> {
  return vi.waitFor(() => {
    const button = buttons(text, selector).findLast(canBePressed)!;
    // Some are links, whose own `click` does nothing under `savedFiles`.
    button.dispatchEvent(new MouseEvent("click", { bubbles: true, cancelable: true }));
  });
}

function canBePressed({ disabled, ariaDisabled }: HTMLButtonElement): boolean {
  return !disabled && ariaDisabled !== "true";
}
