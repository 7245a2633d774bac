/** The file that takes the rights of a role elsewhere: one list in another, such as [[3,41]]. */
export function permissionFile(rights: readonly number[]): Blob {
  return new Blob([JSON.stringify([rights])], { type: "application/json" });
}

/** The rights in such a file; none where it holds something else. What is no JSON at all gives nothing. */
export function rightsIn(text: string): readonly number[] | undefined {
  let content: unknown;
  try {
    content = JSON.parse(text);
  } catch {
    return undefined;
  }
  if (content === null) return undefined;
  const first: unknown = Array.isArray(content) ? content[0] : undefined;
  // The back end judges them: it knows which rights there are.
  return Array.isArray(first) ? (first as number[]) : [];
}
