import { Component, computed, inject, input } from "@angular/core";

import { Ages, OLD } from "~/providers/texts/ages";

/** How long ago a vehicle told something. An old position must never pass for a new one. */
@Component({
  selector: "zep-age",
  host: { "[class.old]": "isOld()" },
  template: `{{ ages.text(time()) }}`,
  styles: `
    :host {
      white-space: nowrap;
    }

    :host(.old) {
      color: var(--zep-lost);
      font-weight: 500;
    }
  `,
})
export class AgeComponent {
  readonly time = input.required<Date | number>();
  protected readonly ages = inject(Ages);
  protected readonly isOld = computed(() => this.ages.now() - Number(this.time()) >= OLD);
}
