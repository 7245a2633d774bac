import { inject, Service } from "@angular/core";
import { format } from "date-fns";

import { Configure } from "~/models/configure";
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

  /** Describes a list's workbook: a sheet that tells what it is and when it was made, then the list and further sheets. */
  describeList(name: string, columns: readonly Column[], more: readonly Sheet[] = []): Workbook {
    const made = format(new Date(), "do MMMM yyyy, HH:mm:ss");
    const information = columnsOf([
      [this.#texts.get("LCOD_LBL_NAME"), [name]],
      [this.#texts.get("LCOD_LBL_CREATE_TIME"), [made]],
    ]);
    return {
      Title: name,
      Sheets: sheetsOf([
        [this.#texts.get("LCOD_LBL_INFO"), information],
        [name, columnsOf(columns)],
        ...more.map(([sheet, columns]) => [sheet, columnsOf(columns)] as const),
      ]),
    };
  }

  #send(action: string, metadata: Workbook, fileName: () => string): Promise<void> {
    const body = { ...metadata, Sheets: sheetsOf(Object.entries(metadata.Sheets)) };
    return this.#files.save(`${Configure.EventUrl}/api/Exports/${action}`, fileName, body);
  }
}
