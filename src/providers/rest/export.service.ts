import { inject, Service } from "@angular/core";
import { format } from "date-fns";

import { Configure } from "~/models/configure";
import { longDatePattern } from "~/models/date-pattern";
import type { Workbook } from "~/models/event/records";
import { type Column, columnsOf, type Sheet, sheetsOf } from "~/models/workbook";
import { Texts } from "~/providers/texts/texts";
import { FileRequestService, timeStamp } from "./file-request.service";

/** Has the event back end build workbooks of what the client describes, and saves them. */
@Service()
export class ExportService {
  readonly #files = inject(FileRequestService);
  readonly #texts = inject(Texts);

  /** Saves a list's workbook, named by its title and the time. It ends when the file is there or won't come. */
  exportAsExcel(metadata: Workbook): Promise<void> {
    return this.#send("Excel", metadata, () => metadata.Title + timeStamp());
  }

  /** Saves a generated configuration, named by its version alone. */
  exportAsExcelForGeneratedConfig(metadata: Workbook): Promise<void> {
    return this.#send("ExcelForGeneratedConfig", metadata, () => metadata.Title);
  }

  /** Describes a list's workbook, with its further sheets. */
  describeList(name: string, columns: readonly Column[], more: readonly Sheet[] = []): Workbook {
    return this.describe(name, [[name, columns], ...more]);
  }

  /** Describes a workbook: a sheet that tells what it is, when it was made and what else is to say of it, then the others. */
  describe(name: string, sheets: readonly Sheet[], about: readonly Column[] = []): Workbook {
    const made = format(new Date(), `${longDatePattern()}, HH:mm:ss`);
    const information: Column[] = [
      [this.#texts.get("LCOD_LBL_NAME"), [name]],
      [this.#texts.get("LCOD_LBL_CREATE_TIME"), [made]],
      ...about,
    ];
    const all: Sheet[] = [[this.#texts.get("LCOD_LBL_INFO"), information], ...sheets];
    return { Title: name, Sheets: sheetsOf(all.map(([sheet, columns]) => [sheet, columnsOf(columns)])) };
  }

  #send(action: string, metadata: Workbook, fileName: () => string): Promise<void> {
    const body = { ...metadata, Sheets: sheetsOf(Object.entries(metadata.Sheets)) };
    return this.#files.save(`${Configure.EventUrl}/api/Exports/${action}`, fileName, body);
  }
}
