/** What the list of geofences reads with each of them. What is stored comes back the same way. */
export const expandedGeofence = "Status, GeofenceDefinitionToProduct($expand=Product($select=Id,Name))";
