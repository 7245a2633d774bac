/*
 * Estimates how many bits a password holds and shows that as a bar with a word beside it. Share,
 * level and word are all derived from the password input, so the component keeps no state of its
 * own.
 */
import { Component, computed, inject, input } from "@angular/core";

import { Texts } from "~/providers/texts/texts";

/**
 * Paired by index with the sizes below: a kind that occurs adds its size to the alphabet.
 */
const kinds = [/[a-z]/, /[A-Z]/, /\d/, /[^A-Za-z\d]/];
const sizes = [26, 26, 10, 32];

/** How much there is to guess, in bits. A letter that comes again hardly adds to it. */
export function strengthOf(password: string): number {
  // Spreading splits by code point, so an emoji made of one surrogate pair counts once.
  const letters = [...password];
  const different = new Set(letters).size;
  const alphabet = sizes.reduce((sum, size, index) => sum + (kinds[index].test(password) ? size : 0), 0);
  // "Password1" has 8 different letters and one repeat over an alphabet of 62: 5.95 * 8.25 gives
  // about 49 bits. An empty password has alphabet 0 and returns 0 before the logarithm.
  return alphabet && Math.log2(alphabet) * (different + (letters.length - different) / 4);
}

/**
 * Must stay in descending order, as the first match wins; the entry from 0 guarantees one.
 */
const levels = [
  { from: 65, name: "strong" },
  { from: 45, name: "fair" },
  { from: 0, name: "weak" },
] as const;

/** Tells how hard a password is to guess. It only advises: the rules decide. */
@Component({
  selector: "zep-password-strength",
  template: `
    <div
      role="meter"
      aria-valuemin="0"
      aria-valuemax="100"
      [attr.aria-label]="texts.own('passwordStrength')"
      [attr.aria-valuenow]="share()"
      [attr.aria-valuetext]="word()"
    >
      <div [class]="level().name" [style.width.%]="share()"></div>
    </div>
    <span>{{ word() }}</span>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr) 56px;
      align-items: center;
      gap: 12px;
      height: 20px;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-body-small);
    }

    [role="meter"] {
      height: 4px;
      background: var(--mat-sys-surface-container-high);
    }

    [role="meter"] > div {
      height: 100%;
    }

    .weak {
      background: var(--mat-sys-error);
    }

    .fair {
      background: var(--zep-lost);
    }

    .strong {
      background: var(--zep-on);
    }
  `,
})
export class PasswordStrengthComponent {
  readonly password = input.required<string>();

  protected readonly texts = inject(Texts);
  /**
   * The bar is full from 80 bits on; 49 bits fill 61 percent.
   */
  protected readonly share = computed(() => Math.min(100, Math.round(strengthOf(this.password()) * 1.25)));
  protected readonly level = computed(() => levels.find(({ from }) => strengthOf(this.password()) >= from)!);
  protected readonly word = computed(() => (this.password() ? this.texts.own(this.level().name) : ""));
}
