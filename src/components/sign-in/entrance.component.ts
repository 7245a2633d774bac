import { BreakpointObserver } from "@angular/cdk/layout";
import { afterRenderEffect, Component, computed, ElementRef, inject, input, ViewEncapsulation } from "@angular/core";
import { ErrorStateMatcher } from "@angular/material/core";

import { PHONE_WIDTH } from "~/models/phone-width";
import type { CompanyThemeInfo } from "~/models/system/records";
import { Brand } from "~/providers/platform/brand";
import { ThemeService } from "~/providers/platform/theme.service";

/**
 * The frame of all pages that people see before they are signed in: a column with the brand's logo, the content and what
 * the page gives as its `<footer>`, beside the brand's picture.
 */
@Component({
  selector: "zep-entrance",
  template: `
    <img alt="" fetchpriority="high" decoding="sync" [src]="picture()" />
    <main>
      <img alt="logo" decoding="sync" [src]="logo()" />
      <div><ng-content /></div>
      <ng-content select="footer" />
    </main>
  `,
  // An entry that isn't complete yet is no error: nobody is shouted at before having begun.
  providers: [{ provide: ErrorStateMatcher, useValue: { isErrorState: () => false } }],
  encapsulation: ViewEncapsulation.None,
  styles: `
    @use "theme/widths";

    @use "@angular/material" as mat;

    zep-entrance {
      --window: calc(100dvh - env(safe-area-inset-top));
      display: grid;
      grid-template-columns: 440px 1fr;
      min-height: var(--window);

      > img {
        grid-area: 1 / 2;
        position: sticky;
        top: 0;
        width: 100%;
        height: var(--window);
        object-fit: cover;
        background: var(--zep-map-land);
      }

      > main {
        grid-area: 1 / 1;
        display: flex;
        flex-direction: column;
        padding: 40px 56px 32px;
        border-right: 1px solid var(--mat-sys-outline-variant);
        background: var(--mat-sys-surface);

        > img {
          align-self: start;
          height: 32px;
        }

        > div {
          margin: auto 0;
          padding: 32px 0;
        }
      }

      h1 {
        margin: 0 0 24px;
        font: var(--mat-sys-headline-small);
      }

      form {
        display: grid;
        gap: 20px;

        > a {
          justify-self: start;
        }
      }

      @include widths.wide {
        @include mat.form-field-overrides(
          (
            container-height: 44px,
            container-vertical-padding: 12px,
          )
        );
        @include mat.button-overrides(
          (
            filled-container-height: 44px,
            filled-label-text-size: 14px,
          )
        );
      }

      @include widths.phone {
        @include mat.button-overrides(
          (
            filled-label-text-size: 16px,
          )
        );
        grid-template: 216px 1fr / 100%;

        form a {
          margin: -13px 0;
          line-height: 48px;
        }

        > img {
          grid-area: 1 / 1;
          position: static;
          height: 100%;
          box-sizing: border-box;
          border-bottom: 1px solid var(--mat-sys-outline-variant);
        }

        > main {
          grid-area: 2 / 1;
          padding: 24px 24px 20px;
          border: 0;

          > div {
            margin-top: 0;
            padding: 28px 0 24px;
          }
        }
      }

      @media (prefers-reduced-motion: no-preference) {
        > main > div {
          animation: zep-entrance 300ms cubic-bezier(0, 0, 0.1, 1);
        }
      }
    }

    @keyframes zep-entrance {
      from {
        translate: 0 100px;
        opacity: 0;
      }
    }
  `,
})
export class EntranceComponent {
  /** The page's fields are there; the first empty one gets the focus. */
  readonly isReady = input(true);

  readonly #brand = inject(Brand);
  readonly #themes = inject(ThemeService);

  protected readonly logo = computed(() => this.#brand.picture(`logos/${this.#file("LoginScreenLogoPath")}`));

  /** In place of the picture that each brand has, its drawing: the same at a quarter of the size, sharp at any width. */
  protected readonly picture = computed(() => {
    const file = this.#file("LoginScreenLeftImagePath");
    const isCommon = file === this.#themes.getDefaultTheme().LoginScreenLeftImagePath;
    return this.#brand.picture(`login/${isCommon ? "sign-in.svg" : file}`);
  });

  constructor() {
    const media = inject(BreakpointObserver);
    const page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterRenderEffect(() => {
      // On a phone the keyboard would cover the page before anybody has seen it.
      if (!this.isReady() || media.isMatched(PHONE_WIDTH)) return;
      const fields = page.querySelectorAll<HTMLInputElement>("input:not([type=checkbox])");
      [...fields].find(({ value }) => !value)?.focus();
    });
  }

  #file(field: keyof CompanyThemeInfo): string {
    return this.#brand.theme() && this.#themes.shown(field);
  }
}
