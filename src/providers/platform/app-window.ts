import { computed, DOCUMENT, effect, inject, Service, signal } from "@angular/core";
import { Title } from "@angular/platform-browser";

import { isOwnTitle } from "~/providers/texts/own-texts";
import { Texts } from "~/providers/texts/texts";

/**
 * What a browser shows of the application around the page: the window's icon, and its title of brand and page. The two
 * parts of the title are set apart from each other, so that none can push the other out.
 */
@Service()
export class AppWindow {
  readonly #document = inject(DOCUMENT);
  readonly #texts = inject(Texts);
  readonly #brand = signal("ZEP");
  readonly #pageKey = signal("");
  readonly #record = signal("");
  /** Stands for the page that the title names. It changes before the page itself is there. */
  #page = {};

  /** The name of the record that the page shows. */
  readonly record = this.#record.asReadonly();
  /** Where the page itself tells that: in the form of its first tab, above all of its tabs, or nowhere. */
  readonly recordStands = signal<"inForm" | "above" | "nowhere">("inForm");
  /** The title of the page, in the language in force. */
  readonly pageTitle = computed(() => {
    const key = this.#pageKey();
    return isOwnTitle(key) ? this.#texts.own(key) : key && this.#texts.get(key);
  });

  constructor() {
    const title = inject(Title);
    effect(() => {
      const page = [this.pageTitle(), this.#record()].filter(Boolean).join(" ↪ ");
      title.setTitle([this.#brand(), page].filter(Boolean).join(" | "));
    });
  }

  setBrand(name: string): void {
    this.#brand.set(name);
  }

  /** Takes the key of the page's title. */
  setPage(key: string): void {
    this.#page = {};
    this.#pageKey.set(key);
    this.#record.set("");
    this.recordStands.set("inForm");
  }

  /** Takes the name of the record that the page shows. It stays until the next page. */
  setRecord(name: string, stands: "inForm" | "above" | "nowhere" = "inForm"): void {
    this.recordStands.set(stands);
    this.#record.set(name);
  }

  /** For the page that is being made: what it learns once the title is another page's changes nothing. */
  ofPage(): Pick<AppWindow, "setRecord"> {
    const page = this.#page;
    return { setRecord: (...record) => page === this.#page && this.setRecord(...record) };
  }

  /** Takes the name of a file among the window icons. */
  setIcon(file: string): void {
    this.#document.getElementById("appFaviconV2")?.setAttribute("href", `assets/images/logos/${file}`);
  }
}
