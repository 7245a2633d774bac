import { inject, Service } from "@angular/core";

import type { Response } from "~/models/response";
import type { GeofenceBreach } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** When products left the areas that they were to stay in, or entered those that they were to stay out of. */
@Service()
export class GeofenceBreachService extends AbstractService<GeofenceBreach> {
  constructor() {
    super(inject(SystemService), "GeofenceBreach");
  }

  getGeofenceBreachIdByGeofenceId(geofenceId: number): Promise<Response<GeofenceBreach>> {
    return this.readList(`GeofenceBreach/ByGeofenceId(key=${geofenceId})`);
  }

  /** Gives the breach itself, though the back end has the address among the areas. */
  getGeofenceDefinitionByGeofenceBreachId(geofenceBreachId: number): Promise<Response<GeofenceBreach>> {
    return this.readList(`GeofenceDefinitions/GetByGeofenceBreachId(key=${geofenceBreachId})`);
  }
}
