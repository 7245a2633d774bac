/** Asks the history back end for the data of a chart. */
export class ReportRequestViewModel {
  MinDate: string | null = null;
  MaxDate: string | null = null;
  /** What is compared: units, products, fleets or feature values; in parameter reports the parameters. */
  Ids: number[] = [];
  /** The parameter that is drawn; in parameter reports the one product. */
  ParameterId = 0;
  ReportDataProcessTypeId = 0;
  ProductTypeId?: number | null;
}
