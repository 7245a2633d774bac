import { Component, computed, inject, model } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatError, MatFormField, MatLabel, MatSuffix } from "@angular/material/form-field";
import { MatIcon } from "@angular/material/icon";
import { MatInput } from "@angular/material/input";

import { FormWidget } from "~/components/fields/form-widget/form-widget";
import type { ProductType } from "~/models/system/records";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";

/** The type of a product, chosen in the tree of all types. */
@Component({
  selector: "product-type-field",
  imports: [MatError, MatFormField, MatIcon, MatIconButton, MatInput, MatLabel, MatSuffix],
  template: `
    <mat-form-field>
      <mat-label>{{ labelText() }}</mat-label>
      <input
        matInput
        readonly
        [value]="name()"
        [required]="required()"
        (click)="open()"
        (keydown.enter)="open()"
        (keydown.arrowdown)="open()"
        (blur)="isOpen || touch.emit()"
      />
      @if (!readonly()) {
        <button
          matIconButton
          matSuffix
          type="button"
          tabindex="-1"
          aria-haspopup="dialog"
          [attr.aria-label]="texts.own('list')"
          (click)="open()"
        >
          <mat-icon svgIcon="account_tree" />
        </button>
      }
      <mat-error><mat-icon svgIcon="error" />{{ error() }}</mat-error>
    </mat-form-field>
  `,
  styles: `
    :host(:not(.zep-reading)) input {
      cursor: pointer;
    }
  `,
})
export class ProductTypeFieldComponent extends FormWidget<ProductType | null> {
  readonly value = model<ProductType | null>(null);
  readonly #dialogs = inject(LazyDialogs);
  /** Whoever is looking through the tree hasn't left the field. */
  protected isOpen = false;
  protected readonly name = computed(() => this.texts.name(this.value()?.ProductTypeNameTranslation));

  protected async open(): Promise<void> {
    if (this.readonly() || this.disabled() || this.isOpen) return;
    this.isOpen = true;
    const type = await this.#dialogs.open<ProductType>(
      async () => (await import("./product-type-select-dialog.component")).ProductTypeSelectDialogComponent,
      { width: "100%", maxWidth: window.innerWidth < 500 ? "100vw" : "40vw" },
    );
    this.isOpen = false;
    if (type) this.value.set(type);
    this.touch.emit();
  }
}
