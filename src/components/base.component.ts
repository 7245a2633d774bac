import { addDays } from "date-fns";

import { Abilities } from "~/models/abilities";
import { CompanyAssets } from "~/models/company-assets";
import { Configure } from "~/models/configure";
import { ConstantParameters } from "~/models/constant-parameters";

/** What every page and many widgets need at hand in their templates. */
export abstract class BaseComponent {
  readonly abilities = Abilities;
  readonly constantParameters = ConstantParameters;
  readonly companyAssets = CompanyAssets;
  readonly addDays = addDays;

  /** Whether the signed-in user holds a right, given by its number or the number's text. */
  readonly zepIsAuthorized = (abilityKey: Abilities | string): boolean =>
    abilityKey !== "" && Configure.Abilities.includes(String(abilityKey));
}
