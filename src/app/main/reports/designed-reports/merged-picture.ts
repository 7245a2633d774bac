/** Where the logo stands on the ground, in the ground's own pixels. */
const place = { x: 10, y: 15, width: 222, height: 108.1 };

/** Draws a logo onto a ground, which is shown without it where there is none. The address holds the picture itself. */
export async function mergedPicture(ground: string, logo: string): Promise<string | undefined> {
  const [under, upper] = await Promise.all([ground, logo].map(loadImage));
  if (!under) return undefined;
  const canvas = document.createElement("canvas");
  [canvas.width, canvas.height] = [under.naturalWidth, under.naturalHeight];
  const context = canvas.getContext("2d")!;
  context.drawImage(under, 0, 0);
  if (upper) context.drawImage(upper, place.x, place.y, place.width, place.height);
  return canvas.toDataURL("image/png");
}

async function loadImage(address: string): Promise<HTMLImageElement | undefined> {
  const image = new Image();
  image.src = address;
  return image.decode().then(
    () => image,
    () => undefined,
  );
}
