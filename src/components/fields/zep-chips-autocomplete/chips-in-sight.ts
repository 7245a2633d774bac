import { afterRenderEffect, computed, signal } from "@angular/core";

import { LinesInSight } from "~/providers/platform/lines-in-sight";

/** So many chips are drawn without anybody noticing. */
const FEW = 100;
/** How high a line is before it is known. */
const LINE = 28;

/** What a chip takes beside its name, how far it is to the next line, and how names are written. */
interface Measures {
  besideName: number;
  gap: number;
  lineHeight: number;
  font: string;
}

/**
 * Draws of thousands of chips only those in sight. Chips are as wide as their names, so what stands in which line is told
 * by the widths of all names. Made where a component injects.
 */
export class ChipsInSight<T> {
  readonly #ruler = document.createElement("canvas");
  /** How far each letter leads to the one that follows it. */
  readonly #steps = new Map<number, number>();
  readonly #measures = signal<Measures | undefined>(undefined);
  readonly #areMany = computed(() => this.records().length > FEW);

  readonly #lines = computed(() => {
    const measures = this.#measures();
    if (!measures || !this.#areMany()) return [];
    const lines: T[][] = [];
    let room = 0;
    for (const record of this.records()) {
      const width = Math.min(this.#widthOf(this.nameOf(record), measures), this.#sight.width());
      if (room < width) {
        lines.push([]);
        room = this.#sight.width();
      }
      lines.at(-1)!.push(record);
      room -= width + measures.gap;
    }
    return lines;
  });
  readonly #sight = new LinesInSight(
    () => this.box(),
    () => this.#measures()?.lineHeight ?? LINE,
    this.#lines,
    6,
  );

  /** Where the lines end that are drawn whole. */
  readonly #end = computed(() => {
    const [end, all] = [this.#sight.first() + this.#sight.drawn().length, this.#lines().length];
    return end + 1 < all ? end : all;
  });

  /** The last one is always there, as a step back from the box leads to it. */
  readonly drawn = computed(() => {
    const records = this.records();
    // The first ones are measured.
    if (!this.#areMany() || !this.#measures()) return records.slice(0, FEW);
    const drawn = this.#lines().slice(this.#sight.first(), this.#end()).flat();
    return this.#end() < this.#lines().length ? [...drawn, records.at(-1)!] : drawn;
  });
  /** The height of what isn't drawn before them, and between them and the last one. */
  readonly before = computed(() => this.#heightOf(this.#sight.first()));
  readonly behind = computed(() => this.#heightOf(this.#lines().length - this.#end() - 1));

  constructor(
    private readonly box: () => HTMLElement,
    private readonly records: () => readonly T[],
    private readonly nameOf: (record: T) => string,
    /** Whatever else makes chips wider or narrower. */
    looks: () => unknown,
  ) {
    afterRenderEffect(() => {
      looks();
      if (this.#areMany() && this.#sight.width()) this.#measure();
    });
  }

  #measure(): void {
    const chip = this.box().querySelector("mat-chip-row")!;
    // As styles and not as they show: a dialog grows while it opens.
    const [whole, name, { rowGap }] = [chip, chip.querySelector(".name")!, this.box()].map((one) =>
      getComputedStyle(one),
    );
    const gap = parseFloat(rowGap);
    this.#steps.clear();
    this.#measures.set({
      besideName: parseFloat(whole.width) - parseFloat(name.width),
      gap,
      lineHeight: parseFloat(whole.height) + gap,
      font: name.font,
    });
  }

  /** Letters are measured in twos, as few kinds of these make up all names: thousands of them would take their time. */
  #widthOf(name: string, { besideName, font }: Measures): number {
    let width = besideName;
    for (let place = 0; place < name.length; place++) {
      const pair = name.charCodeAt(place) * 0x10000 + (name.charCodeAt(place + 1) || 0);
      let step = this.#steps.get(pair);
      if (step === undefined) {
        const context = this.#ruler.getContext("2d")!;
        context.font = font;
        const widthOf = (text: string) => context.measureText(text).width;
        const next = name.charAt(place + 1);
        this.#steps.set(pair, (step = widthOf(name.charAt(place) + next) - widthOf(next)));
      }
      width += step;
    }
    return width;
  }

  #heightOf(lines: number): number {
    const { lineHeight = 0, gap = 0 } = this.#measures() ?? {};
    return Math.max(0, lines * lineHeight - gap);
  }
}
