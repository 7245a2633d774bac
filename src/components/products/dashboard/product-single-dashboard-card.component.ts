/*
 * Shows the last value of one parameter as a tile, with its name and a picture above a drawing
 * that suits the unit. `drawing` chooses among the template's cases from the unit, the product
 * type's definition of the parameter and `gap`. The chosen case then reads what it needs: a dial
 * takes `number`, `scale` and `bands`, while the plain cases print the value itself. All of it is
 * derived from the inputs, the texts and the time in `Ages`, so the tile holds no state of its
 * own.
 */
import { Component, computed, inject, input } from "@angular/core";
import { MatIcon } from "@angular/material/icon";

import { ZepGaugeComponent } from "~/components/chart/zep-gauge.component";
import { TruncatePipe } from "~/components/list/value-pipes";
import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { SignalBarsComponent } from "~/components/vehicle/zep-map-popup/signal-bars.component";
import { ConstantParameterUnitTypes as Unit } from "~/models/constant-parameter-unit-types";
import type { PeriodicParameterValue, ProductTypeToParameterDefinition } from "~/models/system/records";
import { gapOf } from "~/models/value-gap";
import { Ages } from "~/providers/texts/ages";
import { Texts } from "~/providers/texts/texts";
import { BatteryLevelComponent } from "./battery-level.component";
import { bandsOf, scaleOf } from "./gauge-scale";

/** What a product last reported of a parameter, maybe written out for its tile. */
export type TileValue = Omit<PeriodicParameterValue, "Value"> & { Value: number | string | null };

// prettier-ignore
const pictures = new Map<number, string>([
  [Unit.rpm, "speed"], [Unit.kmh, "speed"], [Unit.celcius, "device_thermostat"], [Unit.percent, "percent"],
  [Unit.dynamicPercentage, "percent"], [Unit.kpa, "compress"], [Unit.bar, "compress"], [Unit.voltage, "bolt"],
  [Unit.milivoltage, "bolt"], [Unit.hour, "schedule"], [Unit.minute, "schedule"], [Unit.second, "schedule"],
  [Unit.kilometer, "route"], [Unit.liter, "local_gas_station"], [Unit.literPerHour, "local_gas_station"],
  [Unit.gph, "local_gas_station"], [Unit.openClose, "key"], [Unit.workingStatus, "key"], [Unit.onOff, "toggle_on"],
  [Unit.disableEnable, "toggle_on"], [Unit.gsm, "signal_cellular_alt"], [Unit.batteryLevel, "battery_full"],
  [Unit.angleDegree, "architecture"], [Unit.none, "tag"], [Unit.meter, "straighten"], [Unit.centimeter, "straighten"],
  [Unit.milimeter, "straighten"], [Unit.micrometer, "straighten"],
]);

/** What a product last reported of one parameter, drawn as its unit of measure asks for. */
@Component({
  selector: "product-single-dashboard-card-component",
  imports: [BatteryLevelComponent, CutTextDirective, MatIcon, SignalBarsComponent, TruncatePipe, ZepGaugeComponent],
  template: `
    <header>
      <b zepCutText>{{ name() }}</b>
      <mat-icon [svgIcon]="picture()" />
    </header>
    @let value = periodicParameterValue().Value;
    @switch (drawing()) {
      @case ("gauge") {
        <zep-gauge
          [value]="number()"
          [gap]="gap()"
          [min]="scale().min"
          [max]="scale().max"
          [divisions]="scale().divisions"
          [bands]="bands()"
          [name]="name()"
        />
        <small>{{ unit() }}</small>
      }
      @case ("gap") {
        <p>{{ gap() }}</p>
      }
      @case ("custom-label") {
        <p>{{ texts.get(periodicParameterValue().ParameterUnitType?.Name + "_" + value) }}</p>
      }
      @case ("standart") {
        <p>
          {{ value }}
          @if (periodicParameterValue().ParameterUnitTypeId !== none) {
            <small>{{ unit() }}</small>
          }
        </p>
      }
      @case ("gpsSignalSvg") {
        <zep-signal-bars [level]="number()" />
      }
      @case ("batteryLevel") {
        <zep-battery-level [level]="number()" />
      }
      @case ("toggle") {
        <!-- It tells how something stands and can't be pressed. -->
        @if (value === 0 || value === 1) {
          <span
            class="switch"
            role="img"
            [class.on]="value === 1"
            [attr.aria-label]="texts.get(value === 1 ? 'LCOD_LBL_TRUE' : 'LCOD_LBL_FALSE')"
          ></span>
        } @else {
          <p>-</p>
        }
      }
      @case ("plain") {
        <p>
          {{ value | truncate }} <small>{{ unit() }}</small>
        </p>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      align-content: start;
      gap: 4px;
    }

    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 8px;
      height: 20px;
    }

    b {
      font: var(--mat-sys-label-medium);
    }

    mat-icon {
      flex: none;
      width: 16px;
      height: 16px;
      color: var(--mat-sys-outline);
    }

    p {
      margin: 0;
      font: 600 18px/24px var(--mat-sys-title-large-font);
    }

    small {
      color: var(--mat-sys-on-surface-variant);
      font: 400 12px/16px var(--mat-sys-body-small-font);
    }

    /* Where it is wider than its place, it reaches beyond both sides alike. */
    zep-gauge {
      justify-self: center;
    }

    zep-gauge + small {
      margin-top: -2px;
      text-align: center;
    }

    zep-signal-bars,
    zep-battery-level {
      height: 20px;
      margin-top: 2px;
    }

    .switch {
      width: 36px;
      height: 20px;
      margin-top: 2px;
      border-radius: 10px;
      background: radial-gradient(circle at 10px, #fff 7px, transparent 7.5px) var(--zep-passive);
    }

    .on {
      background: radial-gradient(circle at 26px, #fff 7px, transparent 7.5px) var(--zep-on);
    }
  `,
})
export class ProductSingleDashboardCardComponent {
  /**
   * The value can be a number, text or null. `number` converts it for the drawings that need a
   * figure, and the others use it as it comes.
   */
  readonly periodicParameterValue = input.required<TileValue>();
  /**
   * The definitions of the whole product type; `#definition` looks up the one with this value's
   * `ParameterId` and may find none.
   */
  readonly productTypeToParameterDefinitions = input.required<readonly ProductTypeToParameterDefinition[]>();

