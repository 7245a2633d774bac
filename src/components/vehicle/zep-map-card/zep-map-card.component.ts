import { Component, computed, inject, input, linkedSignal, output, signal } from "@angular/core";
import { MatButton, MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { deviceTime } from "~/models/device-time";
import type { Draft } from "~/models/draft";
import type { Parameter, PeriodicParameterValue, ProductChart } from "~/models/system/records";
import { ParameterService } from "~/providers/entities/parameter.service";
import { Dates } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";
import { ParameterFaceComponent } from "./parameter-face.component";

/** Which parameter a card shows. One that isn't stored yet has no id. */
export type ChartRow = Omit<Draft<ProductChart>, "Id"> & { Id?: number | null };

/** One place for a card: both are missing where nothing was chosen yet. */
export interface ChartSlot {
  chart?: ChartRow;
  /** The newest value of the chart's parameter. */
  data?: PeriodicParameterValue;
}

/** A card with two faces: a value of a vehicle, and the choice of what it shows. */
@Component({
  selector: "zep-map-card",
  imports: [CutTextDirective, MatButton, MatIcon, MatIconButton, ParameterFaceComponent, ZepAutoCompleteComponent],
  templateUrl: "./zep-map-card.component.html",
  styleUrl: "./zep-map-card.component.scss",
})
export class ZepMapCardComponent {
  readonly ProductChart = input<ChartSlot>({});
  readonly SaveOrUpdateChart = output<ChartRow>();

  protected readonly texts = inject(Texts);
  protected readonly parameters = inject(ParameterService);
  readonly #dates = inject(Dates);

  /** An empty place opens on its picker; what was stored shows at once. */
  protected readonly isBack = linkedSignal(() => !this.ProductChart().chart);
  protected readonly selectedObj = signal<Picked<Parameter>>(null);
  protected readonly picked = computed(() => pickedOf(this.selectedObj()));

  protected readonly data = computed(() => this.ProductChart().data);
  protected readonly name = computed(() => this.texts.name(this.data()?.Parameter?.ParameterTranslation) || "---");
  protected readonly time = computed(() => {
    const time = deviceTime(this.data()?.DeviceDateTime);
    return time ? this.#dates.text(time, "longDate") : "---";
  });
  protected save({ Id: ParameterId }: Parameter): void {
    const { chart } = this.ProductChart();
    // A copy: when it can't be stored, the place must still show what it did.
    this.SaveOrUpdateChart.emit(chart ? { ...chart, ParameterId } : { Id: null, ParameterId, StatusId: 1 });
  }
}
