import { type Row, COMPANY, type Database, type Draft, utc } from "../store.ts";
import type { ServiceName } from "../schema.ts";
import { readTime } from "../times.ts";
import type { SampleOptions } from "./index.ts";
import { random } from "./random.ts";

export interface Names {
  tr: string;
  en: string;
  es: string;
}

/** A record's names as its translation rows. */
export function translations(names: Partial<Names>, member = "Value"): Draft[] {
  return Object.entries(names).map(([language, name]) => ({ LanguageCode: language, [member]: name }));
}

const DAY = 86_400_000;

/** What the parts of the sample data share: the database, the company whose rows they lay out, its days and its chance. */
export class Sample {
  readonly db: Database;
  readonly options: SampleOptions;
  readonly company: number;

  constructor(db: Database, options: SampleOptions, company: number) {
    this.db = db;
    this.options = options;
    this.company = company;
  }

  /** Stores a record with its own lists; only this company sees it. */
  add(service: ServiceName, type: string, draft: Draft): Row {
    return this.db.create(service, type, { ...draft, [COMPANY]: this.company });
  }

  random(...topic: readonly (string | number)[]): () => number {
    return random(this.options.seed, this.company, ...topic);
  }

  /** A time in working hours so many days ago (or ahead, below 0); `share` from 0 to 1 moves it through the day. */
  day(ago: number, share = 0.4): string {
    const now = this.options.now.getTime();
    const days = Math.round(ago);
    const time = Math.floor(now / DAY) * DAY - days * DAY + Math.round((5 + 10 * share) * 3_600_000);
    return utc(days < 0 ? time : Math.min(time, now));
  }

  /** The beginning of a day so many days ago, which is how the services keep days. */
  date(ago: number): string {
    return readTime(`${this.day(ago).slice(0, 10)}T00:00:00`)!;
  }

  /** A time so many hours ago. */
  hour(ago: number): string {
    return utc(this.options.now.getTime() - ago * 3_600_000);
  }
}

export function pick<T>(list: readonly T[], share: number): T {
  return list[Math.floor(share * list.length)];
}

const steps = new Map<number, number>();

/** Number `index` of the numbers from 0 to `size`, in an order that looks like chance and names each of them once. */
export function scatter(index: number, size: number, start = 0): number {
  let step = steps.get(size);
  if (!step) {
    step = Math.floor(size * 0.618_033_988_7);
    while (commonDivisor(step, size) > 1) step++;
    steps.set(size, step);
  }
  return (index * step + start) % size;
}

function commonDivisor(a: number, b: number): number {
  return b ? commonDivisor(b, a % b) : a;
}

/** An e-mail address or code can hold no Turkish letters. */
export function plainLetters(text: string): string {
  return text
    .replaceAll("ı", "i")
    .normalize("NFD")
    .replace(/\p{Mark}/gu, "");
}
