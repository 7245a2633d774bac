/** State of a maintenance, as the back end reports it in the number `FinalMaintenanceStatus`. */
export enum MaintenanceStatus {
  expired = 0,
  upcoming = 1,
  ok = 2,
}
