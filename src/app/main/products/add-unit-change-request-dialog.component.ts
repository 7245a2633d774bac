/*
 * Asks for another unit of the product's present unit type and sends the choice with a reason. The
 * dialog's data gives the first state of the product and the type whose units are loaded; from
 * these, two computed values decide what the template shows and whether saving is held back. A
 * fresh product comes through #read, goes into the #product signal and is judged by #whyNot. That
 * last step reads the signal, so the product has to be shown before it is judged.
 */
import { Component, computed, inject, resource, signal } from "@angular/core";
import { FormField } from "@angular/forms/signals";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";

import { noSaveWhile } from "~/components/fields/form-widget/no-save-while";
import { picked, type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { ZepLongTextComponent } from "~/components/fields/zep-long-text/zep-long-text.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { NoteComponent } from "~/components/notices/note.component";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Product, ProductToUnitToUnitType, Unit } from "~/models/system/records";
import { ProductService } from "~/providers/entities/product.service";
import { UnitChangeRequestService } from "~/providers/entities/unit-change-request.service";
import { UnitService } from "~/providers/entities/unit.service";
import { readValue } from "~/providers/rest/read-value";
import { Today } from "~/providers/rest/today";
import { TokenStorage } from "~/providers/session/token-storage.service";
import { Texts } from "~/providers/texts/texts";
import { searchAmong } from "./search-among";

export interface UnitChangeData {
  /** With the signed-in user's own requests. */
  product: Pick<Product, "Id" | "UnitChangeRequests">;
  /** Where the product is now, with the type of that unit. */
  unit: ProductToUnitToUnitType;
}

/**
 * Serves as the first draft and as the draft for a stored product, because nothing of the product
 * itself is edited here.
 */
const noChange = { unit: null as Picked<Unit>, ChangeReason: "" };

/** Asks for a product to be moved to another unit of the same type. */
@Component({
  selector: "app-add-unit-change-request-dialog",
  imports: [
    FailureComponent,
    FormField,
    NoteComponent,
    WaitingDialComponent,
    ZepAutoCompleteComponent,
    ZepFormDialogComponent,
    ZepLongTextComponent,
    ZepTextFieldComponent,
  ],
  template: `
    <zep-form-dialog startsAtAction title="LCOD_LBL_SEND_UNIT_CHANGE_REQUEST" action="LCOD_LBL_SAVE" [form]="form">
      @if (!canCreateNewRequest()) {
        <zep-note icon="warning" role="alert">{{ texts.get("LCOD_LBL_EXISTING_UNIT_CHANGE_REQUEST") }}</zep-note>
      }
      @if (units.isLoading()) {
        <zep-waiting-dial />
      } @else if (units.error(); as error) {
        <zep-failure [error]="error" (retry)="units.reload()" />
      } @else {
        <zep-text-field readonly label="LCOD_LBL_UNIT_TYPE" [value]="texts.name(type?.UnitTypeTranslation)" />
        @if (!filteredUnits().length) {
          <zep-note icon="warning" role="alert">{{ texts.get("LCOD_LBL_EXISTING_UNIT_NOT_FOUND") }}</zep-note>
        } @else if (canCreateNewRequest()) {
          <zep-auto-complete
            label="LCOD_LBL_UNIT"
            displayName="ShortName"
            [customSearch]="search"
            [formField]="form.unit"
          />
          <zep-long-text label="LCOD_LBL_CHANGE_REASON" [formField]="form.ChangeReason" />
        }
      }
    </zep-form-dialog>
  `,
  styles: `
    // As high as what follows.
    zep-waiting-dial,
    zep-failure {
      min-height: 200px;
    }

    zep-note {
      margin: 0;
      padding: 12px;
      border-radius: 4px;
      background: var(--zep-lost-container);
      font: inherit;
    }
  `,
})
export class AddUnitChangeRequestDialogComponent {
  protected readonly texts = inject(Texts);
  readonly #units = inject(UnitService);
  readonly #requests = inject(UnitChangeRequestService);
  readonly #data = inject<UnitChangeData>(MAT_DIALOG_DATA);
  readonly #products = inject(ProductService);
  readonly #session = inject(TokenStorage);
  readonly #today = inject(Today);
  /**
   * Stays undefined if the link came without its related records, which is why the template and
   * send reach into it with a question mark.
   */
  protected readonly type = this.#data.unit.UnitToUnitType?.UnitType;

  /**
   * Starts with what the dialog was given and holds the whole product once it has been read again.
   * Until then its links to units may be missing.
   */
  readonly #product = signal<UnitChangeData["product"] & Partial<Product>>(this.#data.product);
  /** One request at a time for each type of unit. */
  protected readonly canCreateNewRequest = computed(
    () =>
      !this.#product().UnitChangeRequests?.some(
        ({ ChangeStatus, UnitTypeId }) => ChangeStatus === "Create" && UnitTypeId === this.#data.unit.UnitTypeId,
      ),
  );
  /**
   * The loader has no params, so it runs once for the type given at opening and again when the
   * user retries.
   */
  protected readonly units = resource({ loader: () => this.#units.getUnitsByUnitType(this.#data.unit.UnitTypeId) });
  /**
   * Of units 4, 7 and 9, a product at unit 7 is offered 4 and 9. As long as there is no value the
   * list is empty, and that holds back saving, too.
   */
  protected readonly filteredUnits = computed(() =>
    (readValue(this.units) ?? []).filter(({ Id }) => Id !== this.#data.unit.UnitId),
  );

  protected readonly form = dialogForm({
    draft: noChange,
    // An earlier try may have got through without an answer, and others may have moved the product.
    stored: {
      address: `Products/${this.#data.product.Id}/UnitChangeRequests`,
      // Read afresh, a request in the state "Create" for the same unit type blocks a second one;
      // one for another type doesn't.
      read: () => this.#read(),
      draft: () => noChange,
      show: (product) => this.#product.set(product),
      whyNot: () => this.#whyNot(),
    },
    // The unit isn't marked as required, so a request can go without one.
    rules: (path) => {
      picked(path.unit);
      noSaveWhile(path, () => !this.canCreateNewRequest() || !this.filteredUnits().length);
    },
    send: async ({ unit, ChangeReason }) => {
      const { UnitId: OldUnitId, UnitTypeId } = this.#data.unit;
      const NewUnitId = pickedOf(unit)?.Id;
      // The old unit and its type come from the dialog's data, not from the product read later.
      // NewUnitId and ChangeReason are left out altogether when there is nothing in them:
      // spreading undefined or an empty text adds no field.
      await this.#requests.setQueryBuilder(new QueryBuilder()).addUnitChangeRequest({
        OldUnitId,
        ProductId: this.#data.product.Id,
        UnitTypeId,
        RequestAdminApproval: this.type?.RequestAdminApproval,
        ...(NewUnitId && { NewUnitId }),
        ...(ChangeReason && { ChangeReason }),
      });
    },
  });

  /**
   * Gets the signal itself and not its present list, which is still empty when the dialog is
   * built. It has to stand below filteredUnits, as fields are set in order.
   */
  protected readonly search = searchAmong(this.filteredUnits);

  async #read(): Promise<Product | undefined> {
    // The filter keeps to the signed-in user's requests, as in the dialog's data, so
    // canCreateNewRequest judges both alike.
    const related = [
      `UnitChangeRequests($filter=UserId eq ${Number(await this.#session.getUserId())})`,
      "ProductToUnitToUnitType($expand=UnitToUnitType($expand=Unit))",
    ];
    return (await this.#products.withRelated(related.join()).getEntity(this.#data.product.Id)).data;
  }

  /**
   * Gives the text that speaks against sending, or undefined if nothing does. An open request is
   * looked at before the place.
   */
  #whyNot(): string | undefined {
    if (!this.canCreateNewRequest()) return this.texts.get("LCOD_LBL_EXISTING_UNIT_CHANGE_REQUEST");
    const { UnitId, UnitTypeId } = this.#data.unit;
    const place = this.#product().ProductToUnitToUnitType?.find((row) => row.UnitTypeId === UnitTypeId);
    // Opened at unit 7, the dialog goes on while the row of that type still says 7. If it says 9,
    // the text names that unit; without a row or a short name it has "-" instead.
    return place?.UnitId === UnitId ? undefined : this.#today.standsNow(place?.UnitToUnitType?.Unit?.ShortName ?? "-");
  }
}
