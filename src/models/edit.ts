import { isSameChoice } from "./same";

/** What the rows of a list are about, and what they say of that. Without `says` a row is only there or not. */
export interface Rows<Row> {
  /** No two rows are about the same. A row's own number says nothing, but where the rows are records that were picked. */
  about: keyof Row;
  says?: readonly (keyof Row)[];
  /** They are there by way of something else, so one that is gone doesn't come back. */
  isGiven?: boolean;
  /** What a row is about that this one's word depends on: it means nothing once something else is said there. */
  below?: keyof Row;
  /** What users call a row. */
  called?: (row: Row) => string;
  /** What tells a row that isn't stored yet, and so has no number, from the others. */
  newBy?: (row: Row) => string;
  /** Their order counts, too. */
  isOrdered?: boolean;
}

/** All lists among the fields of a form, also those inside a group of fields. */
export type Lists<Fields> = {
  [Name in keyof Fields as HasRows<Fields[Name]> extends true ? Name : never]: ListsIn<NonNullable<Fields[Name]>>;
};

type ListsIn<Value> = Value extends readonly (infer Row)[] ? Rows<Row> : Lists<Value>;

/** A list, or a group of fields with lists in it. A picked record is one value. */
type HasRows<Value> = [NonNullable<Value>] extends [readonly unknown[]]
  ? true
  : [NonNullable<Value>] extends [{ Id: unknown } | Date | Blob | string | number | boolean]
    ? false
    : [NonNullable<Value>] extends [object]
      ? [keyof Lists<NonNullable<Value>>] extends [never]
        ? false
        : true
      : false;

/** How fields that others may have changed, too, come together. */
export type Merging<Fields> = {
  /**
   * A field that means nothing with another value in a second one: which that is, and the key of the field's name. With
   * `by` only that of the second one matters.
   */
  below?: {
    [Name in keyof Fields]?: { field: keyof Fields & string; called: string; by?: (fields: Fields) => unknown };
  };
} & ([keyof Lists<Fields>] extends [never] ? { lists?: Lists<Fields> } : { lists: Lists<Fields> });

/** Translated texts: one for each language. */
export const inLanguages = { about: "LanguageCode", says: ["Value"] } as const;

/** Whose word counts: the user's own, what is stored, or either, as both say the same. */
type Whose = "typed" | "today" | "both";

interface States {
  shown: unknown;
  typed: unknown;
  today: unknown;
}

type Fieldset = Record<string, unknown>;
type Row = Record<PropertyKey, unknown>;
type AnyRows = Rows<Row>;
interface AnyLists {
  [name: string]: AnyRows | AnyLists;
}

/** What comes of a merge. */
export interface Merged<Fields extends object> {
  fields: Fields;
  /** The edit from here on. */
  edit: Edit<Fields>;
  /** Names of what the user had entered and has to enter anew, as it depends on something that others have changed. */
  lost: readonly string[];
}

/**
 * What somebody changes of a record until that is stored. His own is what differs from what the form showed when he began,
 * or after an earlier try; all else is as others have left it.
 */
export class Edit<Fields extends object> {
  /** `own` tells where his word counts since an earlier try, whatever the form has shown since. */
  constructor(
    private readonly how: Merging<Fields>,
    private readonly shown: Fields,
    private readonly own: ReadonlySet<string> = new Set(),
  ) {}

  /** Whether anything would be changed by what is entered now. */
  isChanged(typed: Fields): boolean {
    return this.own.size > 0 || new Merge(this.own).run(this.how, this.shown, typed, this.shown).own.size > 0;
  }

  /** Lays what is entered over what is stored by now. */
  over(typed: Fields, today: Fields): Merged<Fields> {
    const { fields, own, lost } = new Merge(this.own).run(this.how, this.shown, typed, today);
    return { fields, edit: new Edit(this.how, fields, own), lost };
  }

