/** Rows by one of their values: numbers and times by size, texts by character, what is missing first. */
export function sorted<T>(rows: readonly T[], valueOf: (row: T) => unknown, direction: "asc" | "desc"): T[] {
  const [before, after] = direction === "asc" ? [-1, 1] : [1, -1];
  return rows.toSorted((row, other) => {
    const [one, two] = [row, other].map((each) => (valueOf(each) ?? "") as string | number);
    return one === two ? 0 : one < two ? before : after;
  });
}
