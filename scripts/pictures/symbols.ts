/** A brand's symbol: scale marks, and one pointer in the accent. Both are paths in a square of 24, to be filled. */
export interface Symbol {
  scale: string;
  pointer: string;
}

const number = (value: number) => String(Number(value.toFixed(2)));
const polygon = (points: readonly (readonly [number, number])[]) =>
  `M${points.map(([x, y]) => `${number(x)} ${number(y)}`).join("L")}z`;

/** A stroke around the middle of the square, from one distance to another; angles run clockwise from twelve o'clock. */
function ray(degrees: number, from: number, to: number, width: number): string {
  const angle = ((degrees - 90) * Math.PI) / 180;
  const [x, y] = [Math.cos(angle), Math.sin(angle)];
  const corner = (along: number, side: number) => [12 + along * x - side * y, 12 + along * y + side * x] as const;
  const half = width / 2;
  return polygon([corner(from, -half), corner(to, -half), corner(to, half), corner(from, half)]);
}

/** Marks around a pointer that stands at two o'clock, in place of a mark. */
function dial(marks: number, width: number, from: number): Symbol {
  const angles = Array.from({ length: marks }, (_, i) => (i * 360) / marks).filter((angle) => angle !== 60);
  return {
    scale: angles.map((angle) => ray(angle, 8.25, 11.25, width)).join(""),
    pointer: ray(60, from, 11.25, width * 1.25),
  };
}

/** An H whose bar is a vane in the wind between two posts. */
function vane(width: number): Symbol {
  const post = (x: number) => `M${x} 1.5h${width}v21h${-width}z`;
  return { scale: post(2.5) + post(21.5 - width), pointer: ray(68, -5.6 + width / 3, 5.6 - width / 3, width) };
}

/** An open dial that its pointer makes a Q. */
function ring(width: number): Symbol {
  const arc = (radius: number, gap: number, turn: 0 | 1) => {
    const ends = [135 + gap, 135 - gap].map((degrees) => {
      const angle = ((degrees - 90) * Math.PI) / 180;
      return `${number(12 + radius * Math.cos(angle))} ${number(12 + radius * Math.sin(angle))}`;
    });
    if (!turn) ends.reverse();
    return [ends[0], `A${number(radius)} ${number(radius)} 0 1 ${turn} ${ends[1]}`] as const;
  };
  const [outer, inner] = [arc(11, 17, 1), arc(11 - width * 1.25, 17, 0)];
  return { scale: `M${outer.join("")}L${inner.join("")}z`, pointer: ray(135, 4, 13, width * 1.25) };
}

export const symbols: Record<string, Symbol> = { dvn: dial(12, 1.5, 3), hlv: vane(2.6), qmr: ring(1.9) };

/** For window icons, where a stroke is hardly more than a pixel: fewer and stronger marks. */
export const smallSymbols: Record<string, Symbol> = { dvn: dial(6, 2.8, -1.5), hlv: vane(3.6), qmr: ring(2.4) };

/** The symbol in one colour, as one path. */
export const symbolPath = (code: string) => symbols[code].scale + symbols[code].pointer;
