/*
 * Draws the working state of a product as a small symbol, either an SVG mark or a round key. The
 * state is looked up once as a shape, and from that come the host's class, its colour and the
 * paths drawn. Without a shape the template stays empty, and the host gets neither role nor label
 * nor title, so nothing is announced for an unknown state. The host's bindings and the styles
 * belong together: the form of the shape becomes a class that the styles select by.
 */
import { booleanAttribute, Component, computed, inject, input } from "@angular/core";
import { MatIcon } from "@angular/material/icon";

import { ConstantProductParameter } from "~/models/constant-product-parameter";
import { shapeOfState } from "~/models/state-shapes";
import { Texts } from "~/providers/texts/texts";

/**
 * The working state of a product as a mark of 16 pixels, or on phones as a key of 32. Whoever can't see it hears its name,
 * but where that stands beside the mark. A state that isn't one of the four shows nothing.
 */
@Component({
  selector: "zep-state-mark",
  imports: [MatIcon],
  host: {
    "[class.key]": "isKey()",
    "[class.mast]": "state() === -1",
    "[class]": "shape()?.form",
    "[style.--state]": "color()",
    "[attr.role]": "isNamed() || !shape() ? null : 'img'",
    "[attr.aria-label]": "isNamed() || !shape() ? null : name()",
    "[attr.aria-hidden]": "isNamed() || null",
    "[attr.title]": "isNamed() || !shape() ? null : name()",
  },
  template: `
    @if (shape(); as shape) {
      @if (isKey()) {
        <mat-icon [svgIcon]="state() === -1 ? 'cell_tower' : 'key'" />
      } @else {
        <svg viewBox="0 0 16 16" aria-hidden="true">
          <circle cx="8" cy="8" [attr.r]="shape.form === 'ring' ? 7.2 : shape.form === 'dot' ? 6 : 8" />
          <path class="lines" [attr.d]="shape.lines" />
          <path class="fill" [attr.d]="shape.fill" />
        </svg>
      }
    }
  `,
  styles: `
    :host {
      display: inline-block;
      flex: none;
      width: 16px;
      height: 16px;
      color: #fff;
    }

    svg {
      display: block;
    }

    circle {
      fill: var(--state);
    }

    .lines {
      fill: none;
      stroke: currentcolor;
      stroke-width: 1.6;
      stroke-linecap: round;
      stroke-linejoin: round;
    }

    .fill {
      fill: currentcolor;
    }

    :host(.ring) {
      color: var(--state);

      circle {
        fill: var(--mat-sys-surface);
        stroke: var(--state);
        stroke-width: 1.6;
      }
    }

    :host(.key) {
      display: inline-grid;
      place-content: center;
      box-sizing: border-box;
      width: 32px;
      height: 32px;
      border-radius: 50%;
      background: var(--state);

      mat-icon {
        width: 20px;
        height: 20px;
      }
    }

    :host(.key.ring) {
      border: 1.5px solid var(--state);
      background: none;
    }

    :host(.key.dot) {
      background: var(--zep-off-container);
      color: var(--zep-off);
    }

    :host(.key.mast) {
      background: none;
      color: var(--state);

      mat-icon {
        width: 28px;
        height: 28px;
      }
    }
  `,
})
export class StateMarkComponent {
  /**
   * Required, but null and undefined are allowed. State -1 gets special treatment as a key: a mast
   * without the round background.
   */
  readonly state = input.required<number | null | undefined>();
  /**
   * The bare attribute is enough to switch it on, as the transform reads its presence as true.
   */
  readonly isKey = input(false, { transform: booleanAttribute });
  /** The name stands beside the mark. */
  readonly isNamed = input(false, { transform: booleanAttribute });
  readonly #texts = inject(Texts);
  /**
   * The host and the template both test this for whether there is anything to show.
   */
  protected readonly shape = computed(() => shapeOfState(this.state()));
  /**
   * The shape names a custom property, which is wrapped in var() here. Styles read the result as
   * --state; without a shape the property isn't set.
   */
  protected readonly color = computed(() => this.shape() && `var(${this.shape()!.color})`);
  /**
   * Serves as label and as title, but is left out of both when the name already stands beside the
   * mark.
   */
  protected readonly name = computed(() =>
    ConstantProductParameter.generateWorkingStatusLabel(this.state(), this.#texts),
  );
}
