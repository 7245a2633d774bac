import { registerLocaleData } from "@angular/common";
import localeEs from "@angular/common/locales/es";
import localeTr from "@angular/common/locales/tr";
import { inject, Service, signal } from "@angular/core";
import { setDefaultOptions } from "date-fns";
import { enUS, es, tr } from "date-fns/locale";

import type { Translation } from "~/models/system/records";
import { TranslationService } from "~/providers/entities/translation.service";
import { TokenStorage } from "~/providers/session/token-storage.service";
import { Texts } from "./texts";

const NEXT_TRY = 5000;

const locales: Readonly<Record<string, { id: string; data?: unknown; dates: typeof tr }>> = {
  en: { id: "en-US", dates: enUS },
  es: { id: "es-ES", data: localeEs, dates: es },
  tr: { id: "tr-TR", data: localeTr, dates: tr },
};

/** Puts the user's language in force: texts, and the way dates and numbers are written. */
@Service()
export class LocaleService {
  readonly #session = inject(TokenStorage);
  readonly #texts = inject(Texts);
  readonly #translations = inject(TranslationService);
  readonly #locale = signal("en-US");
  readonly #textsFailure = signal<unknown>(undefined);

  #nextTry?: ReturnType<typeof setTimeout>;

  get locale(): string {
    return this.#locale();
  }

  /** Why the interface texts could not be read. The next try is under way by then: without texts nothing can be shown. */
  readonly textsFailure = this.#textsFailure.asReadonly();

  async init(loadTranslations = false, registerLocale = false): Promise<void> {
    const defaultLanguage = (await this.#session.getDefaultLanguage()) || "tr";
    this.#texts.use({ defaultLanguage });
    const currentLanguage = (await this.#session.getCurrentLanguage()) || defaultLanguage;
    if (registerLocale) this.registerLocale(currentLanguage);
    this.#texts.use({ currentLanguage });
    if (loadTranslations) this.loadTranslations(currentLanguage);
  }

  registerLocale(language: string): void {
    const { id, data, dates } = locales[language] ?? locales["en"];
    if (data) registerLocaleData(data, id);
    setDefaultOptions({ locale: dates, weekStartsOn: 1 });
    this.#locale.set(id);
    document.documentElement.lang = language;
  }

  /** Reads the texts without making anybody wait for them, again and again until they are there. */
  loadTranslations(language: string): void {
    clearTimeout(this.#nextTry);
    this.#readTexts(language).then(
      (rows) => {
        // Of several rows for a key the first counts.
        this.#texts.setTable(language, Object.fromEntries(rows.toReversed().map((row) => [row.Code, row.Value])));
        this.#textsFailure.set(undefined);
      },
      (error: unknown) => {
        this.#textsFailure.set(error);
        this.#nextTry = setTimeout(() => this.loadTranslations(language), NEXT_TRY);
      },
    );
  }

  /** A language that nobody has translated yet must not lock its users out: they read the company's. */
  async #readTexts(language: string): Promise<Pick<Translation, "Code" | "Value">[]> {
    const rows = await this.#translations.getTranslate(language);
    const { defaultLanguage } = this.#texts;
    return rows.length || language === defaultLanguage ? rows : this.#translations.getTranslate(defaultLanguage);
  }
}
