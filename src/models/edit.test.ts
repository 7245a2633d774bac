/*
 * Plays out edits of a record that others have changed meanwhile: what was read, what is typed and
 * what is stored by now go through `Edit.over`, and the outcome is compared. A table covers single
 * fields and lists, with `how` setting the rules for the lists. Where a case has something sent, a
 * first `over` yields the edit that the second one runs on. A second group covers fields that
 * depend on others, down to the names of lost entries.
 */
import { Edit, inLanguages, type Merging } from "./edit";

/**
 * It holds no list, and `how` has no rules for it, so it is merged as one value: a changed date
 * takes the typed days along.
 */
interface Period {
  days: number;
  from?: string;
  to?: string;
}

interface Link {
  Id?: number;
  type: number;
  km: number | null;
}

interface Value {
  Id?: number;
  text: string;
}

const fields = {
  name: "A",
  branch: { Id: 40, Name: "Merkez" },
  period: { days: -1, from: "1.12.", to: "5.12." } as Period,
  names: [] as { LanguageCode: string; Value: string; Id?: number }[],
  roles: [] as { RoleId: number; Id?: number }[],
  fleet: [] as { Id: number }[],
  links: [] as Link[],
  values: [] as Value[],
  queue: [] as { Id: number }[],
};
type Fields = typeof fields;

/**
 * Roles are matched by `RoleId`, so a row's own `Id` may differ from one read to the next without
 * counting as a change.
 */
const how: Merging<Fields> = {
  lists: {
    names: inLanguages,
    roles: { about: "RoleId" },
    fleet: { about: "Id" },
    links: { about: "type", says: ["km"], isGiven: true },
    values: { about: "Id", newBy: ({ text }) => text },
    queue: { about: "Id", isOrdered: true },
  },
};

const [tr, en] = ["tr", "en"].map((LanguageCode) => (Value: string) => ({ LanguageCode, Value }));
const roles = (...ids: number[]) => ({ roles: ids.map((RoleId) => ({ RoleId })) });
/** As the back end has them: with numbers of their own, which it may give anew. */
const granted = (...ids: number[]) => ({ roles: ids.map((RoleId) => ({ RoleId, Id: Math.random() })) });
const fleet = (...ids: number[]) => ({ fleet: ids.map((Id) => ({ Id })) });
const queue = (...ids: number[]) => ({ queue: ids.map((Id) => ({ Id })) });
/**
 * Object keys come back as strings, hence `Number`; whole numbers among them come in rising order,
 * so the rows are sorted by type.
 */
const links = (km: Record<number, number | null>) => ({
  links: Object.entries(km).map(([type, km]) => ({ type: Number(type), km })),
});
const branch = (Id: number, Name = "") => ({ branch: { Id, Name } });
const values = (...rows: (string | [number, string])[]) => ({
  values: rows.map((row) => (typeof row === "string" ? { text: row } : { Id: row[0], text: row[1] })),
});
/**
 * Rows as stored. A text "N" that was sent comes back as number 8, and has to be matched with it
 * rather than added twice.
 */
const [a, n, m] = [[1, "A"] as [number, string], [8, "N"] as [number, string], [9, "M"] as [number, string]];

