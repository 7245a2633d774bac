import { Refusal } from "../rows.ts";

/** Walks through the text of one query option. Blanks between its parts don't count. */
export class Scanner {
  readonly #option: string;
  readonly #text: string;
  #at = 0;

  constructor(option: string, text: string) {
    this.#option = option;
    this.#text = text;
  }

  fail(reason: string): never {
    const rest = this.#text.slice(this.#at, this.#at + 20);
    throw new Refusal(400, `Query: ${this.#option}: ${reason} ${rest ? `before "${rest}"` : "at the end"}`);
  }

  sees(sign: string): boolean {
    this.#skipBlanks();
    return this.#text[this.#at] === sign;
  }

  takes(sign: string): boolean {
    const there = this.sees(sign);
    if (there) this.#at++;
    return there;
  }

  needs(sign: string): void {
    if (!this.takes(sign)) this.fail(`"${sign}" is missing`);
  }

  /** What the pattern (a sticky one) finds right here. */
  takesMatch(pattern: RegExp): string | undefined {
    this.#skipBlanks();
    pattern.lastIndex = this.#at;
    const found = pattern.exec(this.#text)?.[0];
    this.#at += found?.length ?? 0;
    return found;
  }

  /** A whole word: "order" doesn't begin with the word "or". */
  takesWord(pattern: RegExp): string | undefined {
    const start = this.#at;
    const word = this.takesMatch(/[\p{L}_$][\p{L}\p{N}_]*/uy);
    pattern.lastIndex = 0;
    if (word && pattern.exec(word)?.[0] === word) return word;
    this.#at = start;
    return undefined;
  }

  word(...allowed: string[]): string {
    return this.takesWord(new RegExp(allowed.join("|"), "y")) ?? this.fail(`${allowed.join(" or ")} is missing`);
  }

  name(): string {
    return this.takesMatch(/[\p{L}_$][\p{L}\p{N}_]*/uy) ?? this.fail("a name is missing");
  }

  count(): number {
    return Number(this.takesMatch(/\d+/y) ?? this.fail("a whole number is missing"));
  }

  /** A text in single quotes; a doubled quote stands for one. */
  takesText(): string | undefined {
    if (!this.sees("'")) return undefined;
    const quoted = this.takesMatch(/'(?:[^']|'')*'/y) ?? this.fail("a closing quote is missing");
    return quoted.slice(1, -1).replaceAll("''", "'");
  }

  end(): void {
    if (this.sees(")")) this.fail("a bracket closes that never opened");
    if (this.#at < this.#text.length) this.fail("something is wrong");
  }

  #skipBlanks(): void {
    while (this.#text[this.#at] === " ") this.#at++;
  }
}
