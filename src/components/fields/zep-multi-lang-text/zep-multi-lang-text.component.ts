import { Component, computed, model } from "@angular/core";

import { FormWidget } from "~/components/fields/form-widget/form-widget";
import { hasLeft } from "~/components/fields/form-widget/has-left";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import type { Languages, TranslationRow } from "~/models/languages";

/**
 * Edits a translated name in the company's language and in the user's own, each in a field that takes its place beside
 * the page's others. Only the first must be filled. The value is the record's list of translations; a language that it lacks joins it with an edit.
 */
@Component({
  selector: "zep-multi-lang-text",
  imports: [ZepTextFieldComponent],
  template: `
    @for (row of shown(); track $index) {
      <zep-text-field
        icon="domain"
        required
        [label]="labelText() + ' (' + row.LanguageCode + ')'"
        [value]="row.Value"
        [disabled]="disabled()"
        [readonly]="readonly()"
        [touched]="touched()"
        [errors]="$first ? errors() : []"
        (valueChange)="edit($index, $event ?? '')"
      />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  host: { "(focusout)": "hasLeft($event) && touch.emit()" },
})
export class ZepMultiLangTextComponent<T extends TranslationRow> extends FormWidget<T[] | null> {
  readonly value = model<T[] | null>(null);

  readonly #rows = computed(() => completed(this.value(), this.texts));
  /** Whoever only reads sees one name alone: the first that there is. */
  protected readonly shown = computed(() => {
    const rows = this.#rows();
    const first = this.readonly() || this.disabled() ? rows.findIndex(({ Value }) => Value?.trim()) : -1;
    if (first > 0) return [rows[first]];
    const isOne = this.readonly() || this.disabled() || this.texts.currentLanguage === this.texts.defaultLanguage;
    return rows.slice(0, isOne ? 1 : 2);
  });
  protected readonly hasLeft = hasLeft;

  protected edit(place: number, Value: string): void {
    this.value.set(this.#rows().map((row, index) => (index === place ? { ...row, Value } : row)));
  }
}

/** The rows with an empty one for a language that is missing. The back end gives the new ones their ids. */
function completed<T extends TranslationRow>(rows: T[] | null, languages: Languages): T[] {
  if (!rows || rows.length > 1) return rows ?? [];
  const missing = missingLanguages(rows[0], languages);
  return [...rows, ...missing.map((LanguageCode) => ({ LanguageCode, Value: "" }) as T)];
}

function missingLanguages(only: TranslationRow | undefined, languages: Languages): string[] {
  const { defaultLanguage, currentLanguage } = languages;
  if (!only) return [...new Set([defaultLanguage, currentLanguage])];
  if (defaultLanguage === currentLanguage) return [];
  return [only.LanguageCode === currentLanguage ? defaultLanguage : currentLanguage];
}
