/*
 * Shows one maintenance of one product from the data that the dialog is opened with. The fields of
 * the class are set up in order: the row is taken out of the data, an upkeep record is built from
 * it, and the state and the amounts left are worked out from that record once. The phone number
 * and the history come from two resources that load apart from each other, so the figures stand
 * there at once and a failure of one leaves the other alone. The template only reads these fields,
 * and its retry button loads the history again.
 */
import { Component, computed, inject, resource } from "@angular/core";
import { MatButton } from "@angular/material/button";
import {
  MAT_DIALOG_DATA,
  MatDialogActions,
  MatDialogClose,
  MatDialogContent,
  MatDialogTitle,
} from "@angular/material/dialog";
import { MatIcon } from "@angular/material/icon";
import { RouterLink } from "@angular/router";

import { BaseComponent } from "~/components/base.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import { TypePictureComponent } from "~/components/products/type-picture.component";
import { deviceTime } from "~/models/device-time";
import { QueryBuilder } from "~/models/query/query-builder";
import { roundedText } from "~/models/rounded-text";
import { MaintenanceHistoryService } from "~/providers/entities/maintenance-history.service";
import { ProductService } from "~/providers/entities/product.service";
import { Dates } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";
import { MaintenanceChipComponent } from "./maintenance-chip.component";
import type { MaintenanceInfo } from "./maintenance-dialogs";
import { daysLeft, hoursLeft, stateOf, type Upkeep } from "./upkeep";

