import { Directive, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { RecordPlace } from "~/components/frames/record-place";
import { HttpError } from "~/models/http-error";
import { TypeTab } from "./type-tab";

/** The base of lists from which a product type gets what it doesn't have yet, in the place of what it has. */
@Directive()
export abstract class TypePicker<T extends object> extends BaseListPageComponent<T> {
  protected readonly type = inject(TypeTab);
  readonly #place = inject(RecordPlace);

  /** Asks what is needed and gives the record to the type. */
  abstract add(record: T): Promise<void>;

  /** The list with a button in each row that adds the record; its name is a key. */
  protected offer(list: ListDefinition<T>, name = "LCOD_LBL_ADD"): ListDefinition<T> {
    return {
      order: "Id",
      notExpandable: true,
      actionColumns: [
        {
          icon: "library_add",
          tooltip: name,
          onClick: (record) => this.add(record),
        },
      ],
      ...list,
    };
  }

  /**
   * The type's own list shows again once it has the record. Where it may have got that without an answer, the list tells
   * whether it can still be added.
   */
  protected async follow(adding: Promise<unknown>): Promise<void> {
    try {
      await adding;
    } catch (error) {
      if (error instanceof HttpError && error.isOvertaken) this.getEntities();
      throw error;
    }
    this.#place.leave({});
  }
}
