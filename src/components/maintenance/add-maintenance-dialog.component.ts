/*
 * Collects what was done in a maintenance and writes it in two steps, the row of the history and
 * then the state of the upkeep. The chosen maintenance and product drive two reads: the link
 * between the maintenance and the product's type, and the hours the product has worked. Their
 * results decide whether kilometres are asked for, which hours pass and whether the product is
 * accepted. Hours that were read also flow into the form, as long as the user has not typed his
 * own. Rows that were sent are kept while the dialog lives and go along with each further try.
 */
import { Component, computed, effect, inject, resource, type ResourceRef, untracked } from "@angular/core";
import { FormField, hidden, min, required, validate } from "@angular/forms/signals";
import { MatButton } from "@angular/material/button";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";
import { subMinutes } from "date-fns";

import { type Picked, picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { ZepDateFieldComponent } from "~/components/fields/zep-date-field/zep-date-field.component";
import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { ZepLongTextComponent } from "~/components/fields/zep-long-text/zep-long-text.component";
import { ZepNumberFieldComponent } from "~/components/fields/zep-number-field/zep-number-field.component";
import { ZepProductAutoCompleteComponent } from "~/components/fields/zep-product-auto-complete/zep-product-auto-complete.component";
import { NoteComponent } from "~/components/notices/note.component";
import { isoLocal } from "~/models/iso-local";
import { Kept } from "~/models/kept";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Maintenance, MaintenanceToProductType, Product } from "~/models/system/records";
import {
  added,
  type DoneMaintenance,
  MaintenanceHistoryService,
} from "~/providers/entities/maintenance-history.service";
import { MaintenanceService } from "~/providers/entities/maintenance.service";
import { PeriodicParameterValueService } from "~/providers/entities/periodic-parameter-value.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { ProductService } from "~/providers/entities/product.service";
import { readValue } from "~/providers/rest/read-value";
import { Texts } from "~/providers/texts/texts";
import { doneByNow } from "./done-by-now";
import type { KnownMaintenance } from "./maintenance-dialogs";
import { workingHourOf } from "./upkeep";
import { UpkeepState } from "./upkeep-state";

/** No machine has worked longer. */
const MAX_HOURS = 1_000_000;

/**
 * What the fields hold while the user is still writing. Hours, kilometres and date are null when
 * their field is empty; #save relies on the rules of the form to have ruled out an empty date.
 */
interface Entries {
  maintenance: Picked<Maintenance>;
  product: Picked<Product>;
  CurrentHour: number | null;
  CurrentKm: number | null;
  StartDate: Date | null;
  Description: string;
}

