import { inject } from "@angular/core";
import { ActivatedRoute } from "@angular/router";

import { addressId } from "~/models/address-id";

/** The id that the page's address names; nothing where it names none. */
export function idInAddress(name = "id"): number | undefined {
  return addressId(inject(ActivatedRoute).snapshot.paramMap.get(name));
}
