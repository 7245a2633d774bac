import { DOCUMENT, effect, inject, Service, signal } from "@angular/core";
import { toSignal } from "@angular/core/rxjs-interop";

import { canStore } from "~/models/can-store";
import { CompanyAssets } from "~/models/company-assets";
import { localKeys } from "~/models/storage-keys";
import type { CompanyBrandInfo } from "~/models/system/records";
import { CompanyService, titleOf } from "~/providers/entities/company.service";
import { AppWindow } from "./app-window";
import { PubSubService } from "./pub-sub.service";
import { ThemeService } from "./theme.service";

const DEFAULT_BRAND = "dvn";

/** The brand in force: it selects the pictures and the accent colour. */
@Service()
export class Brand {
  readonly #companies = inject(CompanyService);
  readonly #events = inject(PubSubService);
  readonly #themes = inject(ThemeService);
  readonly #window = inject(AppWindow);
  readonly #code = signal((canStore() && localStorage.getItem(localKeys.company)) || DEFAULT_BRAND);

  /** The brand's code; as long as none is known, that of the maker. */
  readonly code = this.#code.asReadonly();
  /** What the company has chosen beyond its brand. */
  readonly theme = toSignal(this.#themes.getThemeObservable(), { requireSync: true });

  constructor() {
    this.#events.subscribe("companyChanged", (code) => this.#code.set(code));
    this.#companies.selectedTemplate$.subscribe((code) => code && this.#code.set(code));
    const { documentElement } = inject(DOCUMENT);
    effect(() => {
      // The style sheet has an accent for each brand.
      documentElement.dataset["brand"] = this.#code();
      this.#window.setBrand(titleOf(this.#code()));
    });
  }

  /** The address of a picture that each brand has, such as "logos/dorvin-logo.svg". */
  picture(path: string): string {
    return `${CompanyAssets.imagePaths}${this.#code()}/${path}`;
  }

  /** The picture of a product's or unit's type, by the name that its icon has; the brand's own symbol without one. */
  typePicture(name?: string | null): string {
    return this.picture(`hvIcons/${name || "hv-logo"}.png`);
  }

  /** Asks for the brand of a company, else for that of the page's address. Without an answer all stays as it is. */
  async find(companyId: number | undefined): Promise<void> {
    const brand = await (
      companyId ? this.#companies.getBaseUrlsById(companyId) : this.#companies.getBaseUrls(window.location.href)
    ).catch((error: unknown) => console.warn("The brand could not be read.", error));
    if (brand?.AssetPath) this.#adopt(brand);
  }

  #adopt({ AssetPath, ThemeData }: CompanyBrandInfo): void {
    localStorage.setItem(localKeys.company, AssetPath);
    this.#events.publish("companyChanged", AssetPath);
    if (ThemeData) localStorage.setItem(localKeys.companyThemeInfo, JSON.stringify(ThemeData));
    else localStorage.removeItem(localKeys.companyThemeInfo);
    this.#themes.loadThemeFromStorage();
    if (AssetPath === "hlv") this.#window.setIcon("hlv_favicon.ico");
  }
}
