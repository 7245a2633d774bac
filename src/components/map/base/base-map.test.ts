/*
 * Checks how the base map switches between its built-in drawing and tiles, by the number of layers
 * and the attribution. Network and picture decoding are stubbed, and `readTile` loads a single
 * tile by hand, since no map is there to ask for one. Each case picks a type first, because that
 * is what creates the tile layer.
 */
import { TestBed } from "@angular/core/testing";
import Collection from "ol/Collection.js";
import type BaseLayer from "ol/layer/Base.js";
import type TileLayer from "ol/layer/Tile.js";

import { Scene } from "~/components/map/scene/scene";
import { environment } from "~/environments/environment";
import { BaseMap } from "./base-map";

describe("BaseMap", () => {
  let base: BaseMap;
  let layers: Collection<BaseLayer>;
  const fetch = vi.fn<typeof window.fetch>();

  beforeEach(() => {
    vi.stubGlobal("fetch", fetch);
    // The stubbed answers hold the text "picture", which no real decoder would accept.
    vi.stubGlobal("createImageBitmap", async () => ({}));
    environment.tiles = { satellite: { url: "https://{a-c}.example.com/{z}/{x}/{y}.png", attribution: "<b>Sky</b>" } };
    layers = new Collection();
    // BaseMap calls `inject` in a field initialiser, which fails outside an injection context.
    base = TestBed.runInInjectionContext(() => new BaseMap(layers, new Scene()));
  });

  afterEach(() => {
    environment.tiles = {};
    vi.unstubAllGlobals();
  });

  /** Reads a tile, as the map does for the part on view. */
  async function readTile() {
    // Place 0 holds the built-in ground; `setType` inserts the tiles at 1.
    const layer = layers.item(1) as TileLayer;
    const source = layer.getSource()!;
    // Listens before loading starts, and for failure as well, so a lost tile ends the wait too.
    const end = new Promise((resolve) => source.on(["tileloadend", "tileloaderror"] as never, resolve));
    source.getTile(7, 74, 48, 1, source.getProjection()!)!.load();
    await end;
  }

  it("stands alone where the settings name no tiles for a type", () => {
    base.setType("road");
    expect(layers.getLength()).toBe(1);
    expect(base.attribution()).toBe("© Natural Earth");
  });

  it("lays tiles above it, whose service learns nothing about the user", async () => {
    fetch.mockResolvedValue(new window.Response("picture"));
    base.setType("satellite");
    expect(base.attribution()).toBe("<b>Sky</b>");
    await readTile();
    const [address, options] = fetch.mock.lastCall!;
    expect(address).toMatch(/^https:\/\/[abc]\.example\.com\/7\/74\/48\.png$/);
    expect(options).toMatchObject({ credentials: "omit" });
    expect(options).not.toHaveProperty("headers");

    base.setType("road");
    expect(layers.getLength()).toBe(1);
  });

  it("is complete only as long as not a single tile can be had, and asks for lost ones once the line is back", async () => {
    // A TypeError means that nobody answered, so the tile is kept for a retry; a 404 is an answer
    // and isn't.
    const [lost, missing] = [new TypeError("Failed to fetch"), new window.Response(null, { status: 404 })];
    fetch.mockRejectedValueOnce(lost).mockImplementation(async () => new window.Response("picture"));
    base.setType("satellite");
    await readTile();
    expect(base.attribution()).toBe("© Natural Earth");
    await readTile();
    expect(base.attribution()).toBe("<b>Sky</b>");
    window.dispatchEvent(new Event("online"));
    // The lost tile, the second read and the retry of the lost one make three.
    await vi.waitFor(() => expect(fetch).toHaveBeenCalledTimes(3));
    fetch.mockResolvedValueOnce(missing);
    await readTile();
    // Once a tile has been served, a missing one no longer brings the built-in map back.
    expect(base.attribution()).toBe("<b>Sky</b>");
  });
});
