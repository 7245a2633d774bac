/*
 * Gathers what the window over one vehicle shows and turns it into short texts. The latest
 * parameter values are read first; once they are there, the maintenances and the debts are read
 * side by side. Fuel, signal, working hours and the next maintenance are all computed from those
 * values, while the ignition state comes from the product row and the clock. Two methods lead on,
 * to the page's drawer and to the report.
 */
import { Component, computed, inject, input, resource } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { Router } from "@angular/router";

import { BaseComponent } from "~/components/base.component";
import { TruncatePipe } from "~/components/list/value-pipes";
import { withPeriods } from "~/components/maintenance/product-upkeep";
import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { FailureComponent } from "~/components/notices/failure.component";
import { holderOf } from "~/components/operators/debt-state";
import type { MapHost } from "~/components/vehicle/map-host";
import { MapWindowHeadComponent } from "~/components/vehicle/map-window-head.component";
import { StateMarkComponent } from "~/components/vehicle/state-mark.component";
import { Abilities } from "~/models/abilities";
import { ConstantParameters } from "~/models/constant-parameters";
import { ConstantProductParameter } from "~/models/constant-product-parameter";
import { QueryBuilder } from "~/models/query/query-builder";
import { stateNow } from "~/models/state-now";
import { shapeOfState } from "~/models/state-shapes";
import type { GpsListRow, Maintenance, PeriodicParameterValue } from "~/models/system/records";
import { gapOf, hasBus } from "~/models/value-gap";
import { DebtService } from "~/providers/entities/debt.service";
import { MaintenanceListService } from "~/providers/entities/maintenance-list.service";
import { PeriodicParameterValueService } from "~/providers/entities/periodic-parameter-value.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { readValue } from "~/providers/rest/read-value";
import { Ages } from "~/providers/texts/ages";
import { Texts } from "~/providers/texts/texts";
import { nextMaintenance } from "./next-maintenance";
import { SignalBarsComponent } from "./signal-bars.component";

/** What stands in the window over a vehicle on the map: its present state at a glance, and the ways to more. */
@Component({
  selector: "app-zep-map-popup",
  imports: [
    CutTextDirective,
    FailureComponent,
    MapWindowHeadComponent,
    MatButton,
    MatIcon,
    SignalBarsComponent,
    StateMarkComponent,
  ],
  templateUrl: "./zep-map-popup.component.html",
  styleUrl: "./zep-map-popup.component.scss",
})
export class ZepMapPopupComponent extends BaseComponent {
  readonly mapPage = input.required<MapHost>();
  /**
   * The requests hang on this id, while the type and the ignition state come from the product row,
   * so both inputs must be of the same vehicle.
   */
  readonly productId = input.required<number>();
  readonly product = input.required<GpsListRow>();

  protected readonly texts = inject(Texts);
  /**
   * A template reaches only members of its class, so the constant is handed on here.
   */
  protected readonly reportView = Abilities.reportView;
  readonly #ages = inject(Ages);
  readonly #router = inject(Router);
  readonly #values = inject(PeriodicParameterValueService);
  readonly #types = inject(ProductTypeService);
  readonly #maintenances = inject(MaintenanceListService);
  readonly #debts = inject(DebtService);

