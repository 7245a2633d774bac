import { afterEveryRender, ChangeDetectorRef, Directive, ElementRef, inject } from "@angular/core";

/** The first ten digits of a text as a phone number, as far as they go: (012)345-6789. */
function masked(text: string): string {
  const digits = text.replace(/\D/g, "");
  const [area, exchange, line] = [digits.slice(0, 3), digits.slice(3, 6), digits.slice(6, 10)];
  return (area && `(${area})`) + exchange + (line && `-${line}`);
}

/** Shows the text of a field as a phone number. The field's value stays as it was typed. */
@Directive({
  selector: "input[appPhoneMask]",
  host: {
    "(input)": "view.markForCheck()",
    "(keydown.backspace)": "skipBracket()",
  },
})
export class PhoneMaskDirective {
  protected readonly view = inject(ChangeDetectorRef);
  readonly #box = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;

  constructor() {
    // After the field has got its value, which a form writes anew into it with each edit.
    afterEveryRender({ write: () => this.#show(this.#box.value) });
  }

  /**
   * The key is about to remove the last character, which may be the closing bracket: without a digit less the mask would
   * put it back.
   */
  protected skipBracket(): void {
    const { selectionStart, value } = this.#box;
    const digits = value.replace(/\D/g, "");
    if (selectionStart !== value.length || digits.length > 6) return;
    if (digits.length > 1) this.#show(digits.slice(0, -1));
    // The last digit is left to the key: nobody hears of a key that removes nothing.
    else this.#box.value = digits;
  }

  #show(text: string): void {
    const shown = masked(text);
    if (shown !== this.#box.value) this.#box.value = shown;
  }
}
