/*
 * Lists the maintenance links of one product type together with those it inherits, and lets them
 * be added, changed and removed. The component registers itself as the TypeTab, through which
 * other parts can learn the product type. Reading goes through an overridden method, as the
 * request needs the id of the type. Changes run through the shared dialog, which gets a way to
 * read the link again before it is saved, and the list is read anew after a change.
 */
import { Component, forwardRef, inject, input } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import type { ZEPDataTableColumnData } from "~/components/list/zep-data-table/columns";
import { periodFields, periodLabels } from "~/components/maintenance/periods";
import { TypeTab } from "~/components/product-types/type-tab";
import { Abilities } from "~/models/abilities";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { MaintenanceToProductType } from "~/models/system/records";
import { MaintenanceService } from "~/providers/entities/maintenance.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { followed } from "~/providers/rest/written";
import { Texts } from "~/providers/texts/texts";
import { maintenanceDialog } from "./maintenance-dialog";
import type { MaintenanceDialogData } from "./product-type-maintenance-add-dialog.component";
import { ProductTypeMaintenanceAddComponent } from "./product-type-maintenance-add.component";

type Link = MaintenanceToProductType;
type Column = ZEPDataTableColumnData<Link>;

/**
 * Shared by the table and the workbook, so both name a maintenance in the same way.
 */
const which: readonly Column[] = [
  { name: "MaintenanceId", label: "LCOD_LBL_MAINTENANCE_ID", fxShow: "sm", sortDisabled: true },
  {
    name: "Maintenance.MaintenanceTranslation[0].Value",
    label: "LCOD_LBL_MAINTENANCE_NAME",
    fxShow: "xs",
    isName: true,
  },
  { name: "LocalMaintenanceNo", label: "LCOD_LBL_LOCAL_MAINTENANCE_NO", fxShow: "sm", sortDisabled: true },
];

/** When the products are warned of a maintenance, and within which limits it can be done. */
function limitColumn(measure: "Day" | "Km" | "WorkingHour", label: string): Column {
  // The column goes by the name of the warning period alone, though its text is made of three
  // fields.
  return {
    name: `Warning${measure}Period`,
    label,
    fxShow: "sm",
    // Warning, minimum and maximum keep their places: 10, none and 30 give "10 /  / 30". A limit
    // of 0 counts as a number and is shown; only when all three are absent is the cell null.
    value: (link) => {
      const limits = (["Warning", "Min", "Max"] as const).map((limit) => link[`${limit}${measure}Period`]);
      return limits.some((limit) => typeof limit === "number") ? limits.map((limit) => limit ?? "").join(" / ") : null;
    },
    isWhole: true,
    sortDisabled: true,
  };
}

/** The maintenance that the products of a type need: set for the type itself, or for one above it. */
@Component({
  selector: "product-type-maintenance-component",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
  providers: [{ provide: TypeTab, useExisting: forwardRef(() => ProductTypeMaintenanceComponent) }],
})
export class ProductTypeMaintenanceComponent extends BaseListPageComponent<Link> implements TypeTab {
  /**
   * A required input can't be read while the fields are being set, so the code below reads it only
   * inside functions.
   */
  readonly productTypeId = input.required<number>();

