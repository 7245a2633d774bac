/** The condition that products meet which a geofence watches. */
export function productsOfGeofence(id?: number): string {
  return `GeofenceDefinitionToProduct/any(c: c/GeofenceDefinitionId eq ${id})`;
}
