/** A choice that may have choices below it. Records are never changed: each tick gives new ones. */
export interface CheckboxNode<V = unknown> {
  readonly label: string;
  /** What stands for the node among the selected ones. */
  readonly value: V;
  readonly selected: boolean;
  /** Not selected itself, but something below it is. */
  readonly indeterminate: boolean;
  readonly children: readonly CheckboxNode<V>[];
}

/** The branch with its partial marks as they should be. */
export function withMarks<V>(node: CheckboxNode<V>): CheckboxNode<V> {
  const children = node.children.map(withMarks);
  const isPartial = !node.selected && children.some((child) => child.selected || child.indeterminate);
  return { ...node, children, indeterminate: isPartial };
}

/** The whole branch selected, or nothing of it. */
export function withBranch<V>(node: CheckboxNode<V>, selected: boolean): CheckboxNode<V> {
  const children = node.children.map((child) => withBranch(child, selected));
  return { ...node, children, selected, indeterminate: false };
}

/** All nodes below these and themselves, each before its children. */
export function flat<V>(nodes: readonly CheckboxNode<V>[]): CheckboxNode<V>[] {
  return nodes.flatMap((node) => [node, ...flat(node.children)]);
}
