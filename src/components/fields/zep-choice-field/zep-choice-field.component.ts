import { booleanAttribute, Component, computed, input, model } from "@angular/core";
import { MatError, MatFormField, MatLabel } from "@angular/material/form-field";
import { MatIcon } from "@angular/material/icon";
import { MatOption, MatSelect } from "@angular/material/select";

import { FormWidget } from "~/components/fields/form-widget/form-widget";
import { type NamePath, recordName } from "~/components/fields/search/record-name";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";

/** Records are chosen by their id, whatever else is offered as it is. */
type ValueOf<T> = T extends { Id: infer Id } ? Id : T;

/** One of a few values, all of which are at hand. */
@Component({
  selector: "zep-choice-field",
  imports: [MatError, MatFormField, MatIcon, MatLabel, MatOption, MatSelect, ZepTextFieldComponent],
  template: `
    @if (readonly()) {
      <zep-text-field readonly [label]="label()" [value]="text()" />
    } @else {
      <mat-form-field>
        <mat-label>{{ labelText() }}</mat-label>
        <mat-select
          [value]="value()"
          [disabled]="disabled()"
          [required]="required()"
          (valueChange)="value.set($event)"
          (closed)="touch.emit()"
          (blur)="select.panelOpen || touch.emit()"
          #select
        >
          @if (!required()) {
            <mat-option [value]="null">-</mat-option>
          }
          @for (choice of choices(); track choice.value) {
            <mat-option [value]="choice.value">{{ choice.text }}</mat-option>
          }
        </mat-select>
        <mat-error><mat-icon svgIcon="error" />{{ error() }}</mat-error>
      </mat-form-field>
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class ZepChoiceFieldComponent<T> extends FormWidget<NoInfer<ValueOf<T>> | null> {
  /** The id of a record, or an option that has none. One that isn't offered any more stays until another is chosen. */
  readonly value = model<NoInfer<ValueOf<T>> | null>(null);
  readonly options = input.required<readonly T[]>();
  /** Where the text of an option stands, or what makes it. */
  readonly displayName = input<NamePath | ((option: T) => string)>("Name");
  /** The text is the key of one, or a list of translations. */
  readonly isLanguage = input(false, { transform: booleanAttribute });

  protected readonly choices = computed(() => {
    const choices = this.options().map((option) => ({ value: valueOf(option), text: this.#textOf(option) }));
    const value = this.value();
    const isMissing = value !== null && value !== undefined && !choices.some((choice) => choice.value === value);
    return isMissing ? [...choices, { value, text: String(value) }] : choices;
  });
  protected readonly text = computed(() => this.choices().find(({ value }) => value === this.value())?.text ?? "");

  #textOf(option: T): string {
    const name = this.displayName();
    if (typeof name === "function") return name(option);
    return recordName(option, name, this.isLanguage(), this.texts);
  }
}

function valueOf<T>(option: T): ValueOf<T> {
  return ((option as { Id?: unknown }).Id ?? option) as ValueOf<T>;
}
