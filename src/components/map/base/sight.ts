/** What a window shows of the map. */
export interface Sight {
  /** In metres of the map. */
  readonly center: readonly number[];
  /** Metres of the map a pixel. */
  readonly resolution: number;
  /** In pixels. */
  readonly size: readonly number[];
}

/** Moves what was painted at some scale to where its origin belongs in the window, and stretches it. */
export function placeAt(
  element: HTMLElement,
  origin: readonly number[],
  paintedResolution: number,
  { center, resolution, size }: Sight,
): void {
  const scale = paintedResolution / resolution;
  let x = size[0] / 2 + (origin[0] - center[0]) / resolution;
  let y = size[1] / 2 + (center[1] - origin[1]) / resolution;
  // Between two pixels of the screen everything would blur.
  const density = window.devicePixelRatio;
  if (scale === 1) [x, y] = [x, y].map((value) => Math.round(value * density) / density);
  element.style.transform = `translate(${x}px, ${y}px) scale(${scale})`;
}