/** Writes down a maintenance that was done on a product: in its history, and as the one from which the next is counted. */
@Component({
  selector: "app-add-maintenance-dialog",
  imports: [
    FormField,
    MatButton,
    NoteComponent,
    ZepAutoCompleteComponent,
    ZepDateFieldComponent,
    ZepFormDialogComponent,
    ZepLongTextComponent,
    ZepNumberFieldComponent,
    ZepProductAutoCompleteComponent,
  ],
  template: `
    <zep-form-dialog action="LCOD_LBL_SAVE" [title]="texts.own('recordMaintenance')" [form]="form">
      <zep-auto-complete
        isLanguage
        label="LCOD_LBL_MAINTENANCE"
        [displayName]="['MaintenanceTranslation', 'Value']"
        [service]="definitions"
        [formField]="form.maintenance"
        (valueChange)="typeIds.forget()"
      />
      <div>
        <zep-product-auto-complete
          label="LCOD_LBL_PRODUCT"
          [customSearch]="findProducts"
          [searchParam]="maintenance()?.Id"
          [formField]="form.product"
          [attr.cdkFocusInitial]="known.maintenance && ''"
          (onSelected)="chooseProduct($event)"
        />
        @if (link.error() || worked.error()) {
          <zep-note icon="error" role="alert">
            {{ texts.own("recordFailed") }}
            <button matButton type="button" (click)="readAgain()">{{ texts.own("tryAgain") }}</button>
          </zep-note>
        } @else if (note(); as note) {
          <zep-note icon="warning" role="status">{{ note }}</zep-note>
        }
      </div>
      <div class="measures">
        <zep-number-field
          label="LCOD_LBL_MAINTENANCE_WORKING_HOUR"
          unit="LCOD_LBL_HOUR"
          [formField]="form.CurrentHour"
        />
        @if (!form.CurrentKm().hidden()) {
          <zep-number-field label="LCOD_LBL_MAINTENANCE_KM" unit="LCOD_LBL_KM" [formField]="form.CurrentKm" />
        }
        <zep-date-field clockAvailable label="LCOD_LBL_MAIN_DATE" [formField]="form.StartDate" />
      </div>
      <zep-long-text label="LCOD_LBL_DESCRIPTION" [formField]="form.Description" />
    </zep-form-dialog>
  `,
  styles: `
    @use "theme/widths";

    .measures {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: inherit;
    }

    zep-note {
      align-items: center;
    }

    @include widths.phone {
      .measures {
        grid-template-columns: minmax(0, 1fr);
      }
    }
  `,
})
export class AddMaintenanceDialogComponent {
  protected readonly texts = inject(Texts);
  protected readonly definitions = inject(MaintenanceService);
  readonly #history = inject(MaintenanceHistoryService).withRelated();
  readonly #state = new UpkeepState(added);
  readonly #products = inject(ProductService);
  readonly #types = inject(ProductTypeService);
  readonly #values = inject(PeriodicParameterValueService);

  protected readonly known = inject<KnownMaintenance>(MAT_DIALOG_DATA);
  /** Whoever comes from the machine has just finished. */
  readonly #opened = subMinutes(new Date(), 2);
  /**
   * Made here because it injects, and above the form because the rules call it on the path of the
   * date.
   */
  readonly #doneByNow = doneByNow();
  /** The product that was chosen last. */
  #productId = this.known.product?.Id;
  /** All that was sent: the answer to it may have been lost. */
  readonly #sent: DoneMaintenance[] = [];

