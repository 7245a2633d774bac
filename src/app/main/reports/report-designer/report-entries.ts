import type { Draft } from "~/models/draft";
import type { Merging } from "~/models/edit";
import type { ProductType, Report, ReportNameTranslation, Unit } from "~/models/system/records";

/** What a report has beside its layout. */
export interface ReportEntries {
  words: readonly { LanguageCode: string; name: string; description: string }[];
  units: readonly { UnitId: number; Unit?: Unit | null }[];
  productTypes: readonly { ProductTypeId?: number; ProductType?: ProductType | null }[];
  isInTree: boolean;
}

/** No report goes without its words in these. */
export const fixedLanguages: readonly string[] = ["en", "tr"];

/** What others have entered for a report meanwhile is merged by this. */
export const mergedEntries: Merging<ReportEntries> = {
  lists: {
    words: { about: "LanguageCode", says: ["name", "description"] },
    units: { about: "UnitId" },
    productTypes: { about: "ProductTypeId", newBy: ({ ProductType }) => String(ProductType?.Id) },
  },
};

/** What the dialog shows of a report. English and Turkish come first, as they are always needed. */
export function entriesOf(report: Partial<Report>): ReportEntries {
  const names = wordsOf(report.ReportNameTranslation);
  const descriptions = wordsOf(report.ReportDescriptionTranslation);
  const codes = new Set([...fixedLanguages, ...names.keys(), ...descriptions.keys()]);
  return {
    words: [...codes].map((LanguageCode) => ({
      LanguageCode,
      name: names.get(LanguageCode) ?? "",
      description: descriptions.get(LanguageCode) ?? "",
    })),
    units: report.ReportToUnit ?? [],
    productTypes: report.ReportToProductType ?? [],
    isInTree: !!report.IncludeInTree,
  };
}

function wordsOf(rows: readonly { LanguageCode: string; Value: string | null }[] = []): Map<string, string> {
  return new Map(rows.map(({ LanguageCode, Value }) => [LanguageCode, Value ?? ""]));
}

/** The same as the back end takes it, with bare links. */
export function fieldsOf({ words, units, productTypes, isInTree }: ReportEntries, reportId?: number) {
  const bare = { Description: "", ReportId: 0, LanguageCodeNavigation: null, Report: null };
  const rowsOf = (part: "name" | "description"): Draft<ReportNameTranslation>[] =>
    words.map(({ LanguageCode, ...text }) => ({ LanguageCode, Value: text[part], ...bare }));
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
