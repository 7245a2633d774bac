/** Records that a search has found. It asks for a page of them; behind a full one, `more` reads the next. */
export interface Found<T> extends ReadonlyArray<T> {
  more?: () => Promise<Found<T>>;
}
