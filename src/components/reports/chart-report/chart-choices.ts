import type { Picked } from "~/components/fields/search/picked";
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
export interface ChartChoices {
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
  /** The code of a period, -1 for the dates, or nothing yet. */
  DatePeriodDays: number | null;
  MinDateTime: Date | null;
  MaxDateTime: Date | null;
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
  DatePeriodDays: null,
  MinDateTime: null,
  MaxDateTime: null,
  Interval: null,
  ReportDataProcessTypeId: null,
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
