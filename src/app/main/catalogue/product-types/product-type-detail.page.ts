import { Component, computed, effect, inject, untracked, viewChildren } from "@angular/core";
import { FormField, validate } from "@angular/forms/signals";

import { FaultComponent } from "~/components/faults/fault.component";
import { noSaveWhile } from "~/components/fields/form-widget/no-save-while";
import { picked, type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { type TypeLook, ZepIconFieldComponent } from "~/components/fields/zep-icon-field.component";
import { named } from "~/components/fields/zep-multi-lang-text/named";
import { ZepMultiLangTextComponent } from "~/components/fields/zep-multi-lang-text/zep-multi-lang-text.component";
import { ZepStatusFieldComponent } from "~/components/fields/zep-status-field/zep-status-field.component";
import { ZepTimeTextComponent } from "~/components/fields/zep-time-text.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import type { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import { RecordStateComponent } from "~/components/frames/record-state.component";
import { ZepDetailPageComponent } from "~/components/frames/zep-detail-page/zep-detail-page.component";
import { ZepTabDirective } from "~/components/frames/zep-tabs/zep-tab.directive";
import { Warnings } from "~/components/notices/warnings";
import { ParameterComponent } from "~/components/product-types/parameter.component";
import { Abilities } from "~/models/abilities";
import { inLanguages } from "~/models/edit";
import { Latest } from "~/models/latest";
import { QueryBuilder } from "~/models/query/query-builder";
import type { ProductType } from "~/models/system/records";
import { IconService } from "~/providers/entities/icon.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { Reading } from "~/providers/rest/reading";
import { written } from "~/providers/rest/written";
import { TokenStorage } from "~/providers/session/token-storage.service";
import { AttributeComponent } from "./attribute.component";
import { FeatureComponent } from "./feature.component";
import { ProductTypeConfigDataHistoryListComponent } from "./product-type-config-data-history-list.component";
import { ProductTypeConfigDataComponent } from "./product-type-config-data.component";
import { ProductTypeMaintenanceComponent } from "./product-type-maintenance.component";

/** With the picture of its icon: none at all, or undefined where nobody knows. */
type DrawnType = ProductType & { picture?: string | null };

const CONFLICT = "LCOD_LBL_PRODUCT_TYPE_CONFLICT";

/** One kind of vehicle or machine, and what holds for all of that kind. */
@Component({
  selector: "product-type-detail",
  imports: [
    AttributeComponent,
    FaultComponent,
    FeatureComponent,
    FormField,
    ParameterComponent,
    ProductTypeConfigDataComponent,
    ProductTypeConfigDataHistoryListComponent,
    ProductTypeMaintenanceComponent,
    RecordStateComponent,
    ZepAutoCompleteComponent,
    ZepDetailPageComponent,
    ZepIconFieldComponent,
    ZepMultiLangTextComponent,
    ZepStatusFieldComponent,
    ZepTabDirective,
    ZepTimeTextComponent,
  ],
  templateUrl: "./product-type-detail.page.html",
})
export class ProductTypeDetailPage extends BaseDetailPageComponent<DrawnType> {
  readonly #names = ["ProductTypeTranslation", "ProductTypeNameTranslation"] as const;
  readonly service = inject(ProductTypeService).withRelated((service) => {
    const names = this.#names.map((list) => service.expandNames(list)).join(", ");
    return `Status, Parent($expand=${names}), ${names}`;
  });
  readonly #icons = inject(IconService);
  readonly #session = inject(TokenStorage);
  readonly #warnings = inject(Warnings);

  readonly detail = {
    link: "/product-types",
    title: "LCOD_LBL_PRODUCT_TYPE_DETAIL",
    edit: Abilities.productTypeEdit,
    add: Abilities.productTypeAdd,
    nameOf: ({ ProductTypeTranslation }: ProductType) => this.texts.name(ProductTypeTranslation),
  };

  /** How a new type looks. Without an answer it can be saved once the user has chosen an icon, or a type that lends one. */
  readonly #first = new Reading<TypeLook>();
  readonly form = this.createForm({
    draft: (type) => ({
      look: { iconId: type?.IconId ?? null, color: type?.IconColorCode ?? null, picture: type?.picture },
      ProductTypeTranslation: type?.ProductTypeTranslation ?? [],
      ProductTypeNameTranslation: type?.ProductTypeNameTranslation ?? [],
      Parent: (type?.Parent ?? null) as Picked<ProductType>,
      StatusId: type?.StatusId ?? 1,
    }),
    lists: { ProductTypeTranslation: inLanguages, ProductTypeNameTranslation: inLanguages },
    rules: (path) => {
      for (const list of this.#names) named(path[list], !this.isNew);
      picked(path.Parent);
      validate(path.look, ({ value: look }) => {
        const { iconId, picture } = look();
        if (this.isNew && !iconId)
          return this.#first.failure() ? { kind: "unread", message: this.texts.own("iconUnread") } : undefined;
        // What could not be read is there all the same.
        const isThere = picture || picture === undefined;
        return isThere ? undefined : { kind: "noPicture", message: this.texts.own("noPicture") };
      });
      noSaveWhile(path, () => this.#first.isLoading() && !this.form.look().value().iconId);
    },
    body: ({ look, Parent, StatusId, ...names }) => {
      const parent = pickedOf(Parent);
      const [IconId, IconColorCode] = [look.iconId || parent?.IconId, look.color || parent?.IconColorCode];
      return {
        ...(IconId && { IconId }),
        ...(IconColorCode && { IconColorCode }),
        ...(!this.isNew && { StatusId }),
        ParentId: parent?.Id ?? null,
        ...names,
      };
    },
    add: (type) => this.#warnings.explained(this.service.addProductType(type), 406, CONFLICT),
    update: async (type, id): Promise<DrawnType> => {
      const { picture }: TypeLook = this.form.look().value();
      return { ...(await this.#warnings.explained(this.service.updateProductType(type, id), 409, CONFLICT)), picture };
    },
  });
  /** A type can't belong to itself. */
  protected readonly search = (text?: string) => this.service.autoSearch(text, this.isNew ? "new" : this.recordId);
  /** Of several parents that are picked one after the other, the last one lends its icon. */
  readonly #lent = new Latest();
  /** What the type has, also from those above it. */
  private readonly inheriting = viewChildren<BaseListPageComponent<object>>("inheriting");

  constructor() {
    super();
    const parentId = computed(() => this.record()?.ParentId);
    let before: number | null | undefined;
    effect(() => {
      const parent = parentId();
      if (parent === undefined) return;
      if (before !== undefined && parent !== before)
        untracked(() => this.inheriting().forEach((list) => list.getEntities()));
      before = parent;
    });
  }

  protected override async load(id?: number): Promise<DrawnType | undefined> {
    if (id === undefined) {
      void this.#getDefaultIcon();
      return undefined;
    }
    const [type, drawn] = await Promise.all([
      super.load(id),
      // Without its picture the type can be read all the same.
      this.service.getProductTypesWithIcons(id).catch(() => undefined),
    ]);
    if (!type) return undefined;
    if (drawn || !type.IconId) return { ...type, picture: drawn?.Icon?.ImagePath ?? null };
    const former = this.record();
    return { ...type, picture: former?.IconId === type.IconId ? former.picture : undefined };
  }

  async #getDefaultIcon(): Promise<void> {
    const first = await this.#first.start(async () => {
      const [company, icons] = await Promise.all([this.#session.getCompanyId(), this.#icons.getIcons()]);
      const icon = icons.find(({ Name, CompanyId }) => Name === "Arge" && CompanyId === Number(company));
      // Every brand has a picture for it.
      return icon
        ? { iconId: icon.Id, color: "#000000", picture: "arge" }
        : { iconId: null, color: null, picture: null };
    });
    // The user may have been quicker.
    if (first && !this.form.look().value().iconId) this.fillIn(this.form, { look: first });
  }

  /** A type looks like the one that it belongs to, until an icon is chosen for it. */
  protected async onSelected(parent: ProductType): Promise<void> {
    await written(this.#lent.of(this.findIcon(parent)), (look) => look && this.form.look().value.set(look));
  }

  /** The icon that a type lends: of its own, or of the nearest type above it whose icon has a picture. */
  async findIcon(lender: ProductType): Promise<TypeLook | undefined> {
    for (let type: ProductType | null | undefined = lender; type?.IconId; type = type.Parent) {
      const icon = await this.#icons.setQueryBuilder(new QueryBuilder()).getIcon(type.IconId);
      if (icon?.ImagePath || !type.Parent)
        return { iconId: type.IconId, color: type.IconColorCode, picture: icon?.ImagePath || null };
    }
    return undefined;
  }

  /** The icon that the user has chosen, or saves, counts more than what a parent may still lend. */
  protected keepIcon(): void {
    this.#lent.cancel();
  }

  override save(): Promise<void> {
    this.keepIcon();
    return super.save();
  }

  override cancel(): void {
    this.keepIcon();
    super.cancel();
  }
}
