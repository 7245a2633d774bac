import type { Draft } from "~/models/draft";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type {
  Attribute,
  FaultDefinition,
  Feature,
  FeatureValue,
  MaintenanceToProductType,
  ParameterDefinition,
  ProductType,
  ProductTypeToAttribute,
  ProductTypeToParameterDefinition,
  TriggerDefinition,
} from "~/models/system/records";
import { AbstractService, type Outcome } from "./abstract-service";

/** A parameter definition and what a type sets for it, in the order in which the operations take them. */
export type ParameterSettings = [
  definition: Draft<ParameterDefinition>,
  typeId: number,
  localParameterNumber: number | null,
  minValue: number | null,
  maxValue: number | null,
  colorJson: string | null,
  isVisibleDashboard: boolean,
  isVisibleReport: boolean,
  isActiveParse: boolean,
  triggerDefinitions: readonly Draft<TriggerDefinition>[],
];

const maintenanceAdded: Outcome = {
  success: "LCOD_LBL_MAINTENANCE_ADDED_SUCCESSFULLY",
  error: "LCOD_LBL_ERROR_ADDING_MAINTENANCE",
};

/**
 * What a product type holds: attributes, feature values, parameter definitions, maintenance and faults. A type also
 * shows what the types above it hold, but only its own links can be changed or removed.
 */
export abstract class ProductTypeLinks extends AbstractService<ProductType> {
  getProductTypesAttribute(typeId: number, query: QueryBuilder): Promise<Response<Attribute>> {
    return this.readList(`ProductTypes/GetAttributes(key=${typeId})`, query);
  }

  addProductTypeAttributes(
    links: readonly Draft<ProductTypeToAttribute>[],
    typeId: number,
  ): Promise<ProductTypeToAttribute[]> {
    return this.writeList(this.patch(typeId, "AddAttributes", { attributes: links }), {
      success: "LCOD_LBL_ATTRIBUTE_ADDED_SUCCESSFULLY",
      error: "LCOD_LBL_ERROR_ADDING_ATTRIBUTE",
    });
  }

  removeProductTypeAttributes(attributeId: number, typeId: number): Promise<ProductTypeToAttribute[]> {
    return this.writeList(this.patch(typeId, "RemoveAttributes", { attributeId }), {
      does: "removal",
      success: this.texts.own("attributeRemoved"),
      error: "LCOD_LBL_ERROR_REMOVING_ATTRIBUTE",
    });
  }

  getProductTypesFeatures(typeId: number, query: QueryBuilder): Promise<Response<Feature>> {
    return this.readList(`ProductTypes/GetFeatures(key=${typeId})`, query);
  }

  getProductTypesFeatureValues(
    typeId: number,
    query: QueryBuilder,
    featureId: number,
  ): Promise<Response<FeatureValue>> {
    return this.readList(`ProductTypes/GetFeatureValues(key=${typeId}, key2=${featureId})`, query);
  }

  addProductTypeFeaturesValues(
    values: readonly Draft<FeatureValue>[],
    typeId: number,
    parentTypeId: number | null,
  ): Promise<FeatureValue[]> {
    return this.writeList(
      () => this.restService.post(`ProductTypes(${parentTypeId},${typeId})/AddFeatureValues`, values),
      { success: "LCOD_LBL_FEATURE_VALUE_ADDED_SUCCESSFULLY", error: "LCOD_LBL_ERROR_ADDING_FEATURE_VALUE" },
    );
  }

  /**
   * Takes values of one feature away. `values` are all that stay, at least one: the back end knows the feature by them
   * and drops its others.
   */
  removeProductTypeFeaturesValues(values: readonly Draft<FeatureValue>[], typeId: number): Promise<FeatureValue[]> {
    return this.writeList(this.patch(typeId, "RemoveFeatureValues", { featureValues: values }), {
      does: "removal",
      success: "LCOD_LBL_FEATURE_VALUE_REMOVED_SUCCESSFULLY",
      error: "LCOD_LBL_ERROR_REMOVING_FEATURE_VALUE",
    });
  }

  getProductTypesParameterDefinitions(
    typeId: number,
    query: QueryBuilder,
  ): Promise<Response<ProductTypeToParameterDefinition>> {
    return this.readList(`ProductTypes/GetParameterDefinitions(key=${typeId})`, query);
  }

  /** Those of every type. */
  getAllProductTypesParameterDefinitions(query: QueryBuilder): Promise<Response<ProductTypeToParameterDefinition>> {
    return this.readList("ProductTypes/GetAllParameterDefinitions()", query);
  }

