import {
  booleanAttribute,
  computed,
  Directive,
  effect,
  ElementRef,
  inject,
  input,
  type ModelSignal,
  output,
  type Signal,
  signal,
  viewChild,
} from "@angular/core";
import type { FormValueControl, ValidationError } from "@angular/forms/signals";
import { MatFormFieldControl } from "@angular/material/form-field";
import type { MatInput } from "@angular/material/input";

import { Texts } from "~/providers/texts/texts";

/** The kinds of errors that have a text of their own. */
const ownErrors = ["required", "notPicked"] as const;

/** What text boxes, selects and chips have in common. */
type FieldBox = MatFormFieldControl<unknown> & Pick<MatInput, "errorStateMatcher" | "focus" | "updateErrorState">;

/**
 * What all form widgets have in common. A widget works inside a signal form, `<zep-x [formField]="form.Name" />`, which
 * sets all inputs but the label, and alone, `<zep-x [(value)]="name" />`. While it is read only it shows its value
 * without a frame.
 */
@Directive({ host: { "[class.zep-reading]": "readonly()" } })
export abstract class FormWidget<T> implements FormValueControl<T> {
  abstract readonly value: ModelSignal<T>;

  /** Key of the text that names the field; a text that is no key is shown as it is. */
  readonly label = input("");
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly required = input(false, { transform: booleanAttribute });
  readonly touched = input(false);
  readonly errors = input<readonly ValidationError[]>([]);
  /** The user has left the field. */
  readonly touch = output();

  protected readonly texts = inject(Texts);
  readonly #host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly labelText = computed(() => this.texts.get(this.label()));
  /** Stands where a value would, when there is nothing to be read. */
  protected readonly nothing = computed(() => (this.readonly() ? "-" : ""));
  /** What stands in the field isn't meant to be right yet. */
  protected readonly isTyping = signal(false);
  /** What is wrong with the value, once the user has left the field; errors without words of their own have these. */
  protected readonly error = computed(() => {
    if (this.readonly() || this.disabled() || this.isTyping()) return undefined;
    const [first] = this.touched() ? this.errors() : [];
    const text = first && this.texts.own(ownErrors.find((kind) => kind === first.kind) ?? "invalid");
    const ownError = this.touched() || this.#hasLeft() ? this.ownError() : undefined;
    return first?.message ?? ownError ?? text;
  });
  /** Forms tell that by `touched`, but a widget may stand alone. */
  readonly #hasLeft = signal(false);

  /** The text box of the widget, if it has one, shows the error, too. */
  protected readonly textBox = viewChild(MatFormFieldControl) as Signal<FieldBox | undefined>;

  constructor() {
    this.touch.subscribe(() => this.#hasLeft.set(true));
    effect(() => {
      const isErrorState = () => !!this.error();
      isErrorState();
      const box = this.textBox();
      if (!box) return;
      box.errorStateMatcher = { isErrorState };
      box.updateErrorState();
    });
  }

  /** Forms lead the user to what is wrong. */
  focus(options?: FocusOptions): void {
    const part = this.textBox() ?? this.#host.querySelector<HTMLElement>("input:not([type=file]), textarea, button");
    part?.focus(options);
  }

  /** What a widget itself finds wrong with what the user left in it, also where no form judges it. */
  protected ownError(): string | undefined {
    return undefined;
  }
}
