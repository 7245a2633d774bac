import { inject, Service } from "@angular/core";

import type { KvkkCompany } from "~/models/auth/records";
import { AuthService } from "~/providers/rest/auth.service";
import { AbstractService } from "./abstract-service";

/** The companies' texts about personal data, which their users have to accept. Reads tell when they fail. */
@Service()
export class KvkkCompanyService extends AbstractService<KvkkCompany> {
  constructor() {
    super(inject(AuthService), "KvkkCompanies");
  }

  /** Those of the signed-in user's company. */
  getKvkkCompany(): Promise<KvkkCompany[]> {
    return this.told("KvkkCompanies");
  }

  async getKvkkCompanyById(id: number): Promise<KvkkCompany> {
    return (await this.told(`KvkkCompanies/GetKvkkWithCompanies(key=${id})?$expand=Company`))[0];
  }

  private told(endPoint: string): Promise<KvkkCompany[]> {
    return this.report(() => this.readRows(endPoint), { error: this.texts.own("consentUnread") });
  }
}
