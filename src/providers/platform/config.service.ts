import { inject, Service } from "@angular/core";

import { environment } from "~/environments/environment";
import { Configure } from "~/models/configure";
import { Api, READ_TIMEOUT } from "~/providers/rest/api";

/** Lays the installation's settings over the built-in ones. Nothing else starts before it is done. */
@Service()
export class ConfigService {
  readonly #api = inject(Api);

  async load(): Promise<void> {
    const { body } = await this.#api.get("/config.json", { timeout: READ_TIMEOUT });
    if (body !== null && typeof body === "object" && !Array.isArray(body)) Object.assign(environment, body);
    // No company has this id: it stands for none.
    environment.companyId ||= null;
    Configure.setAddresses();
  }
}
