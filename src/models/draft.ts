/** A record on its way to a back end: what is missing stays as stored, and times may be dates. */
export type Draft<T> = { [Member in keyof T]?: DraftMember<T[Member]> };

type DraftMember<V> = V extends readonly (infer Row)[]
  ? readonly DraftMember<Row>[]
  : V extends object
    ? Draft<V>
    : V extends string
      ? V | Date
      : V;
