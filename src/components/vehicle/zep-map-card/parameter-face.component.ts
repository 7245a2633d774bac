import { Component, computed, inject, input } from "@angular/core";

import { ArchGaugeComponent } from "~/components/chart/arch-gauge.component";
import { StateMarkComponent } from "~/components/vehicle/state-mark.component";
import type { PeriodicParameterValue } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";

/** From which value on the gauge has a colour, in the parameter's own unit. */
const thresholdConfig = [
  { from: 75.5, color: "var(--mat-sys-error)" },
  { from: 40, color: "#b98222" },
  { from: 0, color: "var(--zep-on)" },
];
const baseColor = "#8cfffb";

/** A value of a vehicle as its parameter's range asks for: a picture of on and off, a plain number, or a gauge. */
@Component({
  selector: "zep-parameter-face",
  imports: [ArchGaugeComponent, StateMarkComponent],
  template: `
    @let value = data()?.Value;
    @switch (face()) {
      @case ("picture") {
        @if (value === 0 || value === 1) {
          <zep-state-mark [isNamed]="true" [state]="value" />
          <span class="cdk-visually-hidden">{{ texts.own(value ? "running" : "stopped") }}</span>
        }
      }
      @case ("text") {
        @let text = plainText();
        <span class="plain" [style.--length]="text.length">{{ text }}</span>
      }
      @default {
        <zep-arch-gauge
          [value]="value"
          [min]="data()?.Parameter?.MinValue ?? 0"
          [max]="data()?.Parameter?.MaxValue ?? 0"
          [unit]="data()?.Parameter?.ValueUnit ?? ''"
          [color]="color()"
          [label]="name()"
        />
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      place-content: center;
      height: 172px;
    }

    .plain {
      // Long numbers are written smaller, never cut.
      font-size: min(50px, 420px / var(--length));
      font-weight: 600;
      line-height: 1;
    }

    zep-state-mark {
      width: 170px;
      height: 170px;
    }
  `,
})
export class ParameterFaceComponent {
  readonly data = input<PeriodicParameterValue>();
  readonly name = input.required<string>();

  protected readonly texts = inject(Texts);
  protected readonly face = computed(() => {
    const { MinValue, MaxValue } = this.data()?.Parameter ?? {};
    if (MinValue === 0 && MaxValue === 1) return "picture";
    return MinValue === 0 && MaxValue === 0 ? "text" : "gauge";
  });
  protected readonly plainText = computed(() => {
    const { Value = 0, Parameter } = this.data() ?? {};
    return `${Number(Value.toFixed(2))}${Parameter?.ValueUnit ?? ""}`;
  });
  protected readonly color = computed(() => {
    const value = this.data()?.Value ?? 0;
    return thresholdConfig.find(({ from }) => value >= from)?.color ?? baseColor;
  });
}
