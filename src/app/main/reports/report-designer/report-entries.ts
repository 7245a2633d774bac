import type { Draft } from "~/models/draft";
import type { Report, ReportNameTranslation } from "~/models/system/records";
import type { ReportEntries } from "./admin-report-dialog.component";

/** What the dialog begins with: copies, so that nothing of the report changes before it is stored. */
export function entriesOf(report: Partial<Report>): ReportEntries {
  const names = wordsOf(report.ReportNameTranslation);
  const descriptions = wordsOf(report.ReportDescriptionTranslation);
  const word = (code: string) => ({ name: names.get(code) ?? "", description: descriptions.get(code) ?? "" });
  const codes = new Set([...names.keys(), ...descriptions.keys()]);
  const others = [...codes].filter((code) => code !== "en" && code !== "tr").map((code) => [code, word(code)]);
  return {
    en: word("en"),
    tr: word("tr"),
    others: Object.fromEntries(others) as ReportEntries["others"],
    units: [...(report.ReportToUnit ?? [])],
    productTypes: [...(report.ReportToProductType ?? [])],
    isInTree: !!report.IncludeInTree,
  };
}

function wordsOf(rows: readonly { LanguageCode: string; Value: string | null }[] = []): Map<string, string> {
  return new Map(rows.map(({ LanguageCode, Value }) => [LanguageCode, Value ?? ""]));
}

/** The same as the back end takes it, with bare links. */
export function fieldsOf({ en, tr, others, units, productTypes, isInTree }: ReportEntries, reportId?: number) {
  const words = Object.entries({ en, tr, ...others });
  const bare = { Description: "", ReportId: 0, LanguageCodeNavigation: null, Report: null };
  const rowsOf = (part: "name" | "description"): Draft<ReportNameTranslation>[] =>
    words.map(([LanguageCode, text]) => ({ LanguageCode, Value: text[part], ...bare }));
  return {
    IncludeInTree: isInTree,
    ReportNameTranslation: rowsOf("name"),
    ReportDescriptionTranslation: rowsOf("description"),
    ReportToUnit: units.map((row) => ({ ...row, Unit: null })),
    ReportToProductType: productTypes.map((row) => ({
      ...row,
      ProductTypeId: row.ProductType?.Id,
      ProductType: null,
      Report: null,
      ReportId: reportId,
    })),
  };
}