  protected readonly latest = resource({
    params: () => this.productId(),
    loader: async ({ params }) => {
      // With the highest value first, #valueOf, which searches from the end, picks the lowest of
      // several rows for one parameter: of 80 and 20 it takes 20.
      const query = new QueryBuilder().setExpand("ParameterUnitType, Parameter").setOrder("Value desc").setSkip(0);
      return (await this.#values.setQueryBuilder(query).getProductPeriodicParameterValues(params)).dataList;
    },
  });

  /** The rest is asked for only once there are values: it would tell nothing without them. */
  readonly #known = computed(() => (this.latest.hasValue() ? this.productId() : undefined));

  protected readonly maintenance = resource({
    // While this is undefined the resource stays idle and its loader doesn't run. A new vehicle
    // clears the values first, so the maintenances wait again.
    params: () => this.#known(),
    loader: async ({ params }) => {
      // A loader isn't tracked: a new product row with the same id doesn't start this request
      // again.
      const periods = await this.#periods(this.product().ProductTypeId);
      const query = new QueryBuilder().setOrder("MaintenanceDateTime desc").setSkip(0);
      const { dataList } = await this.#maintenances.setQueryBuilder(query).getProductMaintenances(params);
      // Both lists are kept as one value, so minRemainingTime never sees maintenances without
      // their periods. If either request fails, the whole resource fails and is retried as one.
      return { periods, done: dataList };
    },
  });

  protected readonly debtList = resource({
    params: () => this.#known(),
    // The id only decides when to ask. The query doesn't name the vehicle, so operator has to pick
    // its rows from the answer.
    loader: async () => {
      const query = new QueryBuilder()
        .setFilter("(DebtStatusId eq 1)")
        .setExpand("DebtStatus, Product, UserOperator")
        .setSkip(0);
      return this.#debts.find(query);
    },
  });

  /**
   * The time is read as part of the computation, so the state can change with the clock while the
   * row stays the same.
   */
  protected readonly ignitionStatus = computed(() => stateNow(this.product(), this.#ages.now()));
  /**
   * A state without a shape gets no words either.
   */
  protected readonly ignitionText = computed(() =>
    shapeOfState(this.ignitionStatus())
      ? ConstantProductParameter.generateWorkingStatusLabel(this.ignitionStatus(), this.texts)
      : "",
  );

  protected readonly fuelLevel = computed(() => {
    const fuel = this.#valueOf(ConstantParameters.fuelLevel);
    // An empty string from #gapOf means that the value can be shown; any other text, such as "--",
    // takes the place of the figure and its percent sign.
    return this.#gapOf(fuel) || `${new TruncatePipe().transform(fuel?.Value)} %`;
  });
  protected readonly signal = computed(() => this.#valueOf(ConstantParameters.signalLevel));
  protected readonly workingHour = computed(() => {
    const row = this.#valueOf(ConstantParameters.workingHour);
    const hours = this.#gapOf(row) || ConstantProductParameter.checkHour(row?.Value, row?.ParameterUnitType);
    // Only a number gets the unit: 1.5 is followed by the word for hours, while a text such as
    // "--" stays as it is.
    return Number.isNaN(Number(hours)) ? hours : `${hours} ${this.texts.get("LCOD_LBL_HOUR")}`;
  });

  protected readonly minRemainingTime = computed(() => {
    // Undefined means not read yet or failed, which differs from an empty list, for which
    // nextMaintenance has words of its own. The check must also come first because value() throws
    // on a failed resource.
    if (!this.maintenance.hasValue()) return undefined;
    const { periods, done } = this.maintenance.value();
    const values = readValue(this.latest);
    return nextMaintenance(
      done.map((row) => withPeriods(row, periods, values)),
      this.texts,
    );
  });

  protected readonly operator = computed(() => {
    // A list that isn't there counts as empty, so holderOf then gets no rows.
    const list = readValue(this.debtList) ?? [];
    return holderOf(list.filter(({ ProductId }) => ProductId === this.productId()));
  });

  /** Shows all of the vehicle in the drawer, whichever the window has room for. */
  openDrawer(): void {
    // ZepMapFrameComponent reads the mobile signal on phones and this one elsewhere, so setting
    // both spares a check of the screen here.
    this.mapPage().rightOpened.set(true);
    this.mapPage().rightOpenedMobile.set(true);
  }

  goSingleProductDashboard(): void {
    void this.#router.navigate(["/reports/working-report-detail", this.productId()]);
  }

  #gapOf(value: PeriodicParameterValue | undefined): string {
    // The whole list is needed beside the single value, since another parameter's row can tell
    // that the unit doesn't hear the vehicle's bus, and then the fuel level is withheld.
    return gapOf(value, hasBus(readValue(this.latest) ?? []), this.#ages.now());
  }

  #valueOf(parameter: number) {
    // Before the values have come, or after they failed, each parameter is simply undefined, and
    // the callers have to cope with that.
    return this.latest.hasValue()
      ? this.latest.value().findLast(({ ParameterId }) => ParameterId === parameter)
      : undefined;
  }

  async #periods(typeId: number | null) {
    // Without a type there is nothing to ask for, and the maintenances are still read, just with
    // no periods to join to them.
    if (typeId === null) return [];
    const names = this.#types.expandNames<Maintenance>("MaintenanceTranslation");
    // The expansion is nested: each row brings its Maintenance, and that one brings its
    // translations under the names given by the service.
    const query = new QueryBuilder().setSelect("*").setExpand(`Maintenance($expand=${names})`);
    return (await this.#types.getProductTypesMaintenances(typeId, query)).dataList;
  }
}
