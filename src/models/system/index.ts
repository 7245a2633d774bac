/*
 * Pairs record shapes with run-time values of the same name, so one import serves both as a type
 * and as a value. Each value comes from a call to model, which gets the shape as its type argument
 * and the names of the record's list members as strings. Single relations such as Parent or Status
 * are not passed, and a record without lists passes no names. The shapes arrive through a
 * type-only import that is erased on compile, which leaves model as the sole run-time import.
 */
import { model } from "~/models/model";
import type * as records from "./records";

// Records of the system back end that the client also makes itself. All others are types alone, in "./records".

export type Product = records.Product & { DorvinWarningList?: unknown[]; DorvinErrorList?: unknown[] };
/**
 * The two Dorvin lists are not on the generated interface, so the type above adds them by
 * intersection. Put such additions here, since a new run of the script would write records.ts
 * again.
 */
export const Product = model<Product>(
  "FaultList",
  "GeneralReportToProduct",
  "GpsList",
  "ProductGroupToProduct",
  "MaintenanceList",
  "PeriodicParameterValue",
  "ProductReportToProduct",
  "ProductToAttributeValue",
  "ProductToFeatureValue",
  "ProductToUnitToUnitType",
  "ParameterReport",
  "ProductChart",
  "GeofenceDefinitionToProduct",
  "ReportFeaturesToProduct",
  "GeofenceBreach",
  "DorvinWarningList",
  "DorvinErrorList",
  "UnitChangeRequests",
);

export type ProductType = records.ProductType;
/**
 * InverseParent holds the child types of the tree. The upward side, ParentId with Parent, is a
 * single relation and so is not named.
 */
export const ProductType = model<ProductType>(
  "FeatureReport",
  "InverseParent",
  "MaintenanceToProductType",
  "Product",
  "ProductReport",
  "ProductReportSingleChart",
  "ProductTypeToAttribute",
  "ProductTypeToFeatureValue",
  "ProductTypeToParameterDefinition",
  "ProductTypeToFaultDefinition",
  "ProductTypeTranslation",
  "ProductTypeNameTranslation",
  "UnitReport",
  "ReportToProductType",
  "ProductGroupReport",
  "ParameterOrder",
  "ParameterCustomMap",
);

export type Attribute = records.Attribute;
export const Attribute = model<Attribute>("AttributeTranslation", "ProductToAttributeValue", "ProductTypeToAttribute");

export type Parameter = records.Parameter;
export const Parameter = model<Parameter>(
  "FeatureReport",
  "GeneralReportToParameter",
  "ParameterDefinition",
  "ParameterTranslation",
  "PeriodicParameterValue",
  "ProductReport",
  "Chart",
  "ParameterReportToParameter",
  "UnitReport",
  "ProductGroupReport",
  "ProductChart",
  "ParameterPermission",
  "ParameterCustomMap",
);

export type ParameterDefinition = records.ParameterDefinition;
export const ParameterDefinition = model<ParameterDefinition>("ProductTypeToParameterDefinition");

export type ProductGroup = records.ProductGroup;
export const ProductGroup = model<ProductGroup>(
  "ProductGroupToProduct",
  "ProductReportToProductGroup",
  "ProductGroupReportToProductGroup",
);

export type Unit = records.Unit & { Log?: unknown[] };
/**
 * Log is known to the type only through the intersection above; the other names are declared on
 * the generated record.
 */
export const Unit = model<Unit>(
  "InverseParent",
  "Log",
  "ProductReportToUnit",
  "UnitReportToUnit",
  "UnitToUnitType",
  "UnitToUser",
  "ReportToUnit",
  "UserOperator",
);

export type Report = records.Report;
/**
 * Charts hang below Area, not directly on the report, so Chart is not named at this level.
 */
export const Report = model<Report>(
  "Area",
  "ReportFeatures",
  "ReportToUnit",
  "ReportToProductType",
  "ReportNameTranslation",
  "ReportDescriptionTranslation",
);

export type ProductReport = records.ProductReport;
export const ProductReport = model<ProductReport>(
  "ProductReportHistory",
  "ProductReportToFeatureValue",
  "ProductReportToProduct",
  "ProductReportToUnit",
  "ProductReportToProductGroup",
);

export type UnitType = records.UnitType;
export const UnitType = model<UnitType>("UnitToUnitType", "UnitChangeRequests", "UnitTypeTranslation");

export type UnitReport = records.UnitReport;
export const UnitReport = model<UnitReport>("UnitReportHistory", "UnitReportToUnit");

export type ProductGroupReport = records.ProductGroupReport;
export const ProductGroupReport = model<ProductGroupReport>(
  "ProductGroupReportHistory",
  "ProductGroupReportToProductGroup",
);

export type FeatureReport = records.FeatureReport;
export const FeatureReport = model<FeatureReport>("FeatureReportHistory", "FeatureReportToFeatureValue");

export type ParameterReport = records.ParameterReport;
/**
 * Turned round against the product, unit, group and feature reports: those hold one ParameterId
 * and link to many targets, this one holds one ProductId and links to many parameters.
 */
export const ParameterReport = model<ParameterReport>("ParameterReportHistory", "ParameterReportToParameter");

export type GeneralReport = records.GeneralReport;
export const GeneralReport = model<GeneralReport>(
  "GeneralReportToParameter",
  "GeneralReportToProduct",
  "GeneralReportHistory",
);

export type Translation = records.Translation;
export const Translation = model<Translation>();

export type ProductTypeToAttribute = records.ProductTypeToAttribute;
export const ProductTypeToAttribute = model<ProductTypeToAttribute>();

export type ParameterTranslation = records.ParameterTranslation;
export const ParameterTranslation = model<ParameterTranslation>();

export type ProductTypeTranslation = records.ProductTypeTranslation;
export const ProductTypeTranslation = model<ProductTypeTranslation>();

export type PeriodicParameterValue = records.PeriodicParameterValue;
export const PeriodicParameterValue = model<PeriodicParameterValue>();

export type TotalCountsViewModel = records.TotalCountsViewModel;
/**
 * Plain counts without an Id or relations, hence no list names.
 */
export const TotalCountsViewModel = model<TotalCountsViewModel>();

/** What belongs to a company. The back end wants new ones to say that there is nothing yet. */
const companyLists = [
  "FaultDefinition",
  "Attribute",
  "Device",
  "FaultList",
  "Feature",
  "FeatureReport",
  "GeneralReport",
  "GpsList",
  "Maintenance",
  "MaintenanceList",
  "ProductReport",
  "ProductType",
  "Simcard",
  "UnitReport",
  "ProductGroupReport",
  "ParameterReport",
  "UnitType",
  "User",
  "ProductChart",
  "UserOperator",
  "Report",
  "ProductBrand",
  "DorvinWarningList",
  "DorvinErrorList",
] as const;
/**
 * The optional list members are derived from companyLists, so a name added there reaches both the
 * type and the call below. This needs its "as const": without it the elements would widen to
 * string and the single names would be lost.
 */
export type Company = records.Company & { [List in (typeof companyLists)[number]]?: unknown[] };
/**
 * The spread hands over the 24 names as separate arguments, the same form as the calls above.
 */
export const Company = model<Company>(...companyLists);
