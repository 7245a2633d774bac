import { Component, inject, input, output, signal } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { Latest } from "~/models/latest";
import { InformationService } from "~/providers/platform/information.service";
import { Texts } from "~/providers/texts/texts";

/** A file that was chosen, read whole. */
export interface TextFile {
  name: string;
  text: string;
}

/** Reads a text from a file that the user chooses. The button bears the file's name from then on. */
@Component({
  selector: "zep-text-file",
  imports: [MatButton, MatIcon],
  template: `
    <button matButton="outlined" type="button" (click)="chooser.click()">
      <mat-icon svgIcon="upload_file" />
      {{ name() || texts.get(label()) }}
    </button>
    <input hidden type="file" [accept]="accept()" (change)="choose(chooser)" #chooser />
  `,
  styles: `
    :host {
      display: grid;
      justify-items: start;
    }

    button {
      max-width: 100%;
      overflow: hidden;
    }
  `,
})
export class TextFileComponent {
  /** What the button says until a file is chosen, or its key. */
  readonly label = input.required<string>();
  /** Which files the browser offers, such as ".json". */
  readonly accept = input("");
  /** One was chosen: what came from an earlier one is over. */
  readonly chosen = output();
  /** Gives nothing when it can't be read. */
  readonly read = output<TextFile | undefined>();

  protected readonly texts = inject(Texts);
  readonly #notices = inject(InformationService);
  readonly #latest = new Latest();
  protected readonly name = signal("");

  protected async choose(chooser: HTMLInputElement): Promise<void> {
    const file = chooser.files?.[0];
    if (!file) return;
    // The same file may be chosen again once it has changed.
    chooser.value = "";
    this.name.set("");
    this.chosen.emit();
    try {
      const text = decoded(await this.#latest.of(file.arrayBuffer()));
      this.name.set(file.name);
      this.read.emit({ name: file.name, text });
    } catch (error) {
      this.#notices.showSnackBar("error", this.texts.own(error instanceof TypeError ? "fileNoText" : "fileUnread"));
      this.read.emit(undefined);
    }
  }
}

/** Fails with a `TypeError` where that is no text in UTF-8: letters would be lost without a word. */
function decoded(bytes: ArrayBuffer): string {
  const text = new TextDecoder("utf-8", { fatal: true }).decode(bytes);
  if (text.includes("\0")) throw new TypeError("Binary data");
  return text;
}
