import { themeColor } from "./colors";
import { drawPicture, type Picture, Pictures } from "./picture";

/** A name on the map. */
export interface Name {
  readonly text: string;
  readonly color?: string;
  /** Around the letters, so that they can be read on whatever lies below; white without one. */
  readonly rim?: string;
  /** Follows the name in a colour of its own, such as the age of a position. */
  readonly note?: string;
  readonly noteColor?: string;
  /** Stands in white on a plate of the accent colour. */
  readonly isPlate?: boolean;
  readonly font?: string;
  readonly letterSpacing?: number;
}

const FAMILY = "'IBM Plex Sans Variable', Arial, sans-serif";
const FONT = "600 11px";
const HEIGHT = 16;
/** Longer names are cut: whoever presses on them reads the whole. */
const LONGEST = 32;
const RIM = 3.5;

/** Draws names, once each. */
export class Names {
  readonly #pictures = new Pictures();
  readonly #widths = new Map<string, number>();
  readonly #ruler = document.createElement("canvas").getContext("2d")!;

  /** The name's room on the map. */
  width({ text, note = "", isPlate, font = FONT, letterSpacing = 0 }: Name): number {
    const room = isPlate ? 16 : 4;
    return this.#measure(cut(text), font, letterSpacing) + (note ? this.#measure(` ${note}`, font, 0) : 0) + room;
  }

  height({ isPlate }: Name): number {
    return isPlate ? HEIGHT + 2 : HEIGHT;
  }

  picture(name: Name): Picture {
    const { color, rim = "#fff", note, isPlate, font = FONT, letterSpacing = 0 } = name;
    const text = cut(name.text);
    return this.#pictures.get([text, color, rim, note, isPlate, font, letterSpacing].join("\n"), (sheets) => {
      const [width, height] = [this.width(name), this.height(name)];
      const draw = (context: CanvasRenderingContext2D) => {
        context.font = `${font} ${FAMILY}`;
        context.letterSpacing = `${letterSpacing}px`;
        context.textBaseline = "middle";
        context.lineJoin = "round";
        if (isPlate) {
          context.fillStyle = themeColor("--mat-sys-primary");
          context.beginPath();
          context.roundRect(0, 0, width, height, 2);
          context.fill();
          context.fillStyle = themeColor("--mat-sys-on-primary");
          context.fillText(note ? `${text} ${note}` : text, 8, height / 2 + 0.5);
          return;
        }
        const parts: [string, string, number][] = [[text, color ?? themeColor("--mat-sys-on-surface"), 2]];
        if (note) {
          const start = 2 + this.#measure(text, font, letterSpacing);
          parts.push([` ${note}`, name.noteColor ?? themeColor("--zep-lost"), start]);
        }
        context.strokeStyle = rim;
        context.lineWidth = RIM;
        for (const [part, , x] of parts) context.strokeText(part, x, height / 2);
        for (const [part, fill, x] of parts) {
          context.fillStyle = fill;
          context.fillText(part, x, height / 2);
        }
      };
      return drawPicture(width, height, [width / 2, 0], draw, sheets);
    });
  }

  #measure(text: string, font: string, letterSpacing: number): number {
    const key = `${font}\n${text}`;
    let width = this.#widths.get(key);
    if (width === undefined) {
      this.#ruler.font = `${font} ${FAMILY}`;
      if (this.#widths.size > 100_000) this.#widths.clear();
      this.#widths.set(key, (width = this.#ruler.measureText(text).width));
    }
    return width + letterSpacing * text.length;
  }
}

function cut(text: string): string {
  return text.length > LONGEST ? `${text.slice(0, LONGEST - 1).trimEnd()}…` : text;
}
