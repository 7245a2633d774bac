import { Component, computed, inject, input } from "@angular/core";

import { BreachStatusPipePipe } from "~/components/list/value-pipes";
import { StateDotComponent } from "~/components/notices/state-dot.component";
import { holderOf } from "~/components/operators/debt-state";
import { WorkingStateComponent } from "~/components/vehicle/working-state.component";
import { Texts } from "~/providers/texts/texts";
import type { Breach } from "./breach";

/** In the table all stand on the first of two lines, beside the product's name. */
const styles = `
  @use "theme/widths";

  :host {
    display: block;
  }

  @include widths.wide {
    :host {
      height: 36px;
    }
  }
`;

@Component({
  selector: "breach-product",
  template: `
    <div>{{ row().Product?.Name || "-" }}</div>
    <div class="numbers">
      <span [title]="texts.get('LCOD_LBL_SERIAL_NO')">{{ row().Product?.SerialNo || "-" }}</span>
      <span class="unit" [title]="texts.get('LCOD_LBL_DEVICE_SERIAL_NO')">{{ unit() }}</span>
    </div>
  `,
  styles: `
    @use "theme/widths";

    :host {
      display: block;
      container-type: inline-size;
    }

    div {
      overflow: hidden;
      text-overflow: ellipsis;
      font-weight: 500;
    }

    .numbers {
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-body-small);
    }

    span {
      display: inline-block;
      min-width: 76px;
    }

    .unit {
      margin-left: 8px;
    }

    @include widths.phone {
      div:first-child {
        font: 500 16px/24px var(--mat-sys-body-large-font);
      }

      span {
        min-width: 0;
      }
    }

    @container (width < 184px) {
      .unit {
        display: none;
      }
    }
  `,
  host: { "[title]": "texts.get('LCOD_LBL_DEVICE_SERIAL_NO') + ': ' + unit()" },
})
export class BreachProductComponent {
  readonly row = input.required<Breach>();
  protected readonly texts = inject(Texts);
  protected readonly unit = computed(() => this.row().Product?.ViewProductList?.DeviceSerialNo || "-");
}

@Component({ selector: "breach-operator", template: `{{ name() }}`, styles })
export class BreachOperatorComponent {
  readonly row = input.required<Breach>();
  protected readonly name = computed(() => holderOf(this.row().Product?.Debt) || "-");
}

const states = new Map<string, "lasts" | "over" | "none">([
  ["Open", "lasts"],
  ["Close", "over"],
  ["Unknow", "none"],
]);

@Component({
  selector: "breach-status",
  imports: [BreachStatusPipePipe, StateDotComponent],
  template: `
    @if (state(); as state) {
      <zep-state-dot [state]="state">{{ texts.get(row().BreachStatus | breachStatus) }}</zep-state-dot>
    }
  `,
  styles,
})
export class BreachStatusComponent {
  readonly row = input.required<Breach>();
  protected readonly texts = inject(Texts);
  protected readonly state = computed(() => states.get(this.row().BreachStatus));
}

/** How long a breach lasted beside the longest one that shows. */
@Component({
  selector: "breach-bar",
  host: {
    "[class.lasts]": "row().share && row().BreachStatus === 'Open'",
    "[style.width.%]": "100 * row().share",
    "[style.min-width.px]": "row().share && 2",
  },
  template: "",
  styles: `
    :host {
      display: block;
      position: relative;
      height: 4px;
      background: #cdd4d9;
    }

    :host(.lasts) {
      background: var(--mat-sys-on-surface-variant);

      &::after {
        position: absolute;
        inset: -2px 0 -2px auto;
        width: 2px;
        background: var(--mat-sys-error);
        content: "";
      }
    }
  `,
})
export class BreachBarComponent {
  readonly row = input.required<Breach>();
}

@Component({
  selector: "breach-time",
  imports: [BreachBarComponent],
  template: `
    {{ row().BreachTime }}
    <breach-bar [row]="row()" />
  `,
  styles: [styles, "breach-bar { margin-top: 6px }"],
})
export class BreachTimeComponent {
  readonly row = input.required<Breach>();
}

@Component({
  selector: "breach-working-state",
  imports: [WorkingStateComponent],
  template: `<zep-working-state [state]="row().Product?.ViewProductList?.CalculatedStatus" />`,
  styles,
})
export class BreachWorkingStateComponent {
  readonly row = input.required<Breach>();
}