  protected readonly form = dialogForm<Entries>({
    draft: {
      maintenance: this.known.maintenance ?? null,
      product: this.known.product ?? null,
      CurrentHour: 1,
      CurrentKm: 0,
      StartDate: this.#opened,
      Description: "",
    },
    // isKnown, link and worked are set further down in the class. The rules name them only inside
    // functions, so they are read when a rule is judged and not while the form is being built.
    rules: (path) => {
      required(path.maintenance);
      picked(path.maintenance);
      required(path.product);
      picked(path.product);
      // The text below the field tells what is wrong.
      validate(path.product, () => (this.isKnown() ? undefined : { kind: "unknown", message: "" }));
      // Lets 0 pass. Whether 0 hours are enough depends on the product's type, which #judgeHours
      // looks up.
      min(path.CurrentHour, 0);
      required(path.CurrentHour, { message: this.texts.get("LCOD_LBL_WARNING_REQUIRED_WORKING_HOUR") });
      validate(path.CurrentHour, ({ value }) => this.#judgeHours(value()));
      // A hidden field does not count towards the validity of the form, so the two rules below
      // can't block a maintenance that isn't counted in kilometres.
      hidden(path.CurrentKm, () => !this.#counts("KmPeriod"));
      required(path.CurrentKm);
      // The draft begins with 0, which required() takes for a filled field. This rule makes the
      // user replace it.
      validate(path.CurrentKm, ({ value }) => (value() === 0 ? { kind: "required" } : undefined));
      required(path.StartDate);
      this.#doneByNow(path.StartDate);
    },
    send: (entries) => this.#save(entries),
  });

  protected readonly maintenance = computed(() => pickedOf(this.form.maintenance().value()));
  protected readonly product = computed(() => pickedOf(this.form.product().value()));

  /** How often the products of this type need the maintenance; nothing when they don't. */
  protected readonly link: ResourceRef<MaintenanceToProductType | undefined> = resource({
    // Without both ids the params are undefined and the resource stays idle, with no request. A
    // change of either id starts a new read.
    params: () => {
      const [maintenanceId, typeId] = [this.maintenance()?.Id, this.product()?.ProductTypeId];
      return maintenanceId && typeId ? { maintenanceId, typeId } : undefined;
    },
    loader: async ({ params: { maintenanceId, typeId } }) => {
      const query = new QueryBuilder().setSelect("*").setFilter(`MaintenanceId eq ${maintenanceId}`);
      // An empty list gives undefined: the resource is then resolved without a value, which means
      // that this type doesn't need the maintenance.
      return (await this.#types.getProductTypesMaintenances(typeId, query)).dataList.at(0);
    },
  });
  /** What the product has worked until now. */
  protected readonly worked: ResourceRef<number | undefined> = resource({
    params: () => this.product()?.Id,
    loader: async ({ params }) => {
      const values = this.#values.withRelated();
      const hours = workingHourOf((await values.getProductPeriodicParameterValues(params)).dataList);
      // The rounded hours are both what is filled in and the upper limit: 1203.6 becomes 1204, and
      // 1204 is accepted. Unknown hours stay undefined, as rounding them would give NaN.
      return hours === undefined ? undefined : Math.round(hours);
    },
  });
  /** The first hours that stand there must not pass for the product's own: those are read, or the user knows them. */
  protected readonly isKnown = computed(
    () => this.link.hasValue() && !this.worked.isLoading() && (!this.worked.error() || this.form.CurrentHour().dirty()),
  );

  /** What the user should know about the product. */
  protected readonly note = computed(() => {
    // The notes go from the general to the particular, and the first that fits wins. A maintenance
    // without any type can't fit a product, so this comes before the product is looked at.
    if (this.maintenance() && !this.maintenance()!.MaintenanceToProductType?.length)
      return this.texts.own("maintenanceWithoutType");
    // Only "resolved" will do. An idle, loading or failed link has no value either, but says
    // nothing yet about the type.
    if (this.link.status() === "resolved" && !this.link.hasValue()) return this.texts.own("maintenanceOfOtherTypes");
    return this.product()?.DeviceId ? undefined : this.texts.get("LCOD_LBL_PRODUCT_HAS_DEVICE_WARNING");
  });

  /**
   * The type ids for the chosen maintenance, kept between searches. The maintenance field drops
   * them when its value changes; otherwise the search would go on offering products for the one
   * before.
   */
  protected readonly typeIds = new Kept<readonly number[]>();

  constructor() {
    // Fills in the hours once they are read. The field is looked at untracked, so the effect
    // follows the read and not each keystroke. Hours the user has typed stay; reset() leaves the
    // field pristine, so the hours of the next product can replace these. With 0 or unknown hours
    // the draft's 1 remains.
    effect(() => {
      const hours = readValue(this.worked) ?? 0;
      const { CurrentHour } = this.form;
      if (hours) untracked(() => CurrentHour().dirty() || CurrentHour().reset(hours));
    });
  }

  /** Among the products that need the chosen maintenance. */
  protected readonly findProducts = async (text: string): Promise<Product[]> => {
    // With no maintenance chosen the search isn't narrowed to types.
    const maintenance = this.maintenance();
    if (!maintenance) return this.#products.productWithDeviceSearch(text);
    const ids = await this.typeIds.get(() => this.#typesWith(maintenance));
    // The back end takes no type for every type.
    return ids.length ? this.#products.productWithDeviceSearch(text, ids) : [];
  };

  /** Whatever was written is about the product before, if there was one. */
  protected chooseProduct({ Id }: Product): void {
    // The new id is stored before the early return, so that the first choice is remembered too.
    // After that first choice, or when the same product is chosen again, the entries stay. Going
    // from product 5 to product 8 puts them back to the draft, and the hours, pristine again, can
    // take what product 8 has worked.
    const before = this.#productId;
    this.#productId = Id;
    if (before === undefined || before === Id) return;
    const { CurrentHour, CurrentKm, StartDate, Description } = this.form;
    CurrentHour().reset(1);
    CurrentKm().reset(0);
    StartDate().reset(this.#opened);
    Description().reset("");
  }

  protected readAgain(): void {
    // Repeats only what failed; a read that succeeded keeps its value.
    for (const read of [this.link, this.worked]) if (read.error()) read.reload();
  }

  #counts(period: "WorkingHourPeriod" | "KmPeriod"): boolean {
    // hasValue() has to come first, as value() of a failed resource throws. A period that is
    // missing, null or 0 means that the maintenance isn't counted this way.
    return this.link.hasValue() && Number(this.link.value()[period]) > 0;
  }

  /**
   * Judges the hours against what the product has worked. With 1200 read, 1200 passes and 1201 is
   * refused. When nothing was read, or 0, only MAX_HOURS limits them. An empty field passes here,
   * because required() reports it.
   */
  #judgeHours(hours: number | null) {
    const worked = readValue(this.worked);
    const error = (kind: string, text: string) => ({ kind, message: this.texts.get(text) });
    // 0 is refused only where the type counts hours. Elsewhere it passes, and #save writes 1 into
    // the history.
    if (hours === 0 && this.#counts("WorkingHourPeriod"))
      return error("requiredArea", "LCOD_LBL_WARNING_REQUIRED_WORKING_HOUR");
    if (hours && (worked ? hours > worked : hours > MAX_HOURS))
      return worked
        ? error("minWorkingHour", "LCOD_LBL_WARNING_MIN_WORKING_HOUR")
        : error("maxValue", "LCOD_LBL_WARNING_MAX_WORKING_HOUR");
    return undefined;
  }

  /** A maintenance for a type is one for all types below it. */
  async #typesWith({ MaintenanceToProductType = [] }: Maintenance): Promise<readonly number[]> {
    const ids = MaintenanceToProductType.map(({ ProductTypeId }) => ProductTypeId);
    const below = await Promise.all(ids.map((id) => this.#types.getAllProductTypesChild(id)));
    // A type can be named by the maintenance and also stand below another one that is named. With
    // 3 and 7 named, and 7 and 9 below 3, the set leaves 3, 7 and 9.
    return [...new Set([...ids, ...below.flat().map(({ Id }) => Id)])];
  }

  /** The history first. When the second write fails, the next try changes the row that the first one has stored. */
  async #save({ CurrentHour, CurrentKm, StartDate, Description }: Entries): Promise<true> {
    // The rule on the product field asks for isKnown, which needs a link with a value; the
    // assertions here and on the product lean on that.
    const { MaintenanceId, LocalMaintenanceNo } = this.link.value()!;
    const product = this.product()!;
    const row = {
      MaintenanceId,
      LocalMaintenanceNo: LocalMaintenanceNo!,
      ProductId: product.Id,
      DeviceId: product.DeviceId,
      DeviceSerialCode: null,
      MaintenanceDateTime: isoLocal(StartDate!),
      MaintenanceWorkingHour: positive(CurrentHour) ?? 1,
      MaintenanceKm: positive(CurrentKm),
      Description,
    };
    // Noted before the request goes out, so the row is on record even when the request fails or
    // its answer is lost. A second try hands over both rows.
    this.#sent.push(row);
    const stored = await this.#history.recordMaintenance(row, this.#sent);
    // Needs the stored row, so it can't run beside the first write. Hours of 0 arrive here as
    // null, while the history row has 1.
    await this.#state.follow(stored, { MaintenanceWorkingHour: positive(CurrentHour) });
    return true;
  }
}

/** Counters begin at 0: what isn't above it was never read. */
function positive(value: number | null): number | null {
  // Turns null, 0 and negative values into null: 12 stays 12, -3 becomes null.
  return value && value > 0 ? value : null;
}
