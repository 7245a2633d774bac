import { computed, Service, signal } from "@angular/core";

import { type Languages, nameOf, type TranslationRow } from "~/models/languages";
import { folded } from "~/models/same-letters";
import { ownTexts, type OwnText } from "./own-texts";

export type TextTable = Readonly<Record<string, string>>;

/** The client's own words as far as they are there, each by language. */
const ownWords: Record<string, TextTable> = { ...ownTexts };

/** Adds the words that come with the first page behind the sign-in. */
export async function loadPageTexts(): Promise<void> {
  Object.assign(ownWords, (await import("./page-texts")).pageTexts);
}

/** Looks up the interface's texts by key, in the language in force. What has no text is shown as its key. */
@Service()
export class Texts implements Languages {
  readonly #tables = signal<Readonly<Record<string, TextTable>>>({});
  readonly #default = signal("tr");
  readonly #current = signal("tr");
  readonly #table = computed<TextTable>(() => this.#tables()[this.#current()] ?? {});

  get defaultLanguage(): string {
    return this.#default();
  }

  get currentLanguage(): string {
    return this.#current();
  }

  use(languages: Partial<Languages>): void {
    if (languages.defaultLanguage) this.#default.set(languages.defaultLanguage);
    if (languages.currentLanguage) this.#current.set(languages.currentLanguage);
  }

  /** Makes the table the whole of a language's texts. */
  setTable(language: string, table: TextTable): void {
    this.#tables.update((tables) => ({ ...tables, [language]: table }));
  }

  /** The texts of the language in force are there. */
  readonly areLoaded = computed(() => this.#current() in this.#tables());

  get(key: string): string {
    const table = this.#table();
    return Object.hasOwn(table, key) ? table[key] : key;
  }

  /** The records that a typed text finds by what people call them, where their names are keys that no back end can look for. */
  named<T extends { Name: string }>(records: readonly T[], typed = ""): T[] {
    const part = folded(typed.trim());
    return records.filter(({ Name }) => folded(this.get(Name)).includes(part));
  }

  /** A text that the client brings along; the back end's text under the same key comes first. */
  own(key: OwnText, values: Readonly<Record<string, string | number>> = {}): string {
    const table = this.#table();
    const byLanguage = ownWords[key];
    const text = Object.hasOwn(table, key) ? table[key] : (byLanguage[this.#current()] ?? byLanguage["en"]);
    return text.replace(/\{(\w+)\}/g, (placeholder, name: string) => String(values[name] ?? placeholder));
  }

  /** The name to show of a translated record. */
  name(rows: readonly TranslationRow[] | null | undefined): string {
    return nameOf(rows, this);
  }
}