  /** The same edit where the form itself has put something into a field, which is no change of the user's. */
  filledIn(part: Partial<Fields>): Edit<Fields> {
    const isLeft = (path: string) => !(path.split("/")[1] in part);
    return new Edit(this.how, { ...this.shown, ...part }, new Set([...this.own].filter(isLeft)));
  }
}

class Merge {
  readonly own = new Set<string>();
  readonly lost: string[] = [];

  constructor(private readonly before: ReadonlySet<string>) {}

  run<Fields extends object>(how: Merging<Fields>, shown: Fields, typed: Fields, today: Fields) {
    const [lists, below] = [how.lists as AnyLists | undefined, how.below as Below | undefined];
    const fields = this.#fields({ shown, typed, today }, "", lists, below) as Fields;
    return { fields, own: this.own, lost: this.lost };
  }

  #fields(states: States, path: string, lists: AnyLists = {}, below: Below = {}, first?: Whose): Fieldset {
    const at = (name: string) => part(states, name);
    const isOpen = (name: string) => {
      const by = below[name]?.by;
      return !!by && isSameChoice(by(states.typed as Fieldset), by(states.today as Fieldset));
    };
    const above = (name: string) => (isOpen(name) ? undefined : below[name]?.field);
    const whose = this.#deciding(above, (name) => this.#whose(`${path}/${name}`, at(name)));
    const names = Object.keys(states.typed as Fieldset);
    return Object.fromEntries(
      names.map((name) => {
        const field = above(name);
        const decided = first ?? (field === undefined ? undefined : decidedBy(whose(field)));
        return [name, this.#field(at(name), `${path}/${name}`, lists[name], decided, below[name]?.called)];
      }),
    );
  }

  #field(states: States, path: string, rows?: AnyRows | AnyLists, decided?: Whose, called?: string): unknown {
    if (!rows) return this.#value(states, path, decided, called);
    const lost = this.lost.length;
    const merged = isList(rows)
      ? this.#rows(states, path, rows, decided)
      : this.#fields(states, path, rows, undefined, decided);
    // Rows without names of their own are told by that of their list.
    const names = this.lost.splice(lost);
    this.lost.push(...new Set(names.map((name) => name || (called ?? ""))));
    return merged;
  }

  #value(states: States, path: string, decided?: Whose, called = ""): unknown {
    const whose = this.#whose(path, states);
    if (decided === "today" && whose === "typed") this.lost.push(called);
    else if (this.#isOwn(path, states)) this.own.add(path);
    return (decided ?? whose) === "typed" ? states.typed : states.today;
  }

  #rows(states: States, path: string, how: AnyRows, decided?: Whose): unknown[] {
    const topicOf = topics(states, how);
    const [shown, typed, today] = [states.shown, states.typed, states.today].map(
      (rows) => new Map(((rows ?? []) as Row[]).map((row) => [topicOf(row), row])),
    );
    const words = how.says ?? [IS_THERE];
    const wordAt = (topic: unknown, word: PropertyKey): States => {
      const [a, b, c] = [shown, typed, today].map((rows) =>
        word === IS_THERE ? rows.has(topic) : rows.get(topic)?.[word],
      );
      return { shown: a, typed: b, today: c };
    };
    const pathOf = (topic: unknown, word: PropertyKey) => `${path}/${String(topic)}/${String(word)}`;
    const rowAbove = (topic: unknown) => how.below && (typed.get(topic) ?? today.get(topic))?.[how.below];
    const whose = this.#deciding(rowAbove, (topic) => {
      const all = words.map((word) => this.#whose(pathOf(topic, word), wordAt(topic, word)));
      return all.find((one) => one !== "both") ?? "both";
    });

    const merged = (topic: unknown): Row | undefined => {
      const above = rowAbove(topic);
      const first = decided ?? (above === undefined ? undefined : decidedBy(whose(above)));
      const [mine, theirs] = [typed.get(topic), today.get(topic)];
      const own = words.filter((word) => this.#isOwn(pathOf(topic, word), wordAt(topic, word)));
      if (first === "today") {
        const isLost = own.some((word) => this.#whose(pathOf(topic, word), wordAt(topic, word)) === "typed");
        if (isLost) this.lost.push(how.called?.((mine ?? theirs)!) ?? "");
        return theirs;
      }
      for (const word of own) this.own.add(pathOf(topic, word));
      if (first === "typed") return mine && how.newBy ? (theirs ?? mine) : mine;
      // What others have taken out stays out. What nobody else knows of, such as an empty text, stays as it was entered.
      const wasStored = how.isGiven || words.some((word) => !isSameChoice(wordAt(topic, word).shown, undefined));
      if (!own.length) return theirs ?? (shown.has(topic) && wasStored ? undefined : mine);
      if (!mine || !theirs) return theirs && how.isGiven ? theirs : how.isGiven ? undefined : mine;
      const changed = own.filter((word) => word !== IS_THERE && !isSameChoice(mine[word], theirs[word]));
      return changed.length ? { ...theirs, ...Object.fromEntries(changed.map((word) => [word, mine[word]])) } : theirs;
    };
    const [order, isMoved] = [`${path}/order`, areMoved(shown, typed)];
    const isOwnOrder = decided !== "today" && (isMoved || this.before.has(order));
    if (how.isOrdered && isOwnOrder) this.own.add(order);
    const [first, second] = decided === "typed" || isOwnOrder ? [typed, today] : [today, typed];
    return [...new Set([...first.keys(), ...second.keys()])].flatMap((topic) => merged(topic) ?? []);
  }

  /** Whose word counts for something, which what it depends on decides before its own value does. */
  #deciding<Topic>(above: (topic: Topic) => Topic | undefined, byItself: (topic: Topic) => Whose) {
    const known = new Map<Topic, Whose>();
    const whose = (topic: Topic): Whose => {
      const former = known.get(topic);
      if (former) return former;
      // Two that depend on each other decide nothing.
      known.set(topic, "both");
      const first = above(topic);
      const found = (first === undefined || first === null ? undefined : decidedBy(whose(first))) ?? byItself(topic);
      known.set(topic, found);
      return found;
    };
    return whose;
  }

  #whose(path: string, states: States): Whose {
    if (isSameChoice(states.typed, states.today)) return "both";
    return this.#isOwn(path, states) ? "typed" : "today";
  }

  #isOwn(path: string, { shown, typed }: States): boolean {
    return this.before.has(path) || !isSameChoice(shown, typed);
  }
}

