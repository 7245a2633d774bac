/*
 * Shows one node with its checkbox and, through further branches of the same kind, all nodes below
 * it. The node is a model and its records are never changed: a tick builds a new node, which the
 * branch above puts in the old one's place and marks anew, up to the root. The tick itself travels
 * up separately and unchanged, so the top learns which node was meant. New state is always set
 * before that event goes out.
 */
import { Component, computed, DestroyRef, inject, input, linkedSignal, model, output } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatCheckbox } from "@angular/material/checkbox";
import { MatIcon } from "@angular/material/icon";

import { Questions } from "~/components/notices/questions/questions";
import { type CheckboxNode, flat, withBranch, withMarks } from "./checkbox-node";

/** A node of a checkbox tree with all that lies below it. */
@Component({
  selector: "zep-checkbox-branch",
  imports: [MatCheckbox, MatIcon, MatIconButton],
  template: `
    @if (node().children.length) {
      <button
        type="button"
        matIconButton
        [attr.aria-label]="'toggle ' + node().label"
        [attr.aria-expanded]="isOpen()"
        (click)="isOpen.set(!isOpen())"
      >
        <mat-icon [svgIcon]="isOpen() ? 'keyboard_arrow_down' : 'chevron_right'" />
      </button>
    }
    <mat-checkbox
      [checked]="node().selected"
      [indeterminate]="node().indeterminate"
      [disabled]="disabled()"
      (change)="toggle()"
    >
      {{ node().label }} {{ count() }}
    </mat-checkbox>
    <ul [hidden]="!isOpen()">
      @for (child of node().children; track child.value) {
        <li>
          <zep-checkbox-branch
            [node]="child"
            [disabled]="disabled()"
            (nodeChange)="setChild($index, $event)"
            (toggled)="toggled.emit($event)"
          />
        </li>
      }
    </ul>
  `,
  styles: `
    @use "theme/widths";

    :host {
      --toggle: 32px;
      display: grid;
      grid-template: minmax(var(--toggle), auto) / var(--toggle) 1fr;
      align-items: center;
    }

    @include widths.phone {
      :host {
        --toggle: 48px;
      }
    }

    mat-checkbox {
      grid-column: 2;
    }

    ul {
      grid-column: 1 / -1;
      margin: 0;
      padding: 0 0 0 24px;
      list-style: none;
    }
  `,
})
export class CheckboxBranchComponent<V> {
  readonly node = model.required<CheckboxNode<V>>();
  readonly disabled = input(false);
  readonly startsOpen = input(false);
  /** The node that the user has ticked or cleared, here or further down, once all that follows from it is done. */
  readonly toggled = output<CheckboxNode<V>>();

  readonly #questions = inject(Questions);
  readonly #life = inject(DestroyRef);
  /**
   * Follows the input but can be written by the button. Branches further down aren't given the
   * input, so they start closed.
   */
  protected readonly isOpen = linkedSignal(() => this.startsOpen());
  /**
   * Counts nodes at every depth but not this one: with Small ticked and Large not, their parent
   * shows (1 / 2).
   */
  protected readonly count = computed(() => {
    const below = flat(this.node().children);
    return below.length ? `(${below.filter(({ selected }) => selected).length} / ${below.length})` : "";
  });

  /**
   * Marks are worked out again here because a child's change can make this node partial or end
   * that. Its own selection stays as it was.
   */
  protected setChild(index: number, child: CheckboxNode<V>): void {
    this.node.update((node) => withMarks({ ...node, children: node.children.with(index, child) }));
  }

  protected async toggle(): Promise<void> {
    const selected = !this.node().selected;
    // Only a choice right below is worth a question.
    if (!selected && this.node().children.some((child) => child.selected)) {
      // The node itself is cleared before the question, so it shows as partial meanwhile, and a no
      // needs no further step.
      this.node.update((node) => withMarks({ ...node, selected }));
      const isWhole = await this.#questions.confirm({
        title: "LCOD_LBL_CONFIRM_DIALOG_TITLE",
        message: "LCOD_LBL_CONFIRM_SELECTION",
        yes: "LCOD_LBL_OK",
        no: "LCOD_LBL_CANCEL",
        width: 500,
      });
      // The branch may be gone by the time the answer comes, and a destroyed component must not
      // emit. The clearing above has reached the parent already.
      if (this.#life.destroyed) return;
      // Works on the node as it is now, not as it was before the question, so changes made
      // meanwhile aren't brought back.
      if (isWhole) this.node.update((node) => withBranch(node, false));
    } else this.node.update((node) => withBranch(node, selected));
    this.toggled.emit(this.node());
  }
}
