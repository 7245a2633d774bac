import { inject, Service } from "@angular/core";

import type { GeneratedConfig } from "~/models/system/records";
import { saveFile } from "~/providers/platform/save-file";
import { ExportService } from "~/providers/rest/export.service";
import { Texts } from "~/providers/texts/texts";

/** Saves the configuration that units of a product type get: as the file that they read, and as a workbook. */
@Service()
export class ConfigFiles {
  readonly #exports = inject(ExportService);
  readonly #texts = inject(Texts);

  downloadFile({ FileContext, PcfgVersion }: GeneratedConfig): void {
    saveFile(new Blob([FileContext], { type: "text/plain" }), `${PcfgVersion}.pcfg`);
  }

  exportExcel({ FileContext, PcfgVersion }: GeneratedConfig): Promise<void> {
    return this.#exports.exportAsExcelForGeneratedConfig({
      Title: PcfgVersion,
      Sheets: { [this.#texts.get("LCOD_LBL_GENERATED_CONFIG")]: processFileContextData([FileContext]) },
    });
  }
}

/** Lays the texts out in columns, called by their place from 0. Each column has a cell for every row of all texts. */
export function processFileContextData(fileContexts: readonly string[]): Record<string, string[]> {
  const rows = fileContexts.flatMap((text) => text.split("\n")).map((row) => row.split(";"));
  const width = rows.reduce((most, { length }) => Math.max(most, length), 0);
  return Object.fromEntries(
    Array.from({ length: width }, (_, place) => [String(place), rows.map((cells) => cells[place] ?? "")]),
  );
}
