import { type Picked, pickedOf } from "~/components/fields/search/picked";
import type { ReportChoices } from "~/components/reports/saved-report-tab";
import type { Merging } from "~/models/edit";
import type {
  ChartType,
  Feature,
  FeatureValue,
  Parameter,
  Product,
  ProductGroup,
  ProductType,
  ProductTypeToParameterDefinition,
  Unit,
  UnitReport,
} from "~/models/system/records";
import type { SelectionType } from "~/providers/entities/product-report.service";

/** A row that links a report to a record, as stored or as found by a search. */
type Linked<Name extends string, T> = Record<`${Name}Id`, number> & Partial<Record<Name, T | null>>;

/** What users choose about a chart report, whatever it compares; each kind of report has a use for a part of it. */
export interface ChartChoices extends ReportChoices {
  ChartName: string;
  /** What is drawn, of products of this type. */
  Parameter: Picked<Parameter>;
  ProductType: Picked<ProductType>;
  /** What is compared. */
  Selection: SelectionType;
  Products: readonly Product[];
  Units: readonly Linked<"Unit", Unit>[];
  Feature: Picked<Feature>;
  FeatureValues: readonly FeatureValue[];
  ProductGroups: readonly Linked<"ProductGroup", ProductGroup>[];
  /** The one product whose parameters are compared. */
  Product: Picked<Product>;
  Parameters: readonly ProductTypeToParameterDefinition[];
  /** Milliseconds until the chart is drawn anew. */
  Interval: number | null;
  ReportDataProcessTypeId: number | null;
}

export const noChoices: ChartChoices = {
  ChartName: "",
  Parameter: null,
  ProductType: null,
  Selection: "product",
  Products: [],
  Units: [],
  Feature: null,
  FeatureValues: [],
  ProductGroups: [],
  Product: null,
  Parameters: [],
  Period: { days: null, start: null, end: null },
  Interval: null,
  ReportDataProcessTypeId: null,
};

/** What others have chosen for a report meanwhile is merged by this. Only what is compared now is stored. */
export const mergedChoices: Merging<ChartChoices> = {
  lists: {
    Products: { about: "Id" },
    Units: { about: "UnitId" },
    FeatureValues: { about: "Id" },
    ProductGroups: { about: "ProductGroupId" },
    Parameters: { about: "ParameterId" },
  },
  below: {
    Products: { field: "Selection", called: "LCOD_LBL_PRODUCT" },
    Units: { field: "Selection", called: "LCOD_LBL_UNIT" },
    Feature: { field: "Selection", called: "LCOD_LBL_FEATURE" },
    FeatureValues: { field: "Feature", called: "LCOD_LBL_FEATURE_VALUE" },
    ProductGroups: { field: "Selection", called: "LCOD_LBL_PRODUCT_GROUP" },
    // All machines of a type have the same ones.
    Parameters: {
      field: "Product",
      called: "LCOD_LBL_PARAMETERS",
      by: ({ Product }) => pickedOf(Product)?.ProductTypeId,
    },
  },
};

/** A chart of one parameter. */
export type SavedComparison = Omit<UnitReport, "UnitReportToUnit" | "UnitReportHistory">;

/** What all kinds of chart reports have in common. */
export type SavedChart = Omit<SavedComparison, "Parameter" | "ParameterId" | "ProductType" | "ProductTypeId">;

/** A report that has a name and a type and nothing else yet. */
export interface NewChart {
  ReportName: string;
  ChartType: ChartType;
}