/** What is read, what is typed and sent without an answer, what is typed last, what others have stored, and what comes out. */
const cases: [string, Partial<Fields>, Partial<Fields> | null, Partial<Fields>, Partial<Fields>, Partial<Fields>][] = [
  ["what only others changed", {}, null, {}, { name: "B" }, { name: "B" }],
  ["what both changed", {}, null, { name: "C" }, { name: "B" }, { name: "C" }],
  ["what was sent, and taken back", {}, { name: "B" }, {}, { name: "B" }, { name: "A" }],
  [
    "a language that others added",
    { names: [tr("Kepçe")] },
    null,
    { names: [tr("Yükleyici"), en("")] },
    { names: [tr("Kepçe"), en("Loader")] },
    { names: [tr("Yükleyici"), en("Loader")] },
  ],
  ["a role that is taken out", granted(1, 3, 2), null, roles(1, 3), granted(1, 2, 3), roles(1, 3)],
  ["a role that was sent, and taken out", roles(1), roles(1, 2), roles(1), granted(1, 2), roles(1)],
  [
    "a language that stays empty after a try",
    { names: [tr("Kepçe")] },
    { names: [tr("Yükleyici"), en("")] },
    { names: [tr("Yükleyici"), en("")] },
    { names: [tr("Kepçe")] },
    { names: [tr("Yükleyici"), en("")] },
  ],
  ["an order that counts", queue(1, 2, 3), null, queue(3, 1, 2), queue(1, 2, 3, 4), queue(3, 1, 2, 4)],
  ["an order that was sent", queue(1, 2), queue(2, 1), queue(2, 1), queue(1, 2, 4), queue(2, 1, 4)],
  ["a picked record that both changed", branch(40), null, branch(41), branch(42), branch(41)],
  ["a picked record that others renamed", branch(40), null, {}, branch(40, "Depo"), branch(40, "Depo")],
  ["a picked record that was sent", branch(40), branch(41), branch(41), branch(41), branch(41)],
  ["a fleet that both changed", fleet(1, 2), null, fleet(1, 2, 3), fleet(2, 4), fleet(2, 4, 3)],
  [
    "kilometres that both changed",
    links({ 5: 10, 7: 10 }),
    null,
    links({ 5: 10, 7: 20 }),
    links({ 4: 1, 5: 2, 7: 10 }),
    links({ 4: 1, 5: 2, 7: 20 }),
  ],
  [
    "kilometres of a type that is gone",
    links({ 5: 10, 7: 10 }),
    null,
    links({ 5: 1, 7: 1 }),
    links({ 7: 10 }),
    links({ 7: 1 }),
  ],
  ["new values that were sent", values(a), values(a, "N", "M"), values(a, "N", "M"), values(a, n, m), values(a, n, m)],
  [
    "a new value that was sent, and taken out",
    values(a),
    values(a, "N", "M"),
    values(a, "M"),
    values(a, n, m),
    values(a, m),
  ],
  [
    "a value from elsewhere that was sent",
    values(a),
    values(a, [55, "N"]),
    values(a, [55, "N"]),
    values(a, n),
    values(a, n),
  ],
  ["a value that was taken out and written down again", values(a, m), null, values(a, "M"), values(a, m), values(a, m)],
  [
    "dates where others chose days",
    {},
    null,
    { period: { ...fields.period, from: "2.12." } },
    { period: { days: 30 } },
    { period: { days: -1, from: "2.12.", to: "5.12." } },
  ],
];

describe("what is typed over a record that others have changed", () => {
  it.each(cases)("%s", (_, read, sent, typed, today, stored) => {
    // Parts that a case leaves out fall back to what was read, so an empty typed part stands for
    // the form as it was first shown.
    const [before, own, now] = [read, typed, today].map((part) => ({ ...fields, ...read, ...part }));
    let edit = new Edit(how, before);
    // At the earlier try today's record is still the one that was read. With name A read and B
    // sent, typing A again must win over the stored B; without this step A would count as
    // unchanged, and B would stay.
    if (sent) ({ edit } = edit.over({ ...before, ...sent }, before));
    // Fields that a case doesn't name must come out as today's. The partial match lets merged rows
    // keep numbers that the expected roles leave out.
    expect(edit.over(own, now).fields).toMatchObject({ ...now, ...stored });
  });
});

