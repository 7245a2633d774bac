/*
 * Shows a user as one row with the whole name above two lines, the address and the translated
 * status. The lines are computed from the row, so they follow when another user is handed in.
 */
import { Component, computed, inject, input } from "@angular/core";

import { TextRowComponent } from "~/components/list/text-row.component";
import type { User } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";
import { userName } from "./user-name";

/** A user as phones list it. */
@Component({
  selector: "user-row",
  imports: [TextRowComponent],
  template: `<zep-text-row [name]="nameOf(row())" [lines]="lines()" />`,
})
export class UserRowComponent {
  readonly row = input.required<User>();
  readonly #texts = inject(Texts);
  protected readonly nameOf = userName;
  protected readonly lines = computed(() => {
    // Status is a relation and may be missing; a dash then takes its place and no text is looked
    // up.
    const { Email, Status } = this.row();
    return [Email, Status ? this.#texts.get(Status.Name) : "-"];
  });
}
