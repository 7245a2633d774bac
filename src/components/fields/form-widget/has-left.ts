/** The focus has left an element with all that is in it, and not just moved on there. */
export function hasLeft({ currentTarget, relatedTarget }: FocusEvent): boolean {
  return !(currentTarget as Element).contains(relatedTarget as Element | null);
}
