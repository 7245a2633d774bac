import { Component, computed, effect, input, model, signal, untracked } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { FormWidget } from "~/components/fields/form-widget/form-widget";
import { SearchBoxComponent } from "~/components/fields/search-box.component";
import { AbilityListComponent } from "./ability-list.component";
import { type AbilityRow, AbilitySide } from "./ability-sides";

/** The rights of a role, beside those that it doesn't have. Marked ones move from one list to the other. */
@Component({
  selector: "role-abilities",
  imports: [AbilityListComponent, MatButton, MatIcon, SearchBoxComponent],
  templateUrl: "./role-abilities.component.html",
  styleUrl: "./role-abilities.component.scss",
})
export class RoleAbilitiesComponent extends FormWidget<readonly AbilityRow[]> {
  /** The rights that the role grants, in the order in which they came. */
  readonly value = model<readonly AbilityRow[]>([]);
  /** All that there are. */
  readonly all = input.required<readonly AbilityRow[]>();
  /** Once that ends, the lists begin afresh. */
  readonly isEditing = input.required<boolean>();

  /** What was taken away stands behind all others. */
  readonly #removed = signal<readonly AbilityRow[]>([]);
  protected readonly others = new AbilitySide(() => {
    const ids = new Set([...this.value(), ...this.#removed()].map(({ id }) => id));
    return [...this.all().filter(({ id }) => !ids.has(id)), ...this.#removed()];
  });
  protected readonly granted = new AbilitySide(this.value);
  /** Where there is room for one list, the other one waits. */
  protected readonly isOther = signal(false);
  protected readonly sides = computed(() => [
    { side: this.granted, title: this.texts.own("grantedRights"), isOther: false },
    { side: this.others, title: this.texts.own("otherRights"), isOther: true },
  ]);

  constructor() {
    super();
    effect(() => {
      if (!this.isEditing()) untracked(() => this.#reset());
    });
  }

  protected onMove(direction: "ltr" | "rtl"): void {
    const [from, to] = direction === "ltr" ? [this.others, this.granted] : [this.granted, this.others];
    const moved = from.marked();
    const isMoved = ({ id }: AbilityRow) => moved.some((row) => row.id === id);
    if (direction === "ltr") {
      this.#removed.update((rows) => rows.filter((row) => !isMoved(row)));
      this.value.update((rows) => [...rows, ...moved]);
    } else {
      this.value.update((rows) => rows.filter((row) => !isMoved(row)));
      this.#removed.update((rows) => [...rows, ...moved]);
    }
    to.take(moved);
    this.others.clearMarks();
    this.granted.clearMarks();
  }

  #reset(): void {
    this.#removed.set([]);
    for (const { side } of this.sides()) {
      side.filter("");
      side.clearMarks();
    }
  }
}
