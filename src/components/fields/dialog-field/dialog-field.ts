import { Directive, effect, inject, type Signal, type Type } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatError, MatFormField, MatLabel, MatSuffix } from "@angular/material/form-field";
import { MatIcon } from "@angular/material/icon";
import { MatInput } from "@angular/material/input";

import { FormWidget } from "~/components/fields/form-widget/form-widget";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";

/** What the template needs. */
export const dialogFieldImports = [
  MatError,
  MatFormField,
  MatIcon,
  MatIconButton,
  MatInput,
  MatLabel,
  MatSuffix,
] as const;

/** The base of widgets whose value is chosen in a dialog. It opens at a press on the field, or by keyboard. */
@Directive()
export abstract class DialogField<T> extends FormWidget<T | null> {
  /** The value in words. */
  protected abstract readonly shown: Signal<string>;
  /** The symbol at the end of the field. */
  protected abstract readonly icon: string;
  /** Loads the dialog. */
  protected abstract readonly load: () => Promise<Type<unknown>>;
  /** Gives another value, or nothing when the user keeps the one that there is. */
  protected abstract ask(): Promise<T | undefined>;

  protected readonly dialogs = inject(LazyDialogs);

  constructor() {
    super();
    effect(() => this.readonly() || this.dialogs.prepare(this.load));
  }

  protected async open(): Promise<void> {
    if (this.readonly() || this.disabled() || this.isTyping()) return;
    // The dialog takes the focus, which isn't leaving the field empty.
    this.isTyping.set(true);
    const value = await this.ask();
    this.isTyping.set(false);
    if (value !== undefined) this.value.set(value);
  }
}
