import Layer from "ol/layer/Layer.js";
import type { FrameState } from "ol/Map.js";

import { FrameCanvas } from "./frame-canvas";
import { layOut, type Placed } from "./layout";
import { Names } from "./names";
import { themeColor } from "./colors";
import type { Picture } from "./picture";
import { setApart } from "./set-apart";
import type { Area, Thing, ThingGroup } from "./thing";

/** Things beyond the window's edges are laid out, too, by this share of its size, so that a drag finds them there. */
const MARGIN = 0.2;

/**
 * Draws all that stands at a place of the map (vehicles, groups of them, units, names of towns) in one layer. What it shows
 * is laid out once for each scale; a frame of a drag then only copies some hundred small pictures.
 */
export class Scene {
  readonly layer = new Layer({ render: (frame) => this.#draw(frame), zIndex: 100 });
  readonly #canvas = new FrameCanvas();
  readonly #context = this.#canvas.context;
  #names = new Names();
  readonly #groups = new Set<ThingGroup>();
  #placed: readonly Placed[] = [];
  /** For what the things are laid out; nothing after a change. */
  #area?: Area;
  #resolution = 0;

  /** `laidOut` hears that things may stand elsewhere now. */
  constructor(private readonly laidOut: () => void = () => undefined) {
    this.#canvas.element.className = "scene";
  }

  add(group: ThingGroup): void {
    this.#groups.add(group);
    this.change();
  }

  remove(group: ThingGroup): void {
    this.#groups.delete(group);
    this.change();
  }

  /** Something looks different now. */
  change(): void {
    this.#area = undefined;
    this.layer.changed();
  }

  /** Names that were drawn before their font was there look different now. */
  renewNames(): void {
    this.#names = new Names();
    this.change();
  }

  /** Where something is drawn, which may be beside its place. */
  pointOf(source: object): readonly [x: number, y: number] | undefined {
    const thing = this.#placed.findLast((placed) => placed.source === source);
    return thing && [thing.x, thing.y];
  }

  /** What stands under a point of the map, the uppermost first. A finger is less exact than a mouse. */
  thingAt(x: number, y: number, tolerance: number): Thing | undefined {
    const resolution = this.#resolution;
    return this.#placed.findLast((thing) => {
      if (!thing.press) return false;
      const [right, down] = [(x - thing.x) / resolution, (thing.y - y) / resolution];
      const isOn = (picture: Picture, atRight: number, atDown: number) =>
        right >= atRight - tolerance &&
        right <= atRight + picture.width + tolerance &&
        down >= atDown - tolerance &&
        down <= atDown + picture.height + tolerance;
      const { picture, label } = thing;
      return (
        (picture && isOn(picture, -picture.foot[0], -picture.foot[1])) ||
        (label && isOn(label.picture, label.right - label.picture.width / 2, label.down))
      );
    });
  }

  /** Whether the things have to be laid out anew for a frame, which takes most of its time. */
  isDue(frame: FrameState): boolean {
    const { resolution } = frame.viewState;
    // While the scale changes, what stood before moves along.
    const isMoving = frame.viewHints[0] > 0 || frame.viewHints[1] > 0;
    const isOtherScale = resolution !== this.#resolution && (!isMoving || !isNear(resolution, this.#resolution));
    return !this.#area || isOtherScale || !contains(this.#area, viewOf(frame));
  }

  #draw(frame: FrameState): HTMLElement {
    const { pixelRatio, viewState } = frame;
    const { resolution } = viewState;
    const view = viewOf(frame);
    if (this.isDue(frame)) this.#layOut(view, resolution);

    this.#canvas.begin(frame);
    const { width: canvasWidth, height: canvasHeight } = this.#canvas.element;
    for (const thing of this.#placed) {
      // On whole pixels of the screen, or pictures would blur.
      const x = Math.round(((thing.x - view[0]) / resolution) * pixelRatio);
      const y = Math.round(((view[3] - thing.y) / resolution) * pixelRatio);
      const reach = 200 * pixelRatio;
      if (x < -reach || y < -reach || x > canvasWidth + reach || y > canvasHeight + reach) continue;
      const { picture, label } = thing;
      if (picture) this.#copy(picture, x, y, pixelRatio);
      if (label)
        this.#copy(label.picture, x + Math.round(label.right * pixelRatio), y + label.down * pixelRatio, pixelRatio);
      if (thing.figure) this.#copy(this.#names.picture(thing.figure), x, y - 8 * pixelRatio, pixelRatio);
      if (thing.isChosen) this.#frame(thing, x, y, pixelRatio);
    }
    return this.#canvas.element;
  }

  #copy({ image, part, width, height, foot }: Picture, x: number, y: number, density: number): void {
    const [left, top] = [Math.round(x - foot[0] * density), Math.round(y - foot[1] * density)];
    this.#context.drawImage(image, ...part, left, top, width * density, height * density);
  }

  /** Four corner marks around what is chosen and its name. */
  #frame({ picture, label }: Placed, x: number, y: number, density: number): void {
    const half = Math.max(picture?.width ?? 0, label?.picture.width ?? 0) / 2 + 7;
    const top = -(picture?.foot[1] ?? 0) - 4;
    const bottom = (label ? label.down + label.picture.height : 0) + 8;
    const context = this.#context;
    context.save();
    context.translate(x, y);
    context.scale(density, density);
    context.strokeStyle = themeColor("--mat-sys-primary");
    context.lineWidth = 2;
    context.beginPath();
    for (const [side, edge, inwards] of [
      [-half, top, 1],
      [half, top, 1],
      [-half, bottom, -1],
      [half, bottom, -1],
    ]) {
      context.moveTo(side, edge + 8 * inwards);
      context.lineTo(side, edge);
      context.lineTo(side - 8 * Math.sign(side), edge);
    }
    context.stroke();
    context.restore();
  }

  #layOut([left, bottom, right, top]: Area, resolution: number): void {
    const [moreX, moreY] = [(right - left) * MARGIN, (top - bottom) * MARGIN];
    const area: Area = [left - moreX, bottom - moreY, right + moreX, top + moreY];
    const groups = [...this.#groups].sort((one, other) => one.rank - other.rank);
    const all = groups.flatMap((group) => group.thingsIn(area, resolution));
    const things = setApart(all, resolution, (name) => this.#names.width(name));
    const chosen = things.filter(({ isChosen }) => isChosen);
    const others = chosen.length ? things.filter(({ isChosen }) => !isChosen) : things;
    this.#placed = layOut([...others, ...chosen], resolution, this.#names);
    // All drawings are made before the first is copied: each one after that would cost a copy of its whole sheet.
    for (const { figure } of this.#placed) if (figure) this.#names.picture(figure);
    this.#area = area;
    this.#resolution = resolution;
    this.laidOut();
  }
}

/** What a frame shows of the map. */
function viewOf({ size, viewState: { center, resolution } }: FrameState): Area {
  const [halfWidth, halfHeight] = [(size[0] / 2) * resolution, (size[1] / 2) * resolution];
  return [center[0] - halfWidth, center[1] - halfHeight, center[0] + halfWidth, center[1] + halfHeight];
}

function contains(area: Area, [left, bottom, right, top]: Area): boolean {
  return area[0] <= left && area[1] <= bottom && area[2] >= right && area[3] >= top;
}

function isNear(resolution: number, other: number): boolean {
  return resolution < other * 1.9 && other < resolution * 1.9;
}
