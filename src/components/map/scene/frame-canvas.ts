import type { FrameState } from "ol/Map.js";

/** What a layer of the map draws on: as large and as sharp as the map, and empty at the beginning of each frame. */
export class FrameCanvas {
  readonly element = document.createElement("canvas");
  readonly context = this.element.getContext("2d")!;

  constructor() {
    this.element.style.position = "absolute";
  }

  begin({ size: [width, height], pixelRatio }: FrameState): void {
    const canvas = this.element;
    const [pixelWidth, pixelHeight] = [Math.round(width * pixelRatio), Math.round(height * pixelRatio)];
    if (canvas.width !== pixelWidth || canvas.height !== pixelHeight) {
      [canvas.width, canvas.height] = [pixelWidth, pixelHeight];
      [canvas.style.width, canvas.style.height] = [`${width}px`, `${height}px`];
    } else this.context.clearRect(0, 0, pixelWidth, pixelHeight);
  }
}