describe("what depends on a field that others may have changed", () => {
  interface Trait {
    id: number;
    parentId: number | null;
    name: string;
    value: string;
  }
  interface Machine {
    type: { Id: number };
    traits: { features: Trait[] };
  }
  // Dependence has two levels: a feature's value hangs on the feature that `parentId` points to,
  // and the traits as a whole on the type. Where the type decides, the parents are no longer
  // asked.
  const how: Merging<Machine> = {
    lists: {
      traits: {
        features: { about: "id", says: ["value"], isGiven: true, below: "parentId", called: ({ name }) => name },
      },
    },
    below: { traits: { field: "type", called: "Traits" } },
  };
  /** Owner, contract below it, and colour. */
  const machine = (Id: number, owner: string, contract: string, colour: string): Machine => ({
    type: { Id },
    traits: {
      features: [
        { id: 2, parentId: 1, name: "Contract", value: contract },
        { id: 1, parentId: null, name: "Owner", value: owner },
        { id: 3, parentId: null, name: "Colour", value: colour },
      ],
    },
  });
  // Contract stands before Owner in the rows, so the merge has to look its parent up and can't
  // rely on list order.
  const read = machine(5, "rented", "long", "red");

  // The columns are typed, today's, the outcome and the lost names. In the second case the user
  // changed the contract to short while others changed the owner to owned: the owner is today's,
  // so the contract comes out empty and is named. In the first case the contract was untouched, so
  // nothing is reported.
  it.each<[string, Machine, Machine, Machine, string[]]>([
    [
      "goes with it",
      machine(5, "rented", "long", "blue"),
      machine(5, "owned", "", "red"),
      machine(5, "owned", "", "blue"),
      [],
    ],
    [
      "is named where that costs a choice",
      machine(5, "rented", "short", "blue"),
      machine(5, "owned", "", "red"),
      machine(5, "owned", "", "blue"),
      ["Contract"],
    ],
    [
      "stays with the user's own",
      machine(5, "owned", "", "red"),
      machine(5, "rented", "short", "red"),
      machine(5, "owned", "", "red"),
      [],
    ],
    [
      "is today's in whole where its type is",
      machine(5, "rented", "long", "blue"),
      machine(6, "rented", "", "green"),
      machine(6, "rented", "", "green"),
      ["Colour"],
    ],
    [
      "is the user's in whole where its type is",
      machine(7, "rented", "", ""),
      machine(6, "owned", "short", "green"),
      machine(7, "rented", "", ""),
      [],
    ],
  ])("%s", (_, typed, today, stored, lost) => {
    const merged = new Edit(how, read).over(typed, today);
    expect([merged.fields, merged.lost]).toEqual([stored, lost]);
  });

  it("stays by itself where only a part of that matters, which is the same", () => {
    interface Report {
      machine: { Id: number; type: number };
      parameters: { Id: number }[];
    }
    const how: Merging<Report> = {
      lists: { parameters: { about: "Id" } },
      below: { parameters: { field: "machine", called: "Parameters", by: ({ machine }) => machine.type } },
    };
    const report = (Id: number, type: number, ...ids: number[]): Report => ({
      machine: { Id, type },
      parameters: ids.map((Id) => ({ Id })),
    });
    const edit = new Edit(how, report(1, 5, 10));
    // Machine 2 has type 5 as well, so `by` lets the parameters merge row by row: today's 10 and
    // 12 come first, then the user's added 11.
    expect(edit.over(report(1, 5, 10, 11), report(2, 5, 10, 12)).fields).toEqual(report(2, 5, 10, 12, 11));
    // With type 6 the parameters are today's in whole, and the added 11 is lost. Its rows have no
    // name of their own, so the list's is reported.
    expect(edit.over(report(1, 5, 10, 11), report(3, 6, 20)).lost).toEqual(["Parameters"]);
  });

  // `Machine` has a list inside `traits`, so rules without `lists` are a type error. The directive
  // becomes an error itself once the compiler accepts them, which only a type check shows.
  it("is known to the compiler, as every list says what its rows are about", () => {
    // @ts-expect-error The features say nothing.
    expect(new Edit<Machine>({}, read).isChanged(read)).toBe(false);
  });
});
