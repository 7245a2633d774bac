/*
 * Finds rights by name in the "Abilities" set and wraps each one in the form in which roles hold
 * it, with its id beside it.
 */
import { inject, Service } from '@angular/core';

import { type Ability } from '~/models/auth/records';
import { searchQuery } from '~/models/search-query';
import { AbstractService } from '~/providers/abstract-service';
import { AuthService } from '~/providers/rest/auth.service';

/** A right as roles hold it. */
export interface AbilityLink {
  Ability: Ability;
  AbilityId: number;
}

/** The rights from which roles are made. */
@Service()
export class AbilityService extends AbstractService<Ability> {
  constructor() {
    super(inject(AuthService), 'Abilities');
  }

  /**
   * An arrow field keeps its `this` when handed over as a bare function. The search brings its own
   * query, so none need be set before.
   */
  readonly search = async (text?: string): Promise<AbilityLink[]> => {
    const abilities = await this.find(searchQuery(` (${this.where.contains('Name', text)})`, { top: 10 }));
    return abilities.map((ability) => ({ Ability: ability, AbilityId: ability.Id }));
  };
}
