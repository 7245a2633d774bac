import { inject, Service } from "@angular/core";
import { format } from "date-fns";

import { Configure } from "~/models/configure";
import { HttpError } from "~/models/http-error";
import { InformationService } from "~/providers/platform/information.service";
import { saveFile } from "~/providers/platform/save-file";
import { Texts } from "~/providers/texts/texts";
import { Api, REPORT_TIMEOUT } from "./api";
import { encodeQuery } from "./encode-query";
import { failedWith } from "./reason";

const workbookType = "application/vnd.openxmlformats-officedocument.spreadsheetml.sheet";

/** Asks a back end for a workbook and saves it. Nobody waits for it: notices tell that it comes, or that it doesn't. */
@Service()
export class FileRequestService {
  readonly #api = inject(Api);
  readonly #notices = inject(InformationService);
  readonly #texts = inject(Texts);

  /** Without a body it is a read. The name is made when the file arrives, as it may hold the time. */
  async save(url: string, fileName: () => string, body?: unknown): Promise<void> {
    this.#notices.showSnackBar("info", this.#texts.get("LCOD_LBL_EXPORT_MESSAGE"));
    const headers = { authorization: `Bearer ${Configure.UserToken}` };
    const options = { headers, responseType: "blob", timeout: REPORT_TIMEOUT } as const;
    try {
      const address = encodeQuery(url);
      const reply = await (body === undefined
        ? this.#api.get<Blob>(address, options)
        : this.#api.post<Blob>(address, body, options));
      if (!reply.body?.size) throw new HttpError(reply.status, "", url);
      saveFile(reply.body.slice(0, reply.body.size, workbookType), `${fileName()}.xlsx`);
    } catch (error) {
      const text = this.#texts.get("LCOD_LBL_ERROR_GETTING_REPORT_RESULTS");
      this.#notices.showSnackBar("error", failedWith(error, this.#texts) + text);
    }
  }
}

/** What is put behind a file's name, so that a later file doesn't take its place: " - 05-03-2021 14-07". */
export function timeStamp(): string {
  return format(new Date(), "' - 'dd-MM-yyyy HH-mm");
}
