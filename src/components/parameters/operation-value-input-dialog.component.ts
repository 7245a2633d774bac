/*
 * Collects up to a fixed number of numeric values in one entry field and returns them as one text.
 * The form's draft holds both the number being typed and the list of values stored so far, and the
 * row of slots, the prompt and the result are all read from that list. Adding, or confirming with
 * a number still typed, stores it in the slot being edited or else in the next free one. After
 * adding or choosing a slot, the focus goes back to the entry field.
 */
import { Component, computed, type ElementRef, inject, signal, viewChild } from "@angular/core";
import { FormField, min } from "@angular/forms/signals";
import { MatIconButton } from "@angular/material/button";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";
import { MatIcon } from "@angular/material/icon";

import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { numberText } from "~/components/fields/zep-number-field/number-text";
import { ZepNumberFieldComponent } from "~/components/fields/zep-number-field/zep-number-field.component";
import { Texts } from "~/providers/texts/texts";

/** What the dialog has to know of an operation: how many values it takes. */
export interface Operation {
  /**
   * Null is taken as 0: there are no slots then, and nothing can be stored.
   */
  PropertyCount: number | null;
}

/** Asks for the values that an operation takes, one by one, and closes with all of them, parted by commas. */
@Component({
  selector: "app-operation-value-input-dialog",
  imports: [FormField, MatIcon, MatIconButton, ZepFormDialogComponent, ZepNumberFieldComponent],
  template: `
    <zep-form-dialog startsAtAction title="LCOD_LBL_GENERATED_OPERATION_VALUE" action="LCOD_LBL_CONFIRM" [form]="form">
      <div class="values">
        <mat-icon svgIcon="tune" />
        <span>(</span>
        @for (slot of slots; track slot) {
          @if (slot < values().length) {
            <button type="button" [attr.aria-current]="slot === edited()" (click)="editValue(slot)">
              {{ values()[slot] }}
            </button>
          } @else {
            <span class="open">x</span>
          }
          @if (!$last) {
            <span>,</span>
          }
        }
        <span>)</span>
      </div>
      <div class="prompt" role="status">{{ prompt() }}</div>
      <div class="entry" #entry>
        <zep-number-field
          label="LCOD_LBL_ENTER_VALUE"
          [formField]="form.value"
          (keydown.enter)="$event.preventDefault(); addOrUpdateValue()"
        />
        <button matIconButton type="button" [attr.aria-label]="texts.get('LCOD_LBL_ADD')" (click)="addOrUpdateValue()">
          <mat-icon svgIcon="add" />
        </button>
      </div>
    </zep-form-dialog>
  `,
  styles: `
    @use "theme/widths";

    .values {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 4px;

      mat-icon {
        margin-right: 8px;
        color: var(--mat-sys-on-surface-variant);
      }

      .open {
        color: var(--mat-sys-outline);
      }
    }

    .values button {
      min-width: 28px;
      height: 28px;
      padding: 0 8px;
      border: 1px solid var(--mat-sys-outline-variant);
      border-radius: 4px;
      background: none;
      color: inherit;
      font: inherit;
      cursor: pointer;

      &[aria-current="true"] {
        border-color: var(--mat-sys-primary);
        background: var(--mat-sys-primary-container);
        color: var(--mat-sys-on-primary-container);
      }
    }

    .prompt {
      min-height: 1lh;
      color: var(--mat-sys-on-surface-variant);
    }

    .entry {
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto;
      gap: 8px;
    }

    @include widths.phone {
      .values button {
        min-width: 48px;
        height: 48px;
      }
    }
  `,
})
export class OperationValueInputDialogComponent {
  protected readonly texts = inject(Texts);
  /**
   * Read once, as the operation can't change while the dialog is open. The slots below are built
   * from it, so it has to be declared before them.
   */
  readonly #count = inject<Operation>(MAT_DIALOG_DATA).PropertyCount ?? 0;
  private readonly entry = viewChild.required<ElementRef<HTMLElement>>("entry");

  protected readonly slots = Array.from({ length: this.#count }, (_, slot) => slot);
  /** The slot whose value is being changed. */
  protected readonly edited = signal<number | undefined>(undefined);
  /**
   * The form is declared further down. That works because a computed signal runs when it is first
   * read, not when it is created.
   */
  protected readonly values = computed((): readonly string[] => this.form.values().value());
  /**
   * Slots count from 0 but are named from 1: with one of two values stored, the prompt begins with
   * 2. It is empty once all slots are filled and none is being edited.
   */
  protected readonly prompt = computed(() => {
    const [edited, next] = [this.edited(), this.values().length];
    if (edited !== undefined) return `${edited + 1}${this.texts.get("LCOD_LBL_EDIT_COUNT_PROPERTY")}`;
    return next < this.#count ? `${next + 1}${this.texts.get("LCOD_LBL_ENTER_COUNT_PROPERTY")}` : "";
  });

  protected readonly form = dialogForm({
    draft: { value: null as number | null, values: [] as readonly string[] },
    // A bound of -Infinity excludes no number, so negative values can be entered.
    rules: (path) => min(path.value, -Infinity),
    // Null adds nothing here: a slot that was opened for editing and then emptied keeps its old
    // value unless the add button or Enter is used. Storing comes first, since the text is joined
    // from the list that it changes.
    send: ({ value }) => {
      // Typed and not added yet, but meant.
      if (value !== null) this.#store(value);
      return this.values().join(",");
    },
  });

  /** An empty field makes an empty value; what is no number waits until it is corrected. */
  protected addOrUpdateValue(): void {
    // The state of the entry field named value, not the value of the whole form.
    const field = this.form.value();
    if (!field.valid()) return field.markAsTouched();
    this.#store(field.value());
    // Cleared after storing, or the same number would be stored a second time on confirming.
    field.value.set(null);
    this.#type();
  }

  /**
   * Puts a stored value back into the entry field, replacing whatever was typed there. The slot
   * keeps its old value until the new one is stored.
   */
  protected editValue(slot: number): void {
    this.edited.set(slot);
    const value = this.values()[slot];
    // Stored values are texts, so "0" passes this test and comes back as 0, while an empty one
    // becomes null instead of the 0 that Number would make of it.
    this.form.value().value.set(value ? Number(value) : null);
    this.#type();
  }

  /**
   * Replaces the edited slot or appends to the list. With "1" and "2" stored and slot 1 edited, 9
   * gives "1" and "9". With both slots filled and none edited, the slot would be 2, which is not
   * below the count of 2, so the number is dropped.
   */
  #store(value: number | null): void {
    // Commas part the values, whatever sign the user's language has for decimals.
    const text = numberText(value, "en-US");
    const slot = this.edited() ?? this.values().length;
    if (slot < this.#count)
      this.form.values().value.update((values) => [...values.slice(0, slot), text, ...values.slice(slot + 1)]);
    // Ends the editing, so the next number goes to the first free slot again.
    this.edited.set(undefined);
  }

  #type(): void {
    this.entry().nativeElement.querySelector("input")?.focus();
  }
}
