import { inject, Service, signal } from "@angular/core";

import { themeColor } from "~/components/map/scene/colors";
import { drawPicture, type Picture, Pictures } from "~/components/map/scene/picture";
import { shapeOfState, type StateShape } from "~/models/state-shapes";
import { Brand } from "~/providers/platform/brand";

/** How a vehicle's frame is drawn: as it is, with a position that is hours old, or in the accent colour. */
export type Tone = "plain" | "lost" | "chosen";

/** The room of a marker, whose foot stands on its place. */
const [WIDTH, HEIGHT] = [50, 48];
const SQUARE = { left: 9, top: 10, side: 32 };

/**
 * Draws the markers of vehicles and units: a white square with a point, the symbol of the type, and the mark of the working
 * state. Ten thousand vehicles share some dozens of pictures.
 */
@Service()
export class VehiclePictures {
  readonly #brand = inject(Brand);
  readonly #pictures = new Pictures();
  readonly #symbols = new Map<string, HTMLImageElement>();
  readonly #arrivals = signal(0);

  /** Grows with each symbol that has arrived. Whoever draws markers reads it and draws them anew then. */
  readonly arrivals = this.#arrivals.asReadonly();

  /** Reads symbols before anybody sees their vehicles, so that none stands there without its own. */
  prepare(iconNames: readonly (string | null | undefined)[]): void {
    for (const iconName of new Set(iconNames)) this.#image(this.#addressOf(iconName));
  }

  get(iconName: string | null | undefined, state: number | null | undefined, tone: Tone): Picture {
    const address = this.#addressOf(iconName);
    const symbol = this.#symbol(address);
    return this.#pictures.get(`${address} ${symbol ? "" : "…"} ${state} ${tone}`, (sheets) => {
      const draw = (context: CanvasRenderingContext2D) => {
        drawFrame(context, tone);
        if (symbol) drawSymbol(context, symbol, tone);
        const shape = shapeOfState(state);
        if (shape) drawState(context, shape);
      };
      return drawPicture(WIDTH, HEIGHT, [WIDTH / 2, HEIGHT], draw, sheets);
    });
  }

  #addressOf(iconName: string | null | undefined): string {
    return this.#brand.picture(`hvIcons/${iconName || "hv-logo"}+.png`);
  }

  /** The symbol, once it is there. One that can't be had leaves its frame empty. */
  #symbol(address: string): HTMLImageElement | undefined {
    const image = this.#image(address);
    if (image.complete) return image.naturalWidth ? image : undefined;
    image.onload = () => this.#arrivals.update((count) => count + 1);
    return undefined;
  }

  #image(address: string): HTMLImageElement {
    let image = this.#symbols.get(address);
    if (!image) {
      image = new Image();
      image.src = address;
      image.onerror = () => this.#retry(image!, address);
      this.#symbols.set(address, image);
    }
    return image;
  }

  /** The line may be lost for a while. A symbol that the brand doesn't have fails alike, so there is an end to it. */
  #retry(image: HTMLImageElement, address: string, pause = 5000): void {
    if (pause > 60_000) return;
    setTimeout(() => {
      image.onload = () => this.#arrivals.update((count) => count + 1);
      image.onerror = () => this.#retry(image, address, 2 * pause);
      image.src = address;
    }, pause);
  }
}

function drawFrame(context: CanvasRenderingContext2D, tone: Tone): void {
  const { left, top, side } = SQUARE;
  const [right, bottom, middle, corner] = [left + side, top + side, left + side / 2, 4];
  context.beginPath();
  context.moveTo(left + corner, top);
  context.arcTo(right, top, right, bottom, corner);
  context.arcTo(right, bottom, middle, bottom, corner);
  context.lineTo(middle + 5, bottom);
  context.lineTo(middle, HEIGHT - 1);
  context.lineTo(middle - 5, bottom);
  context.arcTo(left, bottom, left, top, corner);
  context.arcTo(left, top, right, top, corner);
  context.closePath();
  context.fillStyle = tone === "chosen" ? themeColor("--mat-sys-primary") : "#fff";
  context.fill();
  if (tone === "chosen") return;
  context.strokeStyle = tone === "lost" ? "#7b858d" : "#4a545c";
  if (tone === "lost") context.setLineDash([3, 2]);
  context.stroke();
  context.setLineDash([]);
}

/** The files hold the shape alone: its colour tells how old the position is. */
function drawSymbol(context: CanvasRenderingContext2D, symbol: HTMLImageElement, tone: Tone): void {
  const canvas = document.createElement("canvas");
  canvas.width = symbol.naturalWidth;
  canvas.height = symbol.naturalHeight;
  const colored = canvas.getContext("2d")!;
  colored.drawImage(symbol, 0, 0);
  colored.globalCompositeOperation = "source-in";
  colored.fillStyle = { plain: "#161b20", lost: "#7b858d", chosen: "#fff" }[tone];
  colored.fillRect(0, 0, canvas.width, canvas.height);
  context.imageSmoothingQuality = "high";
  context.drawImage(canvas, SQUARE.left + 5, SQUARE.top + 5, 22, 22);
}

/** On the upper right corner, with a white rim that parts it from the frame. */
function drawState(context: CanvasRenderingContext2D, { color, form, lines, fill }: StateShape): void {
  const paint = themeColor(color);
  context.save();
  context.translate(SQUARE.left + SQUARE.side - 8, SQUARE.top - 8);
  const disc = (radius: number, style: string) => {
    context.beginPath();
    context.arc(8, 8, radius, 0, 2 * Math.PI);
    context.fillStyle = style;
    context.fill();
  };
  disc(form === "dot" ? 7.5 : 9, "#fff");
  disc(form === "dot" ? 6 : 7.5, paint);
  if (form === "ring") disc(6.1, "#fff");
  const sign = form === "ring" ? paint : "#fff";
  context.strokeStyle = sign;
  context.fillStyle = sign;
  context.lineWidth = 1.6;
  context.lineCap = "round";
  context.lineJoin = "round";
  if (lines) context.stroke(new Path2D(lines));
  if (fill) context.fill(new Path2D(fill));
  context.restore();
}