interface Below {
  [name: string]: { field: string; called: string; by?: (fields: Fieldset) => unknown } | undefined;
}

const IS_THERE = Symbol("is there");

const decidedBy = (whose: Whose) => (whose === "both" ? undefined : whose);

const isList = (rows: AnyRows | AnyLists): rows is AnyRows => typeof rows["about"] === "string";

function part({ shown, typed, today }: States, name: string): States {
  const [a, b, c] = [shown, typed, today].map((fields) => (fields as Fieldset | null | undefined)?.[name]);
  return { shown: a, typed: b, today: c };
}

/**
 * A row without a number of this list is the one that says the same in today's, unless the user has that one beside it: it
 * has been stored since, or he took it out and wrote it down again.
 */
function topics({ typed, today }: States, { about, newBy }: AnyRows): (row: Row) => unknown {
  if (!newBy) return (row) => row[about];
  const [own, known] = [typed, today].map((rows) => new Map(((rows ?? []) as Row[]).map((row) => [row[about], row])));
  const others = [...known].filter(([number]) => !own.has(number));
  const numbers = new Map(others.map(([number, row]) => [newBy(row), number]));
  return (row) => (known.has(row[about]) ? row[about] : (numbers.get(newBy(row)) ?? newBy(row)));
}

type RowsByTopic = ReadonlyMap<unknown, Row>;

/** Whether the rows that were shown stand in another order. */
function areMoved(shown: RowsByTopic, typed: RowsByTopic): boolean {
  const left = [...typed.keys()].filter((topic) => shown.has(topic));
  const former = [...shown.keys()].filter((topic) => typed.has(topic));
  return left.some((topic, place) => topic !== former[place]);
}
