import { Component, computed, inject, input } from "@angular/core";

import { Brand } from "~/providers/platform/brand";

/** The picture of a product's type in its frame, beside what is said of the product; with the class "large" at the head of what is said. */
@Component({
  selector: "zep-type-picture",
  template: `<img alt="" [src]="picture()" />`,
  styles: `
    :host {
      flex: none;
      display: grid;
      place-items: center;
      box-sizing: border-box;
      width: 40px;
      height: 40px;
      border: 1px solid var(--mat-sys-outline-variant);
      border-radius: 4px;
    }

    :host(.large) {
      width: 48px;
      height: 48px;
      --size: 32px;
    }

    img {
      width: var(--size, 28px);
      height: var(--size, 28px);
      object-fit: contain;
    }
  `,
})
export class TypePictureComponent {
  /** What the type's icon calls it; the brand's symbol without one. */
  readonly name = input<string | null>();
  readonly #brand = inject(Brand);
  protected readonly picture = computed(() => this.#brand.typePicture(this.name()));
}
