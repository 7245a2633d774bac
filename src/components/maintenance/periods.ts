/** Whatever a product type sets for a maintenance, in the order in which it is asked for, with its name. */
export const periodLabels = {
  WorkingHourPeriod: "LCOD_LBL_WORKING_HOUR_PERIOD",
  KmPeriod: "LCOD_LBL_KM_PERIOD",
  DayPeriod: "LCOD_LBL_DAY_PERIOD",
  WarningWorkingHourPeriod: "LCOD_LBL_WARNING_WORKING_HOUR_PERIOD",
  WarningKmPeriod: "LCOD_LBL_WARNING_KM_PERIOD",
  WarningDayPeriod: "LCOD_LBL_WARNING_DAY_PERIOD",
  MinWorkingHourPeriod: "LCOD_LBL_MIN_WORKING_HOUR_PERIOD",
  MinKmPeriod: "LCOD_LBL_MIN_KM_PERIOD",
  MinDayPeriod: "LCOD_LBL_MIN_DAY_PERIOD",
  MaxWorkingHourPeriod: "LCOD_LBL_MAX_WORKING_HOUR_PERIOD",
  MaxKmPeriod: "LCOD_LBL_MAX_KM_PERIOD",
  MaxDayPeriod: "LCOD_LBL_MAX_DAY_PERIOD",
} as const;

export const periodFields = Object.keys(periodLabels) as (keyof typeof periodLabels)[];
