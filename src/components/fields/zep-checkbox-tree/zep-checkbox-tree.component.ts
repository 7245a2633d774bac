import { booleanAttribute, Component, computed, input, model, output } from "@angular/core";

import { CheckboxBranchComponent } from "./checkbox-branch.component";
import { type CheckboxNode, flat, withMarks } from "./checkbox-node";

/**
 * A tree of choices. Selecting a node selects all that lies below it; clearing one asks whether that is to be cleared, too.
 * `[(data)]` always holds the current state.
 */
@Component({
  selector: "zep-checkbox-tree",
  imports: [CheckboxBranchComponent],
  template: `
    @for (root of roots(); track root.value) {
      <zep-checkbox-branch
        [node]="root"
        [disabled]="disabled()"
        [startsOpen]="$first"
        (nodeChange)="data.set(roots().with($index, $event))"
        (toggled)="nodeSelectionChange.emit($event)"
      />
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class ZepCheckboxTreeComponent<V> {
  readonly data = model<readonly CheckboxNode<V>[]>([]);
  readonly disabled = input(false, { transform: booleanAttribute });
  /** The node that the user has ticked or cleared. */
  readonly nodeSelectionChange = output<CheckboxNode<V>>();

  protected readonly roots = computed(() => this.data().map(withMarks));

  /** The values of all selected nodes, each before those below it. */
  getSelectedNodesValues(nodes = this.data()): V[] {
    return flat(nodes)
      .filter(({ selected }) => selected)
      .map(({ value }) => value);
  }
}