  readonly #types = inject(ProductTypeService);
  readonly #dialogs = inject(LazyDialogs);
  readonly #texts = inject(Texts);
  /**
   * There is no service for the frame to read from; the override of read takes its place.
   */
  readonly service = null;
  /**
   * With type 12 open, a link that carries ProductTypeId 5 comes from another type, and is
   * inherited.
   */
  readonly #isInherited = (link: Link) => link.ProductTypeId !== this.productTypeId();
  readonly #own = {
    authorizeAbility: Abilities.productTypeEdit,
    isDisabled: (link: Link) => !this.#isInherited(link),
  } as const;
  /**
   * The table packs the limits of each measure into one column, whereas the workbook gives each of
   * the period fields a column of its own.
   */
  readonly list: ListDefinition<Link> = {
    expand: `Maintenance($expand=${inject(MaintenanceService).expandNames("MaintenanceTranslation")})`,
    dataColumns: [
      ...which,
      ...(["WorkingHourPeriod", "KmPeriod", "DayPeriod"] as const).map(
        (name) => ({ name, label: periodLabels[name], fxShow: "xs", sortDisabled: true }) as const,
      ),
      limitColumn("Day", "LCOD_LBL_DAY_LIMIT"),
      limitColumn("Km", "LCOD_LBL_KM_LIMIT"),
      limitColumn("WorkingHour", "LCOD_LBL_WORKING_HOUR_LIMIT"),
    ],
    notExpandable: true,
    isInherited: this.#isInherited,
    actionColumns: [
      {
        ...this.#own,
        icon: "delete",
        tooltip: "LCOD_LBL_DELETE",
        onClick: (link) => this.removeMaintenanceItem(link),
      },
      {
        ...this.#own,
        icon: "edit",
        tooltip: "LCOD_LBL_UPDATE",
        onClick: (link) => this.changeMaintenanceItem(link),
      },
    ],
    filterString: ["Maintenance/Description"],
    langSearch: ["Maintenance/MaintenanceTranslation"],
    filterNumber: ["LocalMaintenanceNo", "MaintenanceId"],
    add: { ability: Abilities.productTypeEdit, at: ProductTypeMaintenanceAddComponent, beginsAnew: true },
    excel: {
      title: "LCOD_LBL_MAINTENANCE_LIST",
      order: "MaintenanceId",
      columns: [...which, ...periodFields.map((name) => ({ name, label: periodLabels[name] }))],
    },
  };

  async changeMaintenanceItem(link: Link): Promise<void> {
    // Made of the ids in the link itself, so it names exactly the row that was clicked.
    const address = `ProductTypes/${link.ProductTypeId}/Maintenances/${link.MaintenanceId}`;
    const data: MaintenanceDialogData = {
      name: this.#texts.name(link.Maintenance?.MaintenanceTranslation),
      stored: this.toChange(link, address, () => this.#readAgain(link)),
      // What is stored by now goes first and the edited periods over it. If somebody set DayPeriod
      // to 30 while it was empty and untouched here, the periods don't contain it and 30 survives,
      // while an edited 900 replaces the old value.
      save: async (periods, today) => {
        await this.#types.updateProductTypeMaintenance({ ...today, ...periods }, this.productTypeId());
        // Reached only when the update has succeeded; a failure goes back to the dialog, and the
        // list stays as it is.
        this.getEntities();
      },
    };
    await this.#dialogs.open(maintenanceDialog, { width: "1000px", data });
  }

  /**
   * Takes only the maintenance from the row; the product type is that of the tab.
   */
  removeMaintenanceItem({ MaintenanceId }: Link): Promise<boolean> {
    const removal = this.#types.removeProductTypeMaintenance(MaintenanceId, this.productTypeId());
    return followed(removal, () => this.getEntities());
  }

  /**
   * Passes the query of the frame on unchanged and adds the product type, whose current id is read
   * for each request.
   */
  protected override read(query: QueryBuilder): Promise<Response<Link>> {
    return this.#types.getProductTypesMaintenances(this.productTypeId(), query);
  }

  /** Where the type has lost it, one above may still have its own, which is another. */
  #readAgain({ ProductTypeId, MaintenanceId }: Link): Promise<Response<Link>> {
    // Both ids are needed. For type 12 and maintenance 15 an empty answer then means that this
    // very link is gone, even if type 5 above has one for 15.
    const filter = `ProductTypeId eq ${ProductTypeId} and MaintenanceId eq ${MaintenanceId}`;
    return this.read(new QueryBuilder().setSelect("*").setFilter(filter));
  }
}
