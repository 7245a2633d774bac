/** An entry of the quick list. */
export interface FastDate {
  /** Key of the text to show. */
  label: string;
  /** The period's code, see `periodOf`. Saved reports keep it. */
  days: number;
}

/** The start and the end that the user enters. */
export const CUSTOM_DATES = -1;

export const fastDateList: readonly FastDate[] = [
  { label: "LCOD_LBL_TODAY", days: 0 },
  { label: "LCOD_LBL_ONE_DAY", days: 1 },
  { label: "LCOD_LBL_TWO_DAYS", days: 2 },
  { label: "LCOD_LBL_THREE_DAYS", days: 3 },
  { label: "LCOD_LBL_FOUR_DAYS", days: 4 },
  { label: "LCOD_LBL_FIVE_DAYS", days: 5 },
  { label: "LCOD_LBL_THIS_WEEK", days: -2 },
  { label: "LCOD_LBL_ONE_WEEK", days: 7 },
  { label: "LCOD_LBL_TWO_WEEKS", days: 14 },
  { label: "LCOD_LBL_THREE_WEEKS", days: 21 },
  { label: "LCOD_LBL_THIS_MONTH", days: -3 },
  { label: "LCOD_LBL_ONE_MONTH", days: 30 },
  { label: "LCOD_LBL_CUSTOM_DATE", days: CUSTOM_DATES },
];
