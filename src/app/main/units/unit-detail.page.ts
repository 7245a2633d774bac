/*
 * Shows, adds and edits a unit with its types, its place and the roles that may be granted in it.
 * Loading joins the unit with its roles, which come from a request of their own, and saving splits
 * them again. The form holds coordinates as text and related records as picked objects, and turns
 * them into numbers and ids only when the body is made. Roles depend on the parent: choosing
 * another one renews them, and without one some users can neither pick roles nor save.
 */
import { Component, computed, inject, linkedSignal } from "@angular/core";
import { disabled, FormField, required, type SchemaPath, validate } from "@angular/forms/signals";
import { MatButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { picked, type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { ZepChipsAutocompleteComponent } from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.component";
import { inCity } from "~/components/fields/zep-city-country/in-city";
import { ZepCityCountryComponent } from "~/components/fields/zep-city-country/zep-city-country.component";
import { storedPhone } from "~/components/fields/zep-phone-picker/stored-phone";
import { ZepPhonePickerComponent } from "~/components/fields/zep-phone-picker/zep-phone-picker.component";
import { ZepStatusFieldComponent } from "~/components/fields/zep-status-field/zep-status-field.component";
import { notBlank } from "~/components/fields/zep-text-field/not-blank";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { FormPartComponent } from "~/components/frames/zep-record-form/form-part.component";
import { ZepRecordPageComponent } from "~/components/frames/zep-record-page.component";
import { NoteComponent } from "~/components/notices/note.component";
import { Warnings } from "~/components/notices/warnings";
import { Abilities } from "~/models/abilities";
import type { UnitToRole } from "~/models/auth/records";
import { phoneProblem, plainPhone } from "~/models/check-phone-number";
import type { Unit, UnitToUnitType } from "~/models/system/records";
import { RoleService } from "~/providers/entities/role.service";
import { UnitTypeService } from "~/providers/entities/unit-type.service";
import { UnitService } from "~/providers/entities/unit.service";
import { wideDialogWidth } from "~/providers/platform/dialog-width";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import type { ChosenPlace, StartingPlace } from "./choose-place-on-map-dialog.component";
import { coordinate, degrees } from "./coordinate";

/** With the roles that may be granted in it, which another back end keeps. */
type UnitWithRoles = Unit & { UnitToRole?: UnitToRole[] };

/** A type or a role of the unit; those just picked know nothing of it yet. */
type TypeRow = Pick<UnitToUnitType, "UnitTypeId" | "UnitType">;
/**
 * UnitId is missing in a role that was just picked; the update fills it in.
 */
type RoleRow = Pick<UnitToRole, "RoleId" | "Role"> & { UnitId?: number };

const MAX_POSTAL_CODE = 5;

/**
 * The form works with lists throughout, so a new unit or one without such rows starts with an
 * empty one.
 */
const rows = <T>(stored: readonly T[] | undefined): readonly T[] => stored ?? [];

/** One place where the company works. */
@Component({
  selector: "unit-detail",
  imports: [
    FormField,
    FormPartComponent,
    MatButton,
    MatIcon,
    NoteComponent,
    ZepAutoCompleteComponent,
    ZepChipsAutocompleteComponent,
    ZepCityCountryComponent,
    ZepPhonePickerComponent,
    ZepRecordPageComponent,
    ZepStatusFieldComponent,
    ZepTextFieldComponent,
  ],
  templateUrl: "./unit-detail.page.html",
  styleUrl: "./unit-detail.page.scss",
})
export class UnitDetailPage extends BaseDetailPageComponent<UnitWithRoles> {
  readonly service = inject(UnitService).withRelated(
    (service) => `City($expand=Country), Status, Parent, ${service.expandTypes()}`,
  );
  protected readonly unitTypes = inject(UnitTypeService);
  protected readonly roles = inject(RoleService);
  readonly #dialogs = inject(LazyDialogs);
  readonly #warnings = inject(Warnings);
  /** Who may say where a unit stands in the tree. */
  readonly #mayPlace = this.zepIsAuthorized(Abilities.dorvinAdmin);

  readonly detail = {
    link: "/units",
    title: "LCOD_LBL_UNIT_DETAIL",
    edit: Abilities.unitEdit,
    add: Abilities.unitAdd,
    nameOf: ({ ShortName }: Unit) => ShortName,
  };
  /**
   * The initialiser reads the service, the texts and the right to place units, so those have to be
   * set before it.
   */
  readonly form = this.createForm({
    // Coordinates are text so that none stays apart from zero: null becomes "" and 0 becomes "0".
    // A new unit has the status 1; a stored one keeps 1, and any other status becomes 2.
    draft: (unit) => ({
      ShortName: unit?.ShortName ?? "",
      FullName: unit?.FullName ?? "",
      Parent: (unit?.Parent ?? null) as Picked<Unit>,
      Phone: unit?.Phone ?? "",
      ErpId: unit?.ErpId ?? "",
      StatusId: unit && unit.StatusId !== 1 ? 2 : 1,
      Address: unit?.Address ?? "",
      place: { City: unit?.City ?? null },
      PostalCode: unit?.PostalCode ?? "",
      Latitude: String(unit?.Latitude ?? ""),
      Longitude: String(unit?.Longitude ?? ""),
      UnitToUnitType: rows<TypeRow>(unit?.UnitToUnitType),
      UnitToRole: rows<RoleRow>(unit?.UnitToRole),
    }),
    lists: { UnitToUnitType: { about: "UnitTypeId" }, UnitToRole: { about: "RoleId" } },
    below: { UnitToRole: { field: "Parent", called: "LCOD_LBL_ROLES" } },
    rules: (path) => {
      notBlank(path.ShortName);
      notBlank(path.FullName);
      picked(path.Parent);
      // While adding, everybody may choose the parent, as the unit has to be put somewhere. Later
      // only those who may place units can move it.
      disabled(path.Parent, () => this.isEditing() && !this.#mayPlace);
      storedPhone(path.Phone);
      inCity(path.place);
      // Five characters pass and six don't. An empty code passes too.
      validate(path.PostalCode, ({ value }) =>
        value().length > MAX_POSTAL_CODE
          ? { kind: "tooLong", message: this.texts.own("tooLong", { count: MAX_POSTAL_CODE }) }
          : undefined,
      );
      // Both are optional: an empty text counts as 0 for the rule and is sent as null. "39,98" is
      // read as 39.98, and "91" is too large here but would do as a longitude.
      coordinate(path.Latitude, 90, this.texts);
      coordinate(path.Longitude, 180, this.texts);
      required(path.UnitToUnitType);
      // Looks at the first row, so an empty list fails here, as does a first row without a type.
      validate(path.UnitToUnitType, ({ value }) => (value()[0]?.UnitTypeId ? undefined : { kind: "required" }));
      // Only a unit's parent tells which roles it may grant.
      const isAlone = (parent: Picked<Unit>) => !this.#mayPlace && !pickedOf(parent);
      // Applies to stored units only, and only for users who may not place them. While adding, the
      // roles stay enabled, but the rule below still asks for a parent.
      disabled(path.UnitToRole, ({ valueOf }) => this.isEditing() && isAlone(valueOf(path.Parent)));
      // The rule is on the whole form and not on the parent: for these users the parent is
      // disabled while editing, and a disabled field isn't validated.
      validate(path as SchemaPath<{ Parent: Picked<Unit> }>, ({ value }) =>
        isAlone(value().Parent) ? { kind: "parentFirst", message: this.texts.own("parentFirst") } : undefined,
      );
    },
    check: ({ Phone }) => phoneProblem(Phone),
    // Parent and place are taken out of the fields and go back as ids. The city must be chosen by
    // then, or reading its id throws. Taking the parent from a stored unit sends ParentId as null,
    // while a new unit without one has no such key.
    body: ({ Parent, place, Phone, Latitude, Longitude, ...fields }) => {
      const parent = pickedOf(Parent);
      return {
        ...fields,
        Phone: plainPhone(Phone),
        Latitude: degrees(Latitude),
        Longitude: degrees(Longitude),
        CityId: place.City!.Id,
        // A new one without a parent has none anyway; a stored one would keep that which it has.
        ...((parent || !this.isNew) && { ParentId: parent?.Id ?? null }),
      };
    },
    add: (unit) => this.service.addUnit(unit),
    update: async (unit, id) => {
      // Rows that were picked in the form have no unit yet and get this one's id; stored rows keep
      // theirs.
      const UnitToRole = (unit.UnitToRole as UnitToRole[]).map((row) => ({ ...row, UnitId: row.UnitId || id }));
      const write = this.service.updateUnit(unit, id, UnitToRole);
      // The reply is that of the back end that knows no roles.
      return { ...(await this.#warnings.explained(write, 409, "LCOD_LBL_UNIT_CONFLICT")), UnitToRole };
    },
  });
  /** A unit can't stand below itself. */
  protected readonly searchParent = (text?: string) =>
    this.service.autoSearch(text, this.isNew ? "new" : this.recordId);
  /**
   * Undefined as long as no parent is picked.
   */
  protected readonly parentId = computed(() => pickedOf(this.form.Parent().value())?.Id);
  /** Another parent was chosen, so the roles that were there are gone. */
  readonly #hasMoved = linkedSignal({ source: this.isEditing, computation: () => false });
  /**
   * The order matters: disabled roles are explained by the missing parent, whatever was changed
   * before. The note on another parent shows only while the list is empty, so picking a role
   * removes it. The mark behind it falls back to false whenever editing starts or ends.
   */
  protected readonly roleNote = computed(() => {
    if (!this.isEditing()) return undefined;
    if (this.form.UnitToRole().disabled()) return this.texts.own("parentFirst");
    return this.#hasMoved() && !this.form.UnitToRole().value().length ? this.texts.own("parentChanged") : undefined;
  });

  /** Without its roles the unit isn't shown: they would be gone with the next save. */
  protected override async load(id?: number): Promise<UnitWithRoles | undefined> {
    // Both requests run at once, and a failure of either fails the whole load. A new unit has no
    // id, so its roles are an empty list without a request.
    const [unit, UnitToRole] = await Promise.all([super.load(id), id === undefined ? [] : this.service.getRoles(id)]);
    return unit && { ...unit, UnitToRole };
  }

  /** What was stored before there were rules for it keeps the unit from being saved, so it says so at once. */
  override edit(): void {
    super.edit();
    const { Phone, PostalCode, Latitude, Longitude } = this.form;
    // These four have rules of form or range that a stored value may break, such as a postal code
    // of six characters. The message of a field is held back until it is touched.
    for (const field of [Phone, PostalCode, Latitude, Longitude]) field().markAsTouched();
  }

  /**
   * The roles have to be counted before they are renewed, for afterwards nothing would tell that
   * there had been any. A unit without roles gets no note, as it loses none.
   */
  protected selectedParentForUnit(parent: Unit): void {
    if (this.form.UnitToRole().value().length) this.#hasMoved.set(true);
    this.renewBelow(this.form, "Parent", parent);
  }

  protected async openMapDialog(): Promise<void> {
    // A text that breaks its rule gives null, just like an empty one, so the map never starts at a
    // place that can't exist.
    const [startLatitude, startLongitude] = [this.form.Latitude, this.form.Longitude].map((field) =>
      field().valid() ? degrees(field().value()) : null,
    );
    // Both halves are needed: "39.98" with an empty longitude counts as no place, and the dialog
    // takes its default. The comparison with null lets 0 pass as a real coordinate.
    const hasPlace = startLatitude !== null && startLongitude !== null;
    const data: StartingPlace | undefined = hasPlace ? { startLatitude, startLongitude } : undefined;
    const place = await this.#dialogs.open<ChosenPlace | null>(
      async () => (await import("./choose-place-on-map-dialog.component")).ChoosePlaceOnMapDialogComponent,
      { ...wideDialogWidth(), data },
    );
    // Closed without a choice, the dialog leaves both fields as they were.
    if (!place) return;
    // The fields hold text, so the numbers are written with a decimal point, which degrees reads
    // back to the same number.
    this.form.Latitude().value.set(String(place.lat));
    this.form.Longitude().value.set(String(place.lng));
  }
}
