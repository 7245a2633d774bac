import { inject, Service } from "@angular/core";

import type { Address } from "~/models/address/records";
import { Configure } from "~/models/configure";
import { AddressClient } from "~/providers/rest/address-client";
import { Api, READ_TIMEOUT } from "~/providers/rest/api";
import { AbstractService } from "./abstract-service";

/** Turns positions into addresses. It asks a stranger's service, which learns nothing but the position. */
@Service()
export class AdressService extends AbstractService<Address> {
  private readonly api = inject(Api);

  constructor() {
    super(inject(AddressClient), "post");
  }

  /** The address to show; none where there is nothing to name. */
  async getAdress(lat: number, long: number): Promise<string | undefined> {
    return (await this.getReverseGeocode(lat, long)).display_name ?? undefined;
  }

  async getReverseGeocode(lat: number, lon: number): Promise<Address> {
    // Past the clients of the back ends, whose headers hold the token.
    const url = `${Configure.AddressUrl}&lat=${lat}&lon=${lon}`;
    return (await this.api.get<Address>(url, { timeout: READ_TIMEOUT })).body!;
  }
}