  addProductTypeParameterDefinition(...settings: ParameterSettings): Promise<ProductTypeToParameterDefinition[]> {
    // What the type has already is refused.
    return this.setParameter("AddParameterDefinition", settings, false);
  }

  updateProductTypeParameterDefinition(...settings: ParameterSettings): Promise<ProductTypeToParameterDefinition[]> {
    return this.setParameter("UpdateParameterDefinition", settings);
  }

  removeProductTypeParameterDefinition(
    definitionId: number,
    typeId: number,
  ): Promise<ProductTypeToParameterDefinition[]> {
    return this.writeList(this.patch(typeId, `RemoveParameterDefinition(${definitionId})`), {
      does: "removal",
      success: "LCOD_LBL_PARAMETER_REMOVED_SUCCESSFULLY",
      error: "LCOD_LBL_ERROR_REMOVING_PARAMETER",
    });
  }

  getProductTypesMaintenances(typeId: number, query: QueryBuilder): Promise<Response<MaintenanceToProductType>> {
    return this.readList(`ProductTypes/GetMaintenanceDefinitions(key=${typeId})`, query);
  }

  addProductTypeMaintenance(
    link: Draft<MaintenanceToProductType>,
    typeId: number,
  ): Promise<MaintenanceToProductType[]> {
    return this.writeList(
      this.patch(typeId, "AddMaintenanceDefinition", { maintenanceToProductType: link }),
      maintenanceAdded,
    );
  }

  updateProductTypeMaintenance(
    link: Draft<MaintenanceToProductType>,
    typeId: number,
  ): Promise<MaintenanceToProductType[]> {
    return this.writeList(
      this.patch(typeId, "UpdateMaintenance", { maintenanceToProductType: link }),
      maintenanceAdded,
    );
  }

  removeProductTypeMaintenance(maintenanceId: number, typeId: number): Promise<MaintenanceToProductType[]> {
    return this.writeList(this.patch(typeId, `RemoveMaintenanceDefinition(${maintenanceId})`), {
      does: "removal",
      success: "LCOD_LBL_MAINTENANCE_REMOVED_SUCCESSFULLY",
      error: "LCOD_LBL_ERROR_REMOVING_MAINTENANCE",
    });
  }

  getProductTypesFaultDefinitions(typeId: number, query: QueryBuilder): Promise<Response<FaultDefinition>> {
    return this.readList(`ProductTypes/GetFaultDefinitions(key=${typeId})`, query);
  }

  addProductTypeFaultDefinition(faultDefinition: Draft<FaultDefinition>, typeId: number): Promise<FaultDefinition[]> {
    return this.writeList(this.patch(typeId, "AddFaultDefinition", { faultDefinition }), {
      success: "LCOD_LBL_FAULT_DEFINITION_ADDED_SUCCESSFULLY",
      error: "LCOD_LBL_ERROR_ADDING_FAULT",
      // It is added by its row, which makes room for the next one once it is stored.
      isRepeatable: false,
    });
  }

  removeProductTypeFaultDefinition(faultDefinitionId: number, typeId: number): Promise<FaultDefinition[]> {
    return this.writeList(this.patch(typeId, `RemoveFaultDefinition(${faultDefinitionId})`), {
      does: "removal",
      success: "LCOD_LBL_FAULT_REMOVED_SUCCESSFULLY",
      error: "LCOD_LBL_ERROR_REMOVING_FAULT",
    });
  }

  private setParameter(
    action: string,
    [
      parameterDefinition,
      typeId,
      localParameterNumber,
      minValue,
      maxValue,
      colorJson,
      isVisibleDashboard,
      isVisibleReport,
      isActiveParse,
      triggerDefinitions,
    ]: ParameterSettings,
    isRepeatable = true,
  ): Promise<ProductTypeToParameterDefinition[]> {
    const parameterDefReturnModel = {
      minValue,
      maxValue,
      colorJson,
      localParameterNumber,
      parameterDefinition,
      isVisibleDashboard,
      isVisibleReport,
      isActiveParse,
      triggerDefinitions,
    };
    return this.writeList(this.patch(typeId, action, { parameterDefReturnModel }), {
      success: "LCOD_LBL_PARAMETER_DEFINITION_ADDED_SUCCESSFULLY",
      error: "LCOD_LBL_ERROR_ADDING_PARAMETER_DEFINITION",
      isRepeatable,
    });
  }

  /** The request that changes what a type holds. */
  private patch(typeId: number, action: string, body: unknown = null) {
    return () => this.restService.patch(`ProductTypes(${typeId})/${action}`, body);
  }
}
