import { inject, Service } from "@angular/core";

import { environment } from "~/environments/environment";
import type { Position } from "~/models/position";
import { Api, READ_TIMEOUT } from "~/providers/rest/api";

/** What a directions service answers, as far as it is read: the way as pairs of longitude and latitude, in metres and seconds. */
interface Directions {
  routes?: { distance: number; geometry: { coordinates: [number, number][] } }[];
}

export interface Way {
  readonly path: readonly Position[];
  /** Metres along the roads. */
  readonly distance: number;
}

/** Finds the way from one place to another along the roads. */
@Service()
export class DirectionsService {
  readonly #api = inject(Api);

  /** Nothing where no service is set up, or where it knows no way. */
  async find(from: Position, to: Position): Promise<Way | undefined> {
    if (!environment.directionsUrl) return undefined;
    const places = [from, to].map(({ Latitude, Longitude }) => `${Longitude},${Latitude}`).join(";");
    // Past the clients of the back ends, whose headers hold the token.
    const url = `${environment.directionsUrl}/route/v1/driving/${places}?overview=full&geometries=geojson`;
    const { body } = await this.#api.get<Directions>(url, { timeout: READ_TIMEOUT });
    const route = body?.routes?.[0];
    return (
      route && {
        path: route.geometry.coordinates.map(([Longitude, Latitude]) => ({ Latitude, Longitude })),
        distance: route.distance,
      }
    );
  }
}
