import { inject, Service } from '@angular/core';

import { Response } from '~/models/response';
import { searchQuery } from '~/models/search-query';
import { type Language } from '~/models/system/records';
import { AbstractService } from '~/providers/abstract-service';
import { SystemService } from '~/providers/rest/system.service';

/** The languages that the system offers. */
@Service()
export class LanguageService extends AbstractService<Language> {
  constructor() {
    super(inject(SystemService), 'Languages');
  }

  async getLanguages(): Promise<Response<Language>> {
    const { body, status } = await this.restService.get('Languages?$select=*');
    return new Response(body, status);
  }

  readonly search = (filterText?: string) => this.find(searchQuery(this.where.contains('Name', filterText)));
  readonly autoSearch = this.search;
}
