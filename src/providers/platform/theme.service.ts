import { DOCUMENT, inject, Service } from "@angular/core";
import { BehaviorSubject, type Observable } from "rxjs";

import { localKeys } from "~/models/storage-keys";
import type { CompanyThemeInfo } from "~/models/system/records";

const defaults: Readonly<CompanyThemeInfo> = {
  CardColor: "#000000",
  CardTitleColor: "#000000",
  FaviconLogoPath: "favicon.ico",
  LoginScreenLeftImagePath: "login-right.jpg",
  LoginScreenLogoPath: "halvane-logo.svg",
  MenuBackgroundColor: "#2D323E",
  MenuImagePath: "dorvin-logo.svg",
  MenuLabelColor: "#ffffff",
  MenuSmallImagePath: "halvane-logo-small.svg",
  WebTitle: "ZEP",
};

/** The titles, pictures and colours that the company has chosen, kept on the device from one start to the next. */
@Service()
export class ThemeService {
  readonly #document = inject(DOCUMENT);
  readonly #theme = new BehaviorSubject<CompanyThemeInfo>({ ...defaults });

  constructor() {
    this.loadTheme();
    // Raised by the other windows of the site alone.
    window.addEventListener("storage", ({ key }) => {
      if (key === localKeys.companyThemeInfo) this.loadThemeFromStorage();
    });
  }

  loadTheme(): void {
    this.#theme.next(this.completeTheme(this.#stored()));
  }

  loadThemeFromStorage(): void {
    this.loadTheme();
  }

  getTheme(): CompanyThemeInfo {
    return this.#theme.value;
  }

  getThemeObservable(): Observable<CompanyThemeInfo> {
    return this.#theme.asObservable();
  }

  /** A text of the theme to show: one that the company has left empty gives way to the default. */
  shown(field: keyof CompanyThemeInfo): string {
    return this.getTheme()[field] || defaults[field];
  }

  /** Takes and gives "#" and six hexadecimal digits; 100 percent is black. */
  darkenColor(color: string, percent: number): string {
    const channels = [1, 3, 5].map((at) => Math.trunc(parseInt(color.slice(at, at + 2), 16) * (1 - percent / 100)));
    return `#${channels.map((channel) => channel.toString(16).padStart(2, "0")).join("")}`;
  }

  getDefaultTheme(): CompanyThemeInfo {
    return { ...defaults };
  }

  completeTheme(theme: Partial<CompanyThemeInfo> | null | undefined): CompanyThemeInfo {
    return { ...defaults, ...theme };
  }

  updateTheme(themeUpdates: Partial<CompanyThemeInfo>): void {
    const theme = { ...this.getTheme(), ...themeUpdates };
    localStorage.setItem(localKeys.companyThemeInfo, JSON.stringify(theme));
    this.#theme.next(theme);
  }

  clearTheme(): void {
    localStorage.removeItem(localKeys.companyThemeInfo);
    this.#theme.next(this.getDefaultTheme());
  }

  login(themeData?: Partial<CompanyThemeInfo>): void {
    this.clearTheme();
    this.updateTheme(themeData ?? this.getDefaultTheme());
  }

  logout(): void {
    this.clearTheme();
  }

  setVariable(variable: string, value: string): void {
    this.#document.documentElement.style.setProperty(variable, value);
  }

  #stored(): Partial<CompanyThemeInfo> | null {
    try {
      return JSON.parse(localStorage.getItem(localKeys.companyThemeInfo) ?? "null") as Partial<CompanyThemeInfo> | null;
    } catch (error) {
      console.error("Error parsing theme data, loading default theme", error);
      return null;
    }
  }
}
