import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import type { Icon } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

const unreadable = { error: "LCOD_LBL_ERROR_GETTING_ICON" };

/** The pictures of product types and parameters. Reads that fail say so, as nobody would miss a picture. */
@Service()
export class IconService extends AbstractService<Icon> {
  constructor() {
    super(inject(SystemService), "Icons");
  }

  getIcons(): Promise<Icon[]> {
    return this.report(() => this.readRows("Icons"), unreadable);
  }

  async getIcon(iconId: number): Promise<Icon | undefined> {
    const query = this.query();
    return this.report(async () => (await this.find(query, `Icons/${iconId}`))[0], unreadable);
  }

  addIcon(icon: Draft<Icon>): Promise<Icon> {
    return this.createWithoutQuery(icon, {
      success: "LCOD_LBL_ICON_ADDED_SUCCESS",
      error: "LCOD_LBL_ERROR_ADDING_ICON",
    });
  }

  updateIcon(icon: Draft<Icon> & { Id: number }): Promise<Icon> {
    return this.change(icon.Id, icon, {
      success: "LCOD_LBL_ICON_UPDATED_SUCCESS",
      error: "LCOD_LBL_ERROR_UPDATING_ICON",
    });
  }
}
