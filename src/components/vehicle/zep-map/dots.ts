import { themeColor } from "~/components/map/scene/colors";
import { drawPicture, type Picture, Pictures } from "~/components/map/scene/picture";

const SIZE = 30;
const pictures = new Pictures();

/** The dot of a place in a row, with its number: the last one red, the first one green, all others in the accent. */
export function numberedDot(place: number, length: number): Picture {
  const color = place === length - 1 ? "--mat-sys-error" : place === 0 ? "--zep-on" : "--mat-sys-primary";
  const paint = themeColor(color);
  const text = String(place + 1);
  return pictures.get(`${paint} ${text}`, () =>
    drawPicture(SIZE, SIZE, [SIZE / 2, SIZE / 2], (context) => {
      context.translate(SIZE / 2, SIZE / 2);
      for (const [radius, fill] of [
        [14, "#ffffff"],
        [12, paint],
      ] as const) {
        context.beginPath();
        context.arc(0, 0, radius, 0, 2 * Math.PI);
        context.fillStyle = fill;
        context.fill();
      }
      context.fillStyle = "#ffffff";
      context.font = `600 ${Math.min(12, 34 / text.length)}px 'IBM Plex Sans Variable', Arial, sans-serif`;
      context.textAlign = "center";
      context.textBaseline = "middle";
      context.fillText(text, 0, 0.5);
    }),
  );
}