/** When a maintenance of a product is due, what was done last, and whom to call for the next. */
@Component({
  selector: "app-maintenance-info-dialog",
  imports: [
    FailureComponent,
    MaintenanceChipComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    MatDialogTitle,
    MatIcon,
    NothingFoundComponent,
    RouterLink,
    TypePictureComponent,
  ],
  template: `
    <h2 matDialogTitle>
      {{ texts.name(row.Maintenance?.MaintenanceTranslation) || texts.get("LCOD_LBL_MAINTENANCE") }}
    </h2>
    <mat-dialog-content>
      <section>
        <div class="product">
          <zep-type-picture [name]="row.Product?.ProductType?.Icon?.ImagePath" />
          <div>
            <strong>{{ row.Product?.Name || "-" }}</strong>
            <div>{{ row.Product?.SerialNo || "-" }}</div>
          </div>
        </div>
        <div class="left">
          <div>{{ summary() }}</div>
          <zep-maintenance-chip [row]="state" />
        </div>
        <dl>
          @for (fact of facts(); track fact.label) {
            <div>
              <dt>{{ texts.get(fact.label) }}</dt>
              <dd>{{ fact.text }}</dd>
            </div>
          }
          <div>
            <dt>{{ texts.own("authorizedService") }}</dt>
            <dd>
              @if (phone.hasValue() && phone.value() !== "-") {
                <a [href]="'tel:' + phone.value()"><mat-icon svgIcon="call" />{{ phone.value() }}</a>
              } @else {
                {{ phone.hasValue() ? "-" : "" }}
              }
            </dd>
          </div>
        </dl>
      </section>
      <section class="history">
        <h3>{{ texts.own("lastMaintenances") }}</h3>
        @let rows = histories.hasValue() ? histories.value() : undefined;
        @if (rows?.length === 0) {
          <zep-nothing-found />
        } @else if (rows) {
          <table>
            <thead>
              <tr>
                <th scope="col">{{ texts.get("LCOD_LBL_MAINTENANCE_NUMBER") }}</th>
                <th scope="col">{{ texts.get("LCOD_LBL_CURRENT_DATE") }}</th>
                <th scope="col" class="number">{{ texts.get("LCOD_LBL_MAINTENANCE_WORKING_HOUR") }}</th>
              </tr>
            </thead>
            <tbody>
              @for (done of rows; track done.Id) {
                <tr>
                  <td>{{ rows.length - $index }}. {{ texts.get("LCOD_LBL_MAINTENANCE") }}</td>
                  <td>{{ dayOf(done.MaintenanceDateTime) }}</td>
                  <td class="number">{{ done.MaintenanceWorkingHour ?? "-" }}</td>
                </tr>
              }
            </tbody>
          </table>
        } @else if (histories.error(); as error) {
          <zep-failure [error]="error" (retry)="histories.reload()" />
        } @else {
          <span class="zep-dial" role="status" [attr.aria-label]="texts.own('loading')"></span>
        }
      </section>
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      @if (zepIsAuthorized(abilities.maintenanceListView)) {
        <a
          matButton="outlined"
          routerLink="/maintenances/history"
          matDialogClose
          [queryParams]="{ maintenanceId: row.MaintenanceId, productId: row.ProductId }"
        >
          {{ texts.get("LCOD_LBL_MAINTENANCE_HISTORY") }}
        </a>
      }
      <button matButton="outlined" type="button" matDialogClose cdkFocusInitial>
        {{ texts.get("LCOD_LBL_CLOSE") }}
      </button>
    </mat-dialog-actions>
  `,
  styles: `
    @use "theme/widths";

    mat-dialog-content {
      display: grid;
      grid-template-columns: minmax(0, 320px) minmax(0, 1fr);
      gap: 32px;
    }

    .product {
      display: grid;
      grid-template-columns: 40px minmax(0, 1fr);
      gap: 12px;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-body-small);
      overflow-wrap: anywhere;

      strong {
        color: var(--mat-sys-on-surface);
        font: var(--mat-sys-title-large);
      }
    }

    .left {
      margin: 16px 0;

      div {
        margin-bottom: 4px;
        font: var(--mat-sys-headline-small);
      }
    }

    dl {
      margin: 0;

      div {
        display: flex;
        align-items: center;
        justify-content: space-between;
        gap: 16px;
        padding: 4px 0;
        border-top: 1px solid var(--mat-table-row-item-outline-color);
      }
    }

    dt {
      color: var(--mat-sys-on-surface-variant);
    }

    dd {
      margin: 0;
      text-align: end;
    }

    a[href^="tel"] {
      display: inline-flex;
      align-items: center;
      gap: 4px;
      color: var(--mat-sys-primary);
      text-decoration: none;

      mat-icon {
        width: 16px;
        height: 16px;
      }
    }

    .history {
      display: grid;
      grid-template-rows: auto 1fr;
      min-height: 200px;
    }

    .zep-dial {
      place-self: center;
    }

    h3 {
      margin: 0 0 8px;
      font: var(--mat-sys-title-small);
      font-weight: 600;
    }

    table {
      align-self: start;
      border-collapse: collapse;
    }

    thead th {
      white-space: normal;
    }

    th {
      position: sticky;
      top: 0;
      background: var(--mat-sys-surface);
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-label-medium);
    }

    th,
    td {
      height: 32px;
      padding: 0 16px 0 0;
      border-bottom: 1px solid var(--mat-table-row-item-outline-color);
      text-align: start;
      white-space: nowrap;

      &.number {
        padding: 0;
        text-align: end;
      }
    }

    // Beside each other the second part would be cut.
    @media (width < 768px) {
      mat-dialog-content {
        grid-template-columns: minmax(0, 1fr);
        gap: 24px;
      }
    }

    @include widths.phone {
      a[href^="tel"] {
        min-height: 32px;
      }

      th,
      td {
        padding-right: 8px;
      }
    }
  `,
})
export class MaintenanceInfoDialogComponent extends BaseComponent {
  /**
   * The type is only claimed here: the token carries whatever the opener passed, and nothing
   * checks it at run time. It has to stay the first field, because the ones below read it while
   * the component is being created.
   */
  readonly #data = inject<MaintenanceInfo>(MAT_DIALOG_DATA);
  protected readonly texts = inject(Texts);
  readonly #dates = inject(Dates);
  readonly #products = inject(ProductService);
  readonly #history = inject(MaintenanceHistoryService);
  /**
   * Has to be set before `#upkeep` and `state`, which read it in their own initialisers. The
   * loaders below read it too, and so does the template.
   */
  protected readonly row = this.#data.row;

