/*
 * Shows one side's rights as a list box in which a single row can be reached with the tab key. The
 * side holds which rows are shown and which are marked, while the component holds just the row
 * that takes the focus. Keys move the focus from row to row, and each focused row becomes the
 * current one.
 */
import { Component, inject, input, linkedSignal } from "@angular/core";
import { MatIcon } from "@angular/material/icon";

import { MarkupDirective } from "~/components/notices/markup.directive";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import { Texts } from "~/providers/texts/texts";
import type { AbilitySide } from "./ability-sides";

/** Rights to mark. The arrow keys go from one to the next, the space bar marks it. */
@Component({
  selector: "ability-list",
  imports: [MarkupDirective, MatIcon, NothingFoundComponent],
  template: `
    <ul role="listbox" aria-multiselectable="true" [attr.aria-label]="label()" [attr.aria-readonly]="isFixed()">
      @for (row of side().shown(); track row.id) {
        <li
          role="option"
          [attr.aria-selected]="side().isMarked(row.id)"
          [tabindex]="row.id === current() ? 0 : -1"
          (click)="mark(row.id)"
          (focus)="current.set(row.id)"
          (keydown)="onKey($event, row.id)"
        >
          <b>{{ row.name }}</b>
          <span [zepMarkup]="texts.get(row.desc)"></span>
          @if (side().isMarked(row.id)) {
            <mat-icon svgIcon="check" />
          }
        </li>
      }
    </ul>
    @if (!side().shown().length) {
      <zep-nothing-found />
    }
  `,
  styleUrl: "./ability-list.component.scss",
})
export class AbilityListComponent {
  readonly label = input.required<string>();
  readonly side = input.required<AbilitySide>();
  /** Nothing can be marked. */
  readonly isFixed = input(false);

  protected readonly texts = inject(Texts);
  /** The row that the keyboard reaches first. */
  protected readonly current = linkedSignal<readonly { id: number }[], number | undefined>({
    source: () => this.side().shown(),
    // Keeps the current row as long as it is shown, and otherwise takes the first. With rows 3, 7
    // and 9 and 7 current, a filter that leaves 3 and 9 makes it 3. An empty list gives undefined.
    computation: (rows, former) => (rows.find(({ id }) => id === former?.value) ?? rows.at(0))?.id,
  });

  protected mark(id: number): void {
    // Clicks and keys both come through here, so this one check covers them. Moving the focus
    // still works in a fixed list.
    if (!this.isFixed()) this.side().mark(id);
  }

  protected onKey(event: KeyboardEvent, id: number): void {
    // The row itself, even if the event came from something inside it.
    const row = event.currentTarget as HTMLElement;
    const rows = row.parentElement!.children;
    // Three outcomes: an element to go to, null for an arrow at either end of the list, and
    // undefined for any other key.
    const goal = {
      ArrowDown: row.nextElementSibling,
      ArrowUp: row.previousElementSibling,
      Home: rows[0],
      End: rows[rows.length - 1],
    }[event.key];
    // Enter would send the form.
    const isMark = event.key === " " || event.key === "Enter";
    if (isMark) this.mark(id);
    if (goal) (goal as HTMLElement).focus();
    // Null counts as handled, so ArrowDown on the last row doesn't scroll the page. Tab and the
    // rest keep their usual effect.
    if (isMark || goal !== undefined) event.preventDefault();
  }
}
