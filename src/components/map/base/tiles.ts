import TileLayer from "ol/layer/Tile.js";
import ImageTile from "ol/source/ImageTile.js";
import { createXYZ } from "ol/tilegrid.js";
import { expandUrl, pickUrl, renderXYZTemplate } from "ol/uri.js";

import type { MapType } from "~/components/map/map-types";
import { environment } from "~/environments/environment";

/** The closest tiles that services commonly have; closer views enlarge them. */
const CLOSEST = 19;

/** The tiles that the settings name for a type of map; nothing where they name none. */
export function tileLayer(type: MapType): TileLayer<ImageTile> | undefined {
  const url = environment.tiles[type]?.url;
  if (!url) return undefined;
  const isDense = window.devicePixelRatio > 1;
  const addresses = expandUrl(url.replaceAll("{r}", isDense ? "@2x" : ""));
  // Photographs have no lettering that would become too small, so dense screens show the next closer ones at half their size.
  const isHalved = isDense && type === "satellite" && !url.includes("{r}");
  return new TileLayer({
    source: new ImageTile({
      loader: (z, x, y, { signal, maxY }) =>
        readTile(renderXYZTemplate(pickUrl(addresses, z, x, y), z, x, y, maxY), signal),
      tileGrid: createXYZ({ tileSize: isHalved ? 128 : 256, maxZoom: CLOSEST }),
    }),
  });
}

/** Reads a picture from a stranger's service, which learns nothing about the user. */
async function readTile(address: string, signal: AbortSignal): Promise<ImageBitmap> {
  const reply = await fetch(address, { signal, credentials: "omit" });
  if (!reply.ok) throw new Error(`${reply.status} ${reply.statusText}`);
  return createImageBitmap(await reply.blob());
}
