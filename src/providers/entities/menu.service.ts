/*
 * Searches the menu entries by their translated names and returns the hits with those names
 * expanded; the rest is inherited.
 */
import { inject, Service } from "@angular/core";

import type { Menu } from "~/models/auth/records";
import { searchQuery } from "~/models/query/search-query";
import { AuthService } from "~/providers/rest/auth.service";
import { AbstractService } from "./abstract-service";

/** The entries of the menu. */
@Service()
export class MenuService extends AbstractService<Menu> {
  constructor() {
    super(inject(AuthService), "Menus");
  }

  /**
   * Held in a field as an arrow function, so it can be passed on without losing this.
   */
  readonly autoSearch = (text?: string): Promise<Menu[]> => {
    const filter = ` ( ${this.where.anyName("MenuTranslation", text)})`;
    return this.find(searchQuery(filter, { expand: this.expandNames("MenuTranslation") }));
  };
}
