/*
 * Looks up rights by name in the "Abilities" set of the auth back end and gives them as links,
 * ready to be put into a role.
 */
import { inject, Service } from "@angular/core";

import type { Ability } from "~/models/auth/records";
import { type LinkTo, linksTo } from "~/models/links";
import { searchQuery } from "~/models/query/search-query";
import { AuthService } from "~/providers/rest/auth.service";
import { AbstractService } from "./abstract-service";

/** A right as roles hold it. */
type AbilityLink = LinkTo<"Ability", Ability>;

/** The rights from which roles are made. */
@Service()
export class AbilityService extends AbstractService<Ability> {
  constructor() {
    super(inject(AuthService), "Abilities");
  }

  /**
   * Asks for ten rights at most. Being an arrow field, it still finds its service when passed on
   * as a callback.
   */
  readonly search = async (text?: string): Promise<AbilityLink[]> => {
    const query = searchQuery(` (${this.where.contains("Name", text)})`, { top: 10 });
    return linksTo("Ability", await this.find(query));
  };
}
