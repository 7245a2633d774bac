// Machines that the free set lacks, drawn as it draws its own: one path in a square of 24, wheels on the line at 20,
// outlines clockwise and holes the other way round.

/** A wheel, or a drum where it has no hole. */
function wheel(x: number, y: number, radius: number, hole = 0): string {
  // Starts at the leftmost point and goes round in two half circles, as a single arc can't end
  // where it began. A `turn` of 1 runs clockwise on the screen, 0 the other way.
  const circle = (r: number, turn: 0 | 1) =>
    `M${x - r} ${y}a${r} ${r} 0 0 ${turn} ${2 * r} 0a${r} ${r} 0 0 ${turn} ${-2 * r} 0z`;
  // The opposite direction cancels the winding under the default fill rule, which leaves the hole
  // empty; a hole of 0 gives a solid disc.
  return circle(radius, 1) + (hole ? circle(hole, 0) : "");
}

/**
 * Where a wheel overlaps the body, both run clockwise and the overlap stays filled. Its hole must
 * begin at or below the body's lower edge, or the body would fill it: 16.5 - 1.5 = 15 in the wheel
 * loader. For a wheel to stand on the line, `y` plus radius must be 20, as in 17.25 + 2.75. The
 * mixer has its wheels in the body's outline instead, as half circles below 17, with holes drawn
 * by hand.
 */
export const machines: Record<string, string> = {
  "wheel-loader":
    "M6.5 4h5.2l1.8 8.5V15H1v-3.5A1.5 1.5 0 0 1 2.5 10h4zM8 5.5v5h3.6l-1.1-5z" +
    "M14.9 7.6L20 13.2c-.3 2.3.9 4.4 3.4 5.4V20h-3.6a2 2 0 0 1-2-2v-4.5l-4.1-4.6z" +
    wheel(4.5, 16.5, 3.5, 1.5) +
    wheel(13.5, 16.5, 3.5, 1.5),
  "backhoe-loader":
    "M9 5h5l1.3 5.5H18a1 1 0 0 1 1 1V15H7v-4.5h2zM10.5 6.5v4h3.3l-.9-4z" +
    "M4.3 4L7 10.5l-1.6.5-1.7-3.5-.7 5H1.5L2.7 4zM1 13h3v3.5A3 3 0 0 1 1 13z" +
    "M20.5 12.8l2.7 6.2v1H21a1 1 0 0 1-1-1v-6.2z" +
    wheel(9.5, 16.5, 3.5, 1.5) +
    wheel(16.5, 17.25, 2.75, 1.25),
  "road-roller":
    "M5.5 4h7.2l1.5 5.5h7.3V11h-6.2a5.5 5.5 0 0 0-2.1 5h-4v-1H1.5v-4A1.5 1.5 0 0 1 3 9.5h2.5zM7 5.5V10h5.1l-.9-4.5z" +
    wheel(5, 16.5, 3.5, 1.5) +
    wheel(18.4, 15.7, 4.3),
  grader:
    "M6.5 4h5.8l1 5h5l3.7 5v1h-2.4l-2.2-4H13v3.5H1v-3.5A1.5 1.5 0 0 1 2.5 9.5h4zM8 5.5v5h3.6l-.7-5z" +
    "M14 12.5h1.8c-.8 2.6-.4 5.2 1 7.5h-2c-1.5-2.3-1.8-4.9-.8-7.5z" +
    wheel(3.75, 17.25, 2.75, 1.1) +
    wheel(9.75, 17.25, 2.75, 1.1) +
    wheel(20.5, 17.25, 2.75, 1.1),
  "mobile-crane":
    "M20 1.8l1 1.7v5h.75V10a1.75 1.75 0 0 1-3.5 0h1.5V4.9L10 10.3V13h12v2.5H1V11l2-1.5zM3.5 11.6v1.9h3v-3.4z" +
    wheel(5.5, 17, 3, 1.5) +
    wheel(17.5, 17, 3, 1.5),
  telehandler:
    "M2.5 5h5.2l1.8 6 8.8-7.3V2h1.5v5.5H23V9h-4.7V6l-7.8 6.5H18a1 1 0 0 1 1 1v2H1V12h1.5zM4 6.5V11h3.7L6.5 6.5z" +
    wheel(5, 17, 3, 1.5) +
    wheel(15, 17, 3, 1.5),
  drill:
    "M3 8h4.5l2 4H13v4H1v-6a2 2 0 0 1 2-2zM4 17h8a2.5 2.5 0 0 1 0 5H4a2.5 2.5 0 0 1 0-5zM4 18.5a1 1 0 0 0 0 2h8a1 1 0 0 0 0-2z" +
    "M15 2h3.5v14h-1v4l-.75 2-.75-2v-4h-1v-2.5h-2V12h2z",
  mixer:
    "M20 8l3 4v5h-2a3 3 0 0 1-6 0H9a3 3 0 0 1-6 0H2v-3h13V8zM17 9.5V12h4.5l-2-2.5z" +
    "M2.3 3.75l4.75.13-4.5 4.7L.9 6.85zM8.1 4.25l2.55 1.14-4.94 5.68-1.37-.61-.97-1.02zM11.5 6.15l1.77 1.94-1.78 4.02-3.5-.02-1.28-.57z" +
    "M6 15.5a1.5 1.5 0 0 0 0 3a1.5 1.5 0 0 0 0-3zM18 15.5a1.5 1.5 0 0 0 0 3a1.5 1.5 0 0 0 0-3z",
};
