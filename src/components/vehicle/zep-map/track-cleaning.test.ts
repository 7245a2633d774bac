import { cleanedTrack } from "./track-cleaning";

/** Places with the given steps between them, in metres to the north, each a little aside so that none lies in a line. */
function track(...steps: number[]) {
  let north = 0;
  return [0, ...steps].map((step, index) => {
    north += step;
    return { Latitude: 39 + north / 111_195, Longitude: 32 + (index % 2) * 0.0004, name: index };
  });
}

it.each([
  ["short steps and leaps go, each measured from the place before", track(50, 200, 700), [0, 2]],
  ["of two places far apart one stays", track(1000), [0]],
  ["a single place stays", track(), [0]],
  ["nothing stays nothing", [], []],
  [
    "places in a line tell no more than its ends",
    track(100, 100, 100).map((place) => ({ ...place, Longitude: 32 })),
    [0, 3],
  ],
])("A cleaned track: %s", (_, places, kept) => {
  expect(cleanedTrack(places).map(({ name }) => name)).toEqual(kept);
});
