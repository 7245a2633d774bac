const readable = new Map<string, boolean>();

/** Whether small text in a colour can be read on white: a contrast of 4.5 to 1. */
export function isReadable(color: string): boolean {
  let isIt = readable.get(color);
  if (isIt === undefined) readable.set(color, (isIt = 1.05 / (luminance(color) + 0.05) >= 4.5));
  return isIt;
}

/** The colour of text that is read best on a ground of another colour. */
export function textOn(ground: string): string {
  return luminance(ground) > 0.2 ? "#161b20" : "#fff";
}

/** 1 for white and for what isn't a colour in six digits. */
function luminance(color: string): number {
  const digits = /^#([\da-f]{6})$/i.exec(color)?.[1];
  if (!digits) return 1;
  const [red, green, blue] = [0, 2, 4].map((start) => {
    const share = parseInt(digits.slice(start, start + 2), 16) / 255;
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}
