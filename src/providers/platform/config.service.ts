import { inject, Service } from "@angular/core";

import { environment } from "~/environments/environment";
import { Configure } from "~/models/configure";
import { Api, READ_TIMEOUT } from "~/providers/rest/api";

/**
 * Lays the installation's settings over the built-in ones. Nothing else starts before it is done. A key that says nothing
 * counts as left out; only the company may be none.
 */
@Service()
export class ConfigService {
  readonly #api = inject(Api);

  async load(): Promise<void> {
    const { body } = await this.#api.get("/config.json", { timeout: READ_TIMEOUT });
    if (body !== null && typeof body === "object" && !Array.isArray(body)) {
      const told = Object.entries(body).filter(([key, value]) => value !== null || key === "companyId");
      Object.assign(environment, Object.fromEntries(told));
    }
    // No company has this id: it stands for none.
    environment.companyId ||= null;
    Configure.setAddresses();
  }
}
