/*
 * Edits one unit type in a panel and lets the list beside it show the texts as they are typed. The
 * form is built from functions that turn a stored type into a draft and a draft back into a type
 * to store. While editing is on, an effect copies the name and description into the shared
 * UnitTypeDraft, which the list page reads; when editing ends or the panel goes away, the draft is
 * emptied and the stored texts show again.
 */
import { Component, DestroyRef, effect, inject } from "@angular/core";
import { FormField } from "@angular/forms/signals";

import { ZepIconFieldComponent } from "~/components/fields/zep-icon-field.component";
import { named } from "~/components/fields/zep-multi-lang-text/named";
import { ZepMultiLangTextComponent } from "~/components/fields/zep-multi-lang-text/zep-multi-lang-text.component";
import { ZepSwitchFieldComponent } from "~/components/fields/zep-switch-field/zep-switch-field.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { ZepSideEditorComponent } from "~/components/frames/zep-side-editor/zep-side-editor.component";
import { Abilities } from "~/models/abilities";
import { inLanguages } from "~/models/edit";
import { UnitType } from "~/models/system";
import { UnitTypeService } from "~/providers/entities/unit-type.service";
import { UnitTypeDraft } from "./unit-type-draft";

/** What other pages read from a type, with the texts of yes and no. */
const flags = [
  { field: "MapView", yes: "LCOD_LBL_SHOW_ON_MAP", no: "LCOD_LBL_DONT_SHOW_ON_MAP" },
  { field: "CanChange", yes: "LCOD_LBL_CAN_CHANGES", no: "LCOD_LBL_CANT_CHANGES" },
  {
    field: "RequestAdminApproval",
    yes: "LCOD_LBL_REQUEST_ADMIN_APPROVAL",
    no: "LCOD_LBL_DONT_REQUEST_ADMIN_APPROVAL",
  },
  {
    field: "ShowProductDetail",
    yes: "LCOD_LBL_SHOW_ON_PRODUCT_DETAIL",
    no: "LCOD_LBL_DONT_SHOW_ON_PRODUCT_DETAIL",
  },
] as const;

/** One unit type, beside the list of them. */
@Component({
  selector: "unit-type-editor",
  imports: [
    FormField,
    ZepIconFieldComponent,
    ZepMultiLangTextComponent,
    ZepSideEditorComponent,
    ZepSwitchFieldComponent,
    ZepTextFieldComponent,
  ],
  template: `
    <zep-side-editor [page]="this">
      <zep-icon-field [stored]="record()?.Icon?.ImagePath ?? null" [formField]="form.look" />
      <zep-multi-lang-text label="LCOD_LBL_NAME" [formField]="form.UnitTypeTranslation" />
      <zep-text-field label="LCOD_LBL_DESCRIPTION" [formField]="form.Description" />
      <div>
        @for (flag of flags; track flag) {
          @let field = form[flag.field];
          <zep-switch-field [label]="field().value() ? flag.yes : flag.no" [formField]="field" />
        }
      </div>
    </zep-side-editor>
  `,
})
export class UnitTypeEditorComponent extends BaseDetailPageComponent<UnitType> {
  /**
   * The form needs both relations: the icon for its picture, the translations for the name.
   */
  readonly service = inject(UnitTypeService).withRelated(
    (service) => `Icon, ${service.expandNames("UnitTypeTranslation")}`,
  );
  readonly detail = {
    title: "LCOD_LBL_UNIT_TYPE",
    edit: Abilities.unitTypeEdit,
    add: Abilities.unitTypeAdd,
  };
  /**
   * The template uses each `field` as a key of the form, so every flag must also have its place in
   * `draft` below.
   */
  protected readonly flags = flags;
  readonly form = this.createForm({
    // A new type arrives as undefined, so each field has a fallback; signal forms need a defined
    // value, though null will do.
    draft: (type) => ({
      look: {
        iconId: type?.IconId ?? null,
        color: type?.IconColorCode ?? null,
        picture: type?.Icon?.ImagePath ?? null,
      },
      UnitTypeTranslation: type?.UnitTypeTranslation ?? [],
      Description: type?.Description ?? "",
      MapView: type?.MapView ?? false,
      CanChange: type?.CanChange ?? false,
      RequestAdminApproval: type?.RequestAdminApproval ?? false,
      ShowProductDetail: type?.ShowProductDetail ?? false,
    }),
    lists: { UnitTypeTranslation: inLanguages },
    rules: (path) => named(path.UnitTypeTranslation, !this.isNew),
    // Starts from the stored type, so what the form doesn't show is kept. An empty description is
    // sent just when it replaces a text: clearing "Old" sends "", while a type that had none keeps
    // what it had. Without an icon the stored icon and colour stay, as the colour travels together
    // with the icon.
    body: ({ look: { iconId, color }, Description, ...fields }, type = new UnitType()) => ({
      ...type,
      ...fields,
      ...((Description || type.Description) && { Description }),
      ...(iconId && { IconId: iconId, IconColorCode: color }),
    }),
    add: (type) => this.service.addUnitType(type),
    update: (type, id) => this.service.updateUnitType(type, id),
  });

  constructor() {
    super();
    const { edited } = inject(UnitTypeDraft);
    // The form is read before the condition, so the effect follows both the texts and the switch
    // to and from editing. The id is made a number because the draft compares it with `===`, which
    // a text would fail.
    effect(() => {
      const { Description, UnitTypeTranslation } = this.form().value();
      edited.set(this.isEditing() ? { Id: Number(this.id), Description, UnitTypeTranslation } : undefined);
    });
    // The draft belongs to the list page and outlives this editor, and the effect ends with the
    // editor. Without this line the list would go on showing texts that nobody stored.
    inject(DestroyRef).onDestroy(() => edited.set(undefined));
  }

  /** A type is read first, also by whoever was editing another one. */
  override ngOnInit(): void {
    // A new type has nothing to be read first, so it starts in editing. This is set before the
    // base class begins its own start.
    this.isEditing.set(this.isNew);
    super.ngOnInit();
  }
}
