import { shapePng } from "./png.ts";
import { height } from "./terrain.ts";

// What the kinds of base map look like, for the menu in which one is picked: the same hills and roads each time.

const size = 128;
/** Units of the terrain to a pixel, and where the piece begins. */
const zoom = 3.2;
const corner = { x: 560, y: 420 };

/** Hills lit from the north-west, as a picture between the colours of shade and sun. */
function relief(shade: readonly [number, number, number], sun: readonly [number, number, number]): string {
  const light = Array.from({ length: size * size }, (_, i) => {
    const x = corner.x + (i % size) * zoom;
    const y = corner.y + Math.floor(i / size) * zoom;
    const slope = height(x + 4, y) - height(x - 4, y) + height(x, y + 4) - height(x, y - 4);
    return Math.min(255, Math.max(0, 150 - slope * 9));
  });
  const png = shapePng(light, size, [...shade, 255], [...sun, 255]);
  return `<image width="${size}" height="${size}" href="data:image/png;base64,${png.toString("base64")}"/>`;
}

const roads = (edge: string, main: string) => {
  const ways = "M-4 92C30 84 46 70 62 46S96 8 132 14M44 68C70 84 84 100 88 132M62 46C50 30 40 16 42-4";
  return (
    `<path fill="none" stroke="${edge}" stroke-width="7" d="${ways}"/>` +
    `<path fill="none" stroke="${main}" stroke-width="4.5" d="${ways}"/>`
  );
};

const picture = (content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${size} ${size}">${content}</svg>`;

const earth = relief([48, 58, 44], [176, 164, 132]);

export const mapKinds: Record<string, string> = {
  googleMap: picture(
    `<path fill="#f3f5f5" d="M0 0h${size}v${size}H0z"/><path fill="#dbe4e9" d="M128 70c-18 4-22 22-14 34s4 20 14 24z"/>${roads("#c3cad0", "#fff")}`,
  ),
  googlePhysical: picture(relief([176, 188, 182], [247, 248, 246]) + roads("#a9b2b9", "#fff")),
  googleSatellite: picture(earth + roads("#20272d", "#fff")),
  googleSatellite2: picture(earth),
};
