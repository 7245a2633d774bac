/*
 * Shows a single measured value beside its name, time and position, or a waiting dial while
 * loading. All three texts are computed from the one value input, so they follow it together, and
 * the name and the date also go through the text and date services. Each text copes with a value
 * that has not arrived yet.
 */
import { Component, computed, inject, input } from "@angular/core";

import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { ParameterFaceComponent } from "~/components/vehicle/zep-map-card/parameter-face.component";
import { deviceTime } from "~/models/device-time";
import { roundedText } from "~/models/rounded-text";
import type { PeriodicParameterValue } from "~/models/system/records";
import { Dates } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";

/** A value with the place where it was measured. */
type PlacedValue = PeriodicParameterValue & { Latitude?: number | null; Longitude?: number | null };

/** One value of a vehicle, with what it is and when and where it was measured. */
@Component({
  selector: "zep-dashboard-card",
  imports: [CutTextDirective, ParameterFaceComponent, WaitingDialComponent],
  template: `
    @if (isLoading()) {
      <zep-waiting-dial />
    } @else {
      <zep-parameter-face [data]="ParameterValue()" [name]="name()" />
      <div>
        <b zepCutText>{{ name() }}</b>
        <time>{{ time() }}</time>
        <span>{{ position() }}</span>
      </div>
    }
  `,
  styles: `
    @use "theme/widths";

    :host {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 16px;
      align-items: center;
      min-height: 172px;
      padding: 16px;
      background: var(--mat-sys-surface);
    }

    zep-waiting-dial {
      grid-column: 1 / -1;
    }

    div {
      display: grid;
      gap: 8px;
      min-width: 0;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-body-small);
    }

    b {
      color: var(--mat-sys-on-surface);
      font: var(--mat-sys-title-large);
    }

    @include widths.phone {
      :host {
        grid-template-columns: minmax(0, 1fr);
      }
    }
  `,
})
export class ZepDashboardCardComponent {
  /**
   * Undefined until the parent binds it, hence the optional chaining in every computation below.
   */
  readonly ParameterValue = input<PlacedValue>();
  readonly isLoading = input(false);

  readonly #texts = inject(Texts);
  readonly #dates = inject(Dates);
  /**
   * The chain may end in undefined at any step, which `name` accepts in place of translation rows.
   */
  protected readonly name = computed(() => this.#texts.name(this.ParameterValue()?.Parameter?.ParameterTranslation));
  protected readonly time = computed(() => {
    const time = deviceTime(this.ParameterValue()?.DeviceDateTime);
    // An empty result of `deviceTime` is passed on as it is, so the date service is only asked to
    // format a time that exists.
    return time && this.#dates.text(time, "longDate");
  });
  protected readonly position = computed(() => {
    // Checking the type instead of truthiness keeps 0 as a real coordinate, on the equator or the
    // prime meridian; null and undefined become a dash.
    const [latitude, longitude] = [this.ParameterValue()?.Latitude, this.ParameterValue()?.Longitude].map((degrees) =>
      typeof degrees === "number" ? roundedText(degrees, 4) : "-",
    );
    // Without any value this reads "Lat: - Long: -".
    return `Lat: ${latitude} Long: ${longitude}`;
  });
}
