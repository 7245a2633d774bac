import { inject } from "@angular/core";

import type { Draft } from "~/models/draft";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/**
 * One of the small lists from which parameter definitions and trigger operations are built. They are all kept alike, and
 * so are the keys of their notices: "LCOD_LBL_PADAS_SOURCE_ADDED_SUCCESS", "LCOD_LBL_ERROR_ADDING_PADAS_SOURCE" …
 */
export abstract class CatalogueService<T> extends AbstractService<T> {
  protected constructor(
    name: string,
    private readonly entry: string,
    private readonly updated = `LCOD_LBL_${entry}_UPDATED_SUCCESS`,
  ) {
    super(inject(SystemService), name);
  }

  add(record: Draft<T>): Promise<T> {
    const outcome = {
      success: `LCOD_LBL_${this.entry}_ADDED_SUCCESS`,
      error: `LCOD_LBL_ERROR_ADDING_${this.entry}`,
      conflict: `LCOD_LBL_${this.entry}_CONFLICT_WARNING`,
    };
    return this.create(record, outcome, ["Id"]);
  }

  update(record: Draft<T>, id: number): Promise<T> {
    return this.change(id, record, { success: this.updated, error: `LCOD_LBL_ERROR_UPDATING_${this.entry}` });
  }

  /** Takes the record with `StatusId` 3: it stays stored for those that use it. */
  delete(record: Draft<T>, id: number): Promise<T> {
    return this.change(id, record, {
      does: "removal",
      success: `LCOD_LBL_${this.entry}_DELETED_SUCCESS`,
      error: `LCOD_LBL_ERROR_DELETING_${this.entry}`,
    });
  }
}
