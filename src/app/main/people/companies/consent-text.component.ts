/*
 * Lets a text be typed or read from a file, and shows it as a preview while it isn't being edited.
 * The typed text and the file end in the same value, which the form sees. Choosing a file empties
 * that value first, and the end of reading fills it again, with the file's text or with what stood
 * there before.
 */
import { Component, input, model, signal } from "@angular/core";
import { MatButtonToggle, MatButtonToggleGroup } from "@angular/material/button-toggle";
import { MatIcon } from "@angular/material/icon";

import { FormWidget } from "~/components/fields/form-widget/form-widget";
import { type TextFile, TextFileComponent } from "~/components/fields/text-file.component";
import { ConsentComponent } from "~/components/sign-in/consent.component";

/** A company's text about personal data, typed or taken from a file. It is as high as the form beside it. */
@Component({
  selector: "consent-text",
  imports: [ConsentComponent, MatButtonToggle, MatButtonToggleGroup, MatIcon, TextFileComponent],
  template: `
    <header>
      <h3 id="consent">{{ labelText() }}{{ readonly() ? "" : " *" }}</h3>
      @if (!readonly()) {
        <mat-button-toggle-group
          hideSingleSelectionIndicator
          aria-labelledby="consent"
          [value]="inputType()"
          (valueChange)="inputType.set($event)"
        >
          <mat-button-toggle value="text"><mat-icon svgIcon="text_fields" />{{ texts.own("typed") }}</mat-button-toggle>
          <mat-button-toggle value="file"><mat-icon svgIcon="upload_file" />{{ texts.own("file") }}</mat-button-toggle>
        </mat-button-toggle-group>
      }
    </header>
    @if (!readonly()) {
      <zep-text-file
        accept="text/*,.html,.htm,.txt"
        [style.display]="inputType() === 'text' ? 'none' : null"
        [label]="texts.own('chooseFile')"
        (chosen)="begin()"
        (read)="take($event)"
      />
    }
    @if (!isEdited()) {
      <div class="shown" tabindex="0" role="region" aria-labelledby="consent"><zep-consent [text]="value()" /></div>
    } @else if (inputType() === "text" || readonly()) {
      <textarea
        aria-labelledby="consent"
        [attr.aria-required]="!readonly()"
        [attr.aria-invalid]="!!error()"
        [readonly]="readonly()"
        [value]="value()"
        (input)="value.set(box.value)"
        (blur)="touch.emit()"
        #box
      ></textarea>
    }
    @if (error(); as error) {
      <p role="alert"><mat-icon svgIcon="error" />{{ error }}</p>
    }
  `,
  styleUrl: "./consent-text.component.scss",
})
export class ConsentTextComponent extends FormWidget<string> {
  /**
   * Empty while a file is being read, which is how the form can tell that there is nothing to
   * store yet.
   */
  readonly value = model("");
  /** Otherwise it shows as its readers see it. */
  readonly isEdited = input.required<boolean>();
  /**
   * The file field is hidden rather than removed when this is "text", so it outlives the switch
   * that take makes.
   */
  protected readonly inputType = signal<"text" | "file">("text");

  /**
   * The text to go back to when reading yields no file.
   */
  #former = "";

  /** Nothing can be stored until the file is read. */
  protected begin(): void {
    // A second choice before the first file is read finds the value already empty. With "A" typed,
    // the first call keeps "A", and the second keeps it too instead of overwriting it with "".
    this.#former = this.value() || this.#former;
    this.value.set("");
  }

  /** What was read is there to be looked at. */
  protected take(file: TextFile | undefined): void {
    // An empty file counts as read and gives "", since ?? falls back for a missing text alone.
    this.value.set(file?.text ?? this.#former);
    // Brings the text area back, because it isn't rendered while the file field is in use.
    this.inputType.set("text");
  }
}
