import { computed, Directive, input } from "@angular/core";

/**
 * Names what shows as a symbol alone, for a pointer that rests on it and for whoever can't see it. He also has to hear which
 * record it belongs to where each has one: `[zepNameOf]`.
 */
@Directive({ selector: "[zepName]", host: { "[title]": "zepName()", "[attr.aria-label]": "spoken()" } })
export class NameDirective {
  readonly zepName = input.required<string>();
  readonly zepNameOf = input<string>();
  protected readonly spoken = computed(() =>
    this.zepNameOf() === undefined ? this.zepName() : `${this.zepName()}: ${this.zepNameOf()}`,
  );
}
