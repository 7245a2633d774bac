/*
 * Shows the product types linked to one maintenance with a kilometre field each, and saves all
 * fields together. The loaded record becomes a draft of periods, the template shows one row for
 * each period, and on saving the periods are merged into a copy of the record. The set of links
 * always comes from the record and only the kilometres come from the form. Until a record is
 * there, the page isn't ready.
 */
import { Component, computed, inject } from "@angular/core";
import { FormField } from "@angular/forms/signals";
import { MatButton } from "@angular/material/button";
import { RouterLink } from "@angular/router";

import { ZepNumberFieldComponent } from "~/components/fields/zep-number-field/zep-number-field.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { ZepDetailPageComponent } from "~/components/frames/zep-detail-page/zep-detail-page.component";
import { Abilities } from "~/models/abilities";
import type { Maintenance } from "~/models/system/records";
import { MaintenanceService } from "~/providers/entities/maintenance.service";
import { expandedMaintenance } from "./expanded-maintenance";

/** After how many kilometres each product type needs a maintenance, all types at once. */
@Component({
  selector: "maintenance-period-detail",
  imports: [FormField, MatButton, RouterLink, ZepDetailPageComponent, ZepNumberFieldComponent],
  template: `
    <header>
      @if (record(); as maintenance) {
        <h2>{{ texts.name(maintenance.MaintenanceTranslation) || "-" }}</h2>
        <a matButton="outlined" [routerLink]="['/maintenances/definitions', maintenance.Id]">
          {{ texts.get("LCOD_LBL_BACK") }}
        </a>
      }
    </header>
    <zep-detail-page [page]="this">
      <div class="types">
        @for (period of form.periods; track period) {
          @let type = texts.name(period().value().ProductType?.ProductTypeTranslation) || "-";
          <div role="group" [attr.aria-label]="type">
            <b>{{ type }}</b>
            <zep-number-field label="LCOD_LBL_KM_PERIOD" unit="LCOD_LBL_KM" [formField]="period.KmPeriod" />
          </div>
        }
      </div>
    </zep-detail-page>
  `,
  styles: `
    @use "theme/widths";

    :host {
      display: grid;
      grid-template: auto minmax(0, 1fr) / minmax(0, 1fr);
      height: 100%;
    }

    zep-detail-page {
      grid-row: 2;
    }

    header {
      display: flex;
      align-items: center;
      gap: 16px;
      min-height: 56px;
      padding: 0 16px 0 24px;
      background: var(--mat-sys-surface);
    }

    h2 {
      flex: 1;
      margin: 0;
      font: var(--mat-sys-headline-small);
      overflow-wrap: anywhere;
    }

    .types {
      grid-column: 1 / -1;
      max-width: 560px;
      margin-block: -16px -12px;
    }

    .types > div {
      display: grid;
      grid-template-columns: minmax(0, 1fr) 200px;
      align-items: center;
      gap: 16px;
      padding: 10px 0 6px;
    }

    .types > :not(:last-child) {
      border-bottom: 1px solid var(--mat-sys-outline-variant);
    }

    /* The row has a line of its own. */
    .zep-reading {
      --mat-sys-outline-variant: transparent;
    }

    b {
      font: var(--mat-sys-title-small);
      overflow-wrap: anywhere;
    }

    @include widths.phone {
      header {
        padding-left: 16px;
      }

      .types > div {
        grid-template-columns: minmax(0, 1fr) 160px;
      }
    }
  `,
})
export class MaintenancePeriodDetailPage extends BaseDetailPageComponent<Maintenance> {
  /**
   * The related data has to be asked for here: the form takes the links and the names of their
   * types from the record, and a record without links gives no rows.
   */
  readonly service = inject(MaintenanceService).withRelated(expandedMaintenance);
  readonly detail = {
    link: "/maintenances/definitions",
    title: "LCOD_LBL_EDIT_PERIODS",
    edit: Abilities.maintenanceEdit,
    add: Abilities.maintenanceAdd,
  };
  /** Periods belong to a stored maintenance. */
  override readonly isReady = computed(() => !!this.record());
  /**
   * Each link becomes one row. A stored 0 is shown as an empty field, just like a missing period,
   * and the type's id goes along so that `body` can match the row with its link again.
   */
  readonly form = this.createForm({
    draft: (maintenance) => ({
      periods: (maintenance?.MaintenanceToProductType ?? []).map((link) => ({
        ProductTypeId: link.ProductTypeId,
        ProductType: link.ProductType,
        KmPeriod: link.KmPeriod || null,
      })),
    }),
    lists: { periods: { about: "ProductTypeId", says: ["KmPeriod"], isGiven: true } },
    // The other fields of the record are sent back as they were read. The links are mapped from
    // the record, so three links stay three even if the draft held fewer periods.
    body: ({ periods }, maintenance) => ({
      ...maintenance,
      // A list without some of the types could take the maintenance away from them.
      MaintenanceToProductType: maintenance?.MaintenanceToProductType?.map((link) => {
        // Found by type and not by position, so the order of the rows doesn't matter. A type
        // without a row gives undefined.
        const km = periods.find(({ ProductTypeId }) => ProductTypeId === link.ProductTypeId)?.KmPeriod;
        // Only a positive number is kept: 60000 stays 60000, whereas 0, -1 and an empty field
        // become null.
        return { ...link, KmPeriod: km && km > 0 ? km : null };
      }),
    }),
    update: (maintenance, id) => this.service.updateMaintenance(maintenance, id),
  });
}
