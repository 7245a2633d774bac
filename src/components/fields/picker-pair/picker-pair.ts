import { computed, Directive, effect, input, type ModelSignal, signal, untracked, viewChildren } from "@angular/core";
import { type TransformedValueSignal, transformedValue, type ValidationError } from "@angular/forms/signals";

import { FormWidget } from "~/components/fields/form-widget/form-widget";
import { isJustTyped, type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { Kept } from "~/models/kept";
import { folded } from "~/models/same-letters";

/** A record whose name may be the key of a text. */
interface Named {
  Id: number;
  Name: string;
}

/** What the two fields show. */
export interface Pair<Outer, Inner> {
  outer: Picked<Outer>;
  inner: Picked<Inner>;
}

/** How a value becomes a pair and the pair a value again. Text that was typed and not picked stays out of it. */
export interface PairForm<T, Outer, Inner> {
  split: (value: T) => Pair<Outer, Inner>;
  join: (value: T, outer: Outer | undefined, inner: Inner | undefined) => T;
}

/**
 * The base of the widgets that pick one record and then another one that belongs to it, such as a country and its city.
 * Both lists are short and read whole; what is typed sifts them on the spot.
 */
@Directive({ host: { "[class]": "variant()" } })
export abstract class PickerPair<T, Outer extends Named, Inner extends Named> extends FormWidget<T> {
  /** Side by side, one above the other, or each in a place of its own among the fields around them. */
  readonly variant = input<"row" | "column" | "places">("row");

  protected abstract readonly outerLabel: string;
  protected abstract readonly innerLabel: string;
  /** Made by `pairOf`. */
  protected abstract readonly pair: TransformedValueSignal<Pair<Outer, Inner>>;
  protected abstract readOuters(): Promise<Outer[]>;
  protected abstract readInners(outerId: number): Promise<Inner[]>;
  /** What helps where the second one is missing. The first one can be cleared then, and isn't asked for by itself. */
  protected innerNeeded?(): string;

  private readonly fields = viewChildren(ZepAutoCompleteComponent);
  protected readonly outers = new Kept<Outer[]>();
  readonly #inners = new Kept<Inner[]>();
  protected readonly isLeft = signal(false);
  protected readonly outerId = computed(() => pickedOf(this.pair().outer)?.Id);
  protected readonly outerErrors = computed(() => this.#errorsOf(this.pair().outer));
  protected readonly innerErrors = computed(() =>
    this.outerId() ? this.#errorsOf(this.pair().inner, this.innerNeeded?.()) : [],
  );
  /** Text stands there that was never picked, which the value doesn't tell. */
  readonly isUnfinished = computed(() => this.pair.parseErrors().length > 0);

  constructor() {
    super();
    // Both lists are there before they are asked for.
    effect(() => {
      if (this.disabled() || this.readonly()) return;
      const id = this.outerId();
      untracked(() => {
        void this.#listOuters();
        if (id) void this.listInners(id);
      });
    });
  }

  /** The second one can be filled once the first is. */
  override focus(options?: FocusOptions): void {
    this.fields()
      .at(this.outerErrors().length ? 0 : 1)
      ?.focus(options);
  }

  protected pairOf(value: ModelSignal<T>, { split, join }: PairForm<T, Outer, Inner>) {
    return transformedValue<T, Pair<Outer, Inner>>(value, {
      format: split,
      parse: ({ outer, inner }) => ({
        value: join(value(), pickedOf(outer), pickedOf(inner)),
        error: [outer, inner].some(isJustTyped) ? { kind: "notPicked" } : undefined,
      }),
    });
  }

  /** What was picked belongs to what stood there before. */
  protected changeOuter(outer: Picked<Outer>): void {
    this.pair.set({ outer, inner: null });
  }

  /** The user has picked the first one. */
  protected outerPicked?(outer: Outer): unknown;

  protected readonly outerSearch = async (text: string): Promise<Outer[]> =>
    this.#startingWith(text, this.pair().outer, await this.#listOuters());

  protected readonly innerSearch = async (text: string, outerId: number): Promise<Inner[]> =>
    this.#startingWith(text, this.pair().inner, await this.listInners(outerId));

  protected listInners(outerId: number): Promise<Inner[]> {
    return this.#inners.get(() => this.readInners(outerId), outerId);
  }

  #listOuters(): Promise<Outer[]> {
    return this.outers.get(() => this.readOuters());
  }

  #errorsOf(shown: Picked<object>, message?: string): ValidationError[] {
    if (isJustTyped(shown)) return [{ kind: "notPicked" }];
    return this.required() && !shown ? [{ kind: "required", message }] : [];
  }

  /** Only typed text sifts; whoever looks for another one than the one picked sees all. */
  #startingWith<P extends Named>(text: string, shown: Picked<P>, records: P[]): P[] {
    if (!isJustTyped(shown)) return records;
    const start = folded(text);
    return records.filter(({ Name }) => folded(this.texts.get(Name)).startsWith(start));
  }
}