  /** Whether the product's unit hears the product's own bus. */
  readonly isCanBusOn = input<boolean>();

  protected readonly texts = inject(Texts);
  readonly #ages = inject(Ages);
  /**
   * An empty text means that there is no gap, as `drawing` tests only whether this is truthy.
   * While nothing is known about the bus, `isCanBusOn` is undefined and goes to `gapOf` like that.
   */
  protected readonly gap = computed(() => gapOf(this.periodicParameterValue(), this.isCanBusOn(), this.#ages.now()));
  /**
   * Templates reach only members of the class, so the imported constant needs a field to be
   * compared with there.
   */
  protected readonly none = Unit.none;
  readonly #definition = computed(() =>
    this.productTypeToParameterDefinitions().find(
      ({ ParameterDefinition }) => ParameterDefinition?.ParameterId === this.periodicParameterValue().ParameterId,
    ),
  );
  /** In another unit than the type expects, a value is written as it is. */
  protected readonly drawing = computed(() => {
    const { ParameterUnitTypeId, ParameterUnitType } = this.periodicParameterValue();
    // Without a definition the left side is undefined and equals no unit id, so such a value is
    // drawn plain as well. So is a value in kPa where the type expects bar.
    const isMatch = this.#definition()?.ParameterDefinition?.ParameterUnitTypeId === ParameterUnitTypeId;
    // On a match the unit itself names its drawing. If it names none that the template knows, and
    // there is no gap, the tile shows only its header.
    const type = isMatch ? ParameterUnitType?.DashboardType : "plain";
    // A dial says by itself that it has nothing to tell.
    return this.gap() && type !== "gauge" ? "gap" : type;
  });
  protected readonly name = computed(() =>
    this.texts.name(this.periodicParameterValue().Parameter?.ParameterTranslation),
  );
  protected readonly unit = computed(() => this.texts.get(this.periodicParameterValue().ParameterUnitType?.Name ?? ""));
  /**
   * A unit without an entry in `pictures` gets the general picture.
   */
  protected readonly picture = computed(
    () => pictures.get(this.periodicParameterValue().ParameterUnitTypeId) ?? "tune",
  );
  /**
   * Null needs its own test because `Number(null)` is 0, which would put a dial at a reading that
   * was never sent. The text "12.5" becomes 12.5, and "abc" becomes undefined.
   */
  protected readonly number = computed(() => {
    const { Value } = this.periodicParameterValue();
    return Value === null || Number.isNaN(Number(Value)) ? undefined : Number(Value);
  });
  /**
   * The limits come from the definition, the unit from the value. Without a definition both limits
   * are undefined and `scaleOf` takes the usual range: bar then runs from 0 to 400 in 10 parts.
   * Limits of 0 and 32 for a voltage give 8 parts, since 32 divides by 8 but not by 10.
   */
  protected readonly scale = computed(() => {
    const { MinValue, MaxValue } = this.#definition() ?? {};
    return scaleOf(this.periodicParameterValue().ParameterUnitTypeId, MinValue, MaxValue);
  });
  /**
   * Not every stored band arrives here: `bandsOf` leaves out the widest one and those without any
   * width. Bands ending at 0.1, 0.8 and 1 lose the middle one.
   */
  protected readonly bands = computed(() => bandsOf(this.#definition()?.ColorJSON));
}
