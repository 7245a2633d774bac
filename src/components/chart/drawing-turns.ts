let last = Promise.resolve();

/** Charts that come together are drawn one after the other: all at once, those of a large fleet would hold the page up. */
export function drawingTurn(): Promise<void> {
  return (last = last.then(() => new Promise((resolve) => setTimeout(resolve))));
}