  /**
   * Without `params` the loader depends on no signal, so it runs once for each dialog. "-" means
   * that the answer came without a number, and the template makes a `tel:` link of any other
   * value. While it loads and after a failure `hasValue()` is false and the place stays blank, so
   * "-" isn't shown before it is known.
   */
  protected readonly phone = resource({
    // `||` rather than `??`, so that an empty number becomes "-" as well as a missing one, and no
    // link without a number is drawn.
    loader: async () => (await this.#products.getProductServiceNumber(this.row.ProductId))?.UnitPhone || "-",
  });
  /**
   * The newest entries come first, and the template relies on that: it numbers them by
   * `rows.length - $index`, so three entries read 3, 2, 1 from the top. An empty list shows that
   * nothing was found, whereas an error shows the failure with its retry.
   */
  protected readonly histories = resource({
    loader: async () => {
      // Built inside the loader, so that each reload starts from a query of its own. Descending
      // order and a top of 5 belong together: in ascending order the same limit would fetch the
      // oldest entries.
      const query = new QueryBuilder().setSelect("*").setOrder("Id desc").setTop(5).setSkip(0);
      const { MaintenanceId, ProductId } = this.row;
      // The query has to be set before the entries are asked for, as the call itself only takes
      // the two ids. Both are needed, for the same maintenance occurs on many products.
      return (await this.#history.setQueryBuilder(query).getMaintenanceHistoryByMaintenance(MaintenanceId, ProductId))
        .dataList;
    },
  });

  /**
   * Brings the row into the form that the upkeep functions read. The row has its next hour as
   * `NextHour`, and they take `NextMaintenanceWorkingHour`. The two fields stand after the spread
   * so that they win over what the row may have under these names. Without a period of hours the
   * next hour becomes null: a `NextHour` of 1500 with a period of 0 isn't counted towards.
   */
  readonly #upkeep: Upkeep = {
    ...this.row,
    WorkingHour: this.#data.workingHour,
    NextMaintenanceWorkingHour: this.row.WorkingHourPeriod ? this.row.NextHour : null,
  };
  /**
   * An undefined `DayPeriod` is the sign that the periods aren't known, and then the state stays
   * undefined instead of being judged from nothing. Null or 0 is a known answer, so `stateOf`
   * still runs and may judge by the hours. The chip takes this object as its row, hence the
   * field's name.
   */
  protected readonly state = {
    FinalMaintenanceStatus: this.row.DayPeriod === undefined ? undefined : stateOf(this.#upkeep),
  };
  /** What is left until the maintenance is due; below 0 once it has passed. */
  readonly #left = { hours: whole(hoursLeft(this.#upkeep)), days: whole(daysLeft(this.#upkeep)) };
  /**
   * The keys and the names they are unpacked into must keep the same order. Both amounts are
   * always written, even if one isn't counted: with 120 hours left and no days it reads "120", the
   * hour's name, the word for or, "-" and the day's name.
   */
  protected readonly summary = computed(() => {
    const [hour, or, day] = ["LCOD_LBL_HOUR", "LCOD_LBL_OR", "LCOD_LBL_DAY"].map((key) => this.texts.get(key));
    return `${this.#left.hours} ${hour} ${or} ${this.#left.days} ${day}`;
  });
  /**
   * The template tracks these entries by `label`, so no two of them may share one.
   */
  protected readonly facts = computed(() => {
    const { WorkingHourPeriod, KmPeriod, DayPeriod } = this.row;
    // The filter drops undefined, null and 0 alike. With 250 hours, no kilometres and 0 days only
    // the row of the hours is left.
    const periods = [
      { label: "LCOD_LBL_WORKING_HOUR_PERIOD", value: WorkingHourPeriod, unit: "LCOD_LBL_HOUR" },
      { label: "LCOD_LBL_KM_PERIOD", value: KmPeriod, unit: "LCOD_LBL_KM" },
      { label: "LCOD_LBL_DAY_PERIOD", value: DayPeriod, unit: "LCOD_LBL_DAY" },
    ].filter(({ value }) => value);
    // These two rows stand there in any case, behind whichever periods are set. Their values are
    // already texts from `whole`, whereas the periods are still numbers, so comparing with "-" can
    // only match the former. Such a row gets no unit, while "0" keeps its unit because it is an
    // amount.
    return [
      ...periods,
      { label: "LCOD_LBL_REMAINING_HOUR", value: this.#left.hours, unit: "LCOD_LBL_HOUR" },
      { label: "LCOD_LBL_REMAINING_DAY", value: this.#left.days, unit: "LCOD_LBL_DAY" },
    ].map(({ label, value, unit }) => ({ label, text: value === "-" ? "-" : `${value} ${this.texts.get(unit)}` }));
  });

  /**
   * Entries hold their time as text, which goes through `deviceTime` before it is formatted. The
   * format asked for has the time of day as well, whatever the method's name says.
   */
  protected dayOf(time: string): string {
    return this.#dates.text(deviceTime(time), "dateTime");
  }
}

/** "-" where nothing is counted. */
function whole(amount?: number): string {
  // Compares with undefined instead of testing for truth, because 0 means due now and must not
  // look like an amount that nobody counts. Amounts below 0 pass through as well.
  return amount === undefined ? "-" : roundedText(amount, 0);
}
