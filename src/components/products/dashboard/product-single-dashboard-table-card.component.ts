/*
 * Lists the hour counters of a product, each with its name above its total. `shownCounters` picks
 * them out of the values with the help of the type's definitions, and `parameterList` makes each
 * one a row that the template can print directly. A row has either hours followed by the word for
 * them, or a gap that takes the place of both. How many stand side by side depends on the width of
 * the component itself and on how many there are.
 */
import { Component, computed, inject, input } from "@angular/core";
import { MatIcon } from "@angular/material/icon";

import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { ConstantProductParameter } from "~/models/constant-product-parameter";
import type { PeriodicParameterValue, ProductTypeToParameterDefinition } from "~/models/system/records";
import { gapOf } from "~/models/value-gap";
import { Ages } from "~/providers/texts/ages";
import { Texts } from "~/providers/texts/texts";
import { shownCounters } from "./tile-values";

/** The hour counters of a product that its type shows, side by side. */
@Component({
  selector: "product-single-dashboard-table-card",
  imports: [CutTextDirective, MatIcon],
  template: `
    @for (row of parameterList(); track row.id) {
      <div>
        <b zepCutText>{{ row.name }}</b>
        <p [title]="texts.get('LCOD_LBL_TOTAL_WORKING_HOURS')">
          <mat-icon svgIcon="schedule" />
          {{ row.gap || row.TotalWorkingHour }}
          @if (!row.gap) {
            <small>{{ hourWord }}</small>
          }
        </p>
      </div>
    }
  `,
  styles: `
    @use "theme/widths";

    :host {
      container-type: inline-size;
      display: flex;
      flex-wrap: wrap;
      gap: 12px 1%;
      padding: 12px 24px;
    }

    // A few have more room between them.
    :host:not(:has(> :nth-child(4))) {
      column-gap: 3%;
    }

    /* The share of the row that each has. */
    div {
      box-sizing: border-box;
      width: 47%;
      min-width: 0;
    }

    @container (width >= 900px) {
      div {
        width: 30%;
      }
    }

    @container (width >= 1200px) {
      :host:has(> :nth-child(4)) div {
        width: 24%;
      }

      :host:has(> :nth-child(5)) div {
        width: 19%;
      }
    }

    @container (width >= 1850px) {
      :host:host div {
        width: 15%;
      }
    }

    b {
      display: block;
      font: var(--mat-sys-label-medium);
      line-height: 20px;
    }

    p {
      display: flex;
      align-items: center;
      gap: 6px;
      margin: 4px 0 0;
      font: 600 18px/24px var(--mat-sys-title-large-font);
    }

    mat-icon {
      flex: none;
      width: 16px;
      height: 16px;
      color: var(--mat-sys-outline);
    }

    small {
      color: var(--mat-sys-on-surface-variant);
      font: 400 12px/16px var(--mat-sys-body-small-font);
    }

    @include widths.phone {
      :host {
        padding: 12px 16px;
      }
    }
  `,
})
export class ProductSingleDashboardTableCardComponent {
  readonly periodicParameterValues = input.required<readonly PeriodicParameterValue[]>();
  readonly productTypeToParameterDefinitions = input.required<readonly ProductTypeToParameterDefinition[]>();

  /** Whether the product's unit hears the product's own bus. */
  readonly isCanBusOn = input<boolean>();

  /**
   * Has to stay above `hourWord`, which reads it while the fields are being set in the order they
   * are written.
   */
  protected readonly texts = inject(Texts);
  readonly #ages = inject(Ages);
  protected readonly hourWord = this.texts.get("LCOD_LBL_HOUR").toLocaleLowerCase(this.texts.currentLanguage);
  protected readonly parameterList = computed(() =>
    shownCounters(this.periodicParameterValues(), this.productTypeToParameterDefinitions()).map((value) => {
      // May be a dash in place of hours, which the gap below takes over.
      const TotalWorkingHour = ConstantProductParameter.checkHour(value.Value, value.ParameterUnitType);
      const name = this.texts.name(value.Parameter?.ParameterTranslation);
      // What `gapOf` says comes first. If it says nothing but the hours are a dash, the dash
      // becomes the gap, so the word for hours doesn't follow it. Otherwise the gap is empty,
      // which is falsy, and the template prints the hours with their word.
      const gap = gapOf(value, this.isCanBusOn(), this.#ages.now()) || (TotalWorkingHour === "-" ? "-" : "");
      // The template tracks rows by `id`, so a counter keeps its element when newer values arrive.
      // That relies on each parameter occurring once in the list.
      return { id: value.ParameterId, name, TotalWorkingHour, gap };
    }),
  );
}
