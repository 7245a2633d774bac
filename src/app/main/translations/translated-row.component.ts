import { Component, computed, inject, input } from "@angular/core";

import { TextRowComponent } from "~/components/list/text-row.component";
import { Texts } from "~/providers/texts/texts";
import type { Translated } from "./translated";

/** A record's names as phones list them: the one that the user knows it by, and below it all others. */
@Component({
  selector: "translated-row",
  imports: [TextRowComponent],
  template: `<zep-text-row [name]="known()?.[1] ?? ''" [lines]="others()" />`,
})
export class TranslatedRowComponent {
  readonly row = input.required<Translated>();
  readonly #texts = inject(Texts);
  readonly #names = computed(() => Object.entries(this.row().translation ?? {}));
  protected readonly known = computed(() => {
    const filled = this.#names().filter(([, name]) => name.trim());
    return filled.find(([code]) => code === this.#texts.currentLanguage) ?? filled[0];
  });
  protected readonly others = computed(() =>
    this.#names()
      .filter((name) => name !== this.known())
      .map(([code, name]) => `${code.toUpperCase()}: ${name.trim() || "-"}`),
  );
}
