/** A place on the earth, in degrees, in the members that the back ends' own records have. */
export interface Position {
  readonly Latitude: number;
  readonly Longitude: number;
}

/** Whether a record says where it is: units that never had a fix stand at 0/0, in the open sea. */
export function isLocated({ Latitude, Longitude }: Position): boolean {
  return Boolean(Latitude || Longitude);
}
