/*
 * Brings records with different services and update methods into one shape, so that a single list
 * component can read, show and save them all. Each entry ties a tab's name and the list holding
 * the translations to a service and an update call. Both work on the same service object, and the
 * entries must stay paired like this, since the common type no longer tells the records apart.
 */
import { inject } from "@angular/core";

import type { Draft } from "~/models/draft";
import type { AbstractService } from "~/providers/entities/abstract-service";
import { AttributeService } from "~/providers/entities/attribute.service";
import { FaultService } from "~/providers/entities/fault.service";
import { FeatureService } from "~/providers/entities/feature.service";
import { FeatureValueService } from "~/providers/entities/feature-value.service";
import { ParameterService } from "~/providers/entities/parameter.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { RoleService } from "~/providers/entities/role.service";
import { UnitTypeService } from "~/providers/entities/unit-type.service";
import type { Translated, TranslationList } from "./translated";

/** One kind of records whose names are translated. */
export interface TranslationKind {
  /** Key of its name. */
  name: string;
  /**
   * The list component expands this field when it reads and writes the edited texts back into it
   * when it saves.
   */
  list: TranslationList;
  service: AbstractService<Translated>;
  /**
   * Takes the whole record with its new texts, and the id beside it.
   */
  update: (record: Translated, id: number) => Promise<unknown>;
}

/** All kinds in the order of their tabs. Called where a component injects. */
export function translationKinds(): readonly TranslationKind[] {
  const roles = inject(RoleService).withRelated();
  const attributes = inject(AttributeService).withRelated();
  const features = inject(FeatureService).withRelated();
  // The only service here that is used as injected; the others go through withRelated() first.
  const values = inject(FeatureValueService);
  const parameters = inject(ParameterService).withRelated();
  const types = inject(ProductTypeService).withRelated();
  const unitTypes = inject(UnitTypeService).withRelated();
  const faults = inject(FaultService).withRelated();
  // The order of this array is the order of the tabs. The field translation is what
  // TranslatedRecordsComponent adds to its rows for the columns; the attribute entry takes it off
  // before saving.
  return [
    kind("LCOD_LBL_ROLE_TRANSLATION", "RoleTranslation", roles, (role, id) => roles.updateRole(role, id)),
    kind("LCOD_LBL_ATTRIBUTE_TRANSLATION", "AttributeTranslation", attributes, ({ translation, ...attribute }, id) =>
      attributes.updateAttribute(attribute, id),
    ),
    kind("LCOD_LBL_FEATURE_TRANSLATION", "FeatureTranslation", features, (feature, id) =>
      features.updateFeature(feature, id),
    ),
    kind("LCOD_LBL_FEATURE_VALUE_TRANSLATION", "FeatureValueTranslation", values, (value, id) =>
      values.updateFeatureValue(value, id),
    ),
    kind("LCOD_LBL_PARAMETER_TRANSLATION", "ParameterTranslation", parameters, (one, id) =>
      parameters.updateParameter(one, id),
    ),
    kind("LCOD_LBL_PRODUCT_TYPE_TRANSLATION", "ProductTypeTranslation", types, (type, id) =>
      types.updateProductType(type, id),
    ),
    kind("LCOD_LBL_UNIT_TYPE_TRANSLATION", "UnitTypeTranslation", unitTypes, (type, id) =>
      unitTypes.updateUnitType(type, id),
    ),
    kind("LCOD_LBL_FAULT_TRANSLATION", "FaultTranslation", faults, (fault, id) => faults.updateFault(fault, id)),
  ];
}

/** Each service knows its own records; here they are all alike. */
function kind<T>(
  name: string,
  list: TranslationList,
  service: AbstractService<T>,
  update: (record: Draft<T> & Pick<Translated, "translation">, id: number) => Promise<unknown>,
): TranslationKind {
  // The parameters still check that service and update agree on T; after the casts nothing does. A
  // record must therefore go back to the update of the kind it was read from. The detour through
  // unknown is needed because TypeScript doesn't accept the direct cast of these types.
  return {
    name,
    list,
    service: service as AbstractService<unknown> as AbstractService<Translated>,
    update: update as unknown as TranslationKind["update"],
  };
}
