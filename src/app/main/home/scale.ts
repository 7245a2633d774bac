/** A mark on a scale, at a share of its length in percent; the long ones have a number. */
interface Tick {
  at: number;
  label?: number;
}

/** A scale from 0 with round numbers on which a value has room, or with marks at its ends alone. */
export function scaleTo(most: number, hasEndsOnly: boolean): { max: number; ticks: readonly Tick[] } {
  if (hasEndsOnly) {
    return {
      max: most,
      ticks: [
        { at: 0, label: 0 },
        { at: 100, label: most },
      ],
    };
  }
  // Two to four numbers beside the 0, of things that can't be halved.
  const size = 10 ** Math.floor(Math.log10(most));
  const step = Math.max(
    1,
    [0.5, 1, 2, 5].map((part) => part * size).find((part) => most / part <= 4)!,
  );
  const parts = Math.ceil(most / step);
  const small = step % 5 ? 1 : 5;
  const ticks = Array.from({ length: parts * small + 1 }, (_, place) => ({
    at: (100 * place) / (parts * small),
    label: place % small ? undefined : (place / small) * step,
  }));
  return { max: parts * step, ticks };
}
