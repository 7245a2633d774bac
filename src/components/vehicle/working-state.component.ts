import { Component, computed, inject, InjectionToken, input } from "@angular/core";

import { ConstantProductParameter } from "~/models/constant-product-parameter";
import { shapeOfState } from "~/models/state-shapes";
import { Texts } from "~/providers/texts/texts";
import { StateMarkComponent } from "./state-mark.component";

/** What a page calls a working state that nobody knows, where that isn't the word for silent units. */
export const unknownWorkingState = new InjectionToken<string | undefined>("unknown working state", {
  factory: () => undefined,
});

/** Gives the names of working states. Called where a component injects. */
export function workingStates(): (state: number | null | undefined) => string {
  const [texts, unknown] = [inject(Texts), inject(unknownWorkingState)];
  return (state) =>
    unknown === undefined || shapeOfState(state)
      ? ConstantProductParameter.generateWorkingStatusLabel(state, texts)
      : unknown;
}

/** How a product works now. Where there is little room its mark tells that alone. */
@Component({
  selector: "zep-working-state",
  imports: [StateMarkComponent],
  template: `<zep-state-mark [state]="state()" /><span aria-hidden="true">{{ text() }}</span>`,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: inherit;
      gap: 8px;
      container-type: inline-size;
    }

    @container (width < 100px) {
      span {
        display: none;
      }
    }
  `,
})
export class WorkingStateComponent {
  readonly state = input.required<number | null | undefined>();
  readonly #nameOf = workingStates();
  protected readonly text = computed(() => this.#nameOf(this.state()));
}
