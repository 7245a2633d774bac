/** Ids of the catalogue parameters that screens pick out of a product's latest values. */
export enum ConstantParameters {
  workingHour = 95,
  ignitionStatus = 264,
  fuelLevel = 1,
  batteryVoltage = 53,
  signalLevel = 59,
  kilometer = -1,
  isCanBusOn = 245,
  fuelTemperature = 6,
  adblueLevel = 11,
  vehicleSpeed = 4,
  engineRPM = 2,
  engineCoolantTemperature = 3,
  softwareVersion = 46,
  deviceConfigVersion = 47,
  /** Totals that the history back end works out. */
  totalFuel = 40002,
  workingTime = 40000,
}
