/** Whether a record is active, for all that can be switched on and off. */
export const statusColumn = {
  name: "StatusId",
  label: "LCOD_LBL_STATUS",
  fxShow: "xs",
  type: "icon",
  value: ({ StatusId }: { StatusId: number }) => (StatusId === 1 ? "check_circle" : "close"),
  iconText: ({ StatusId }: { StatusId: number }) => (StatusId === 1 ? "LCOD_LBL_ACTIVE" : "LCOD_LBL_PASSIVE"),
  sortDisabled: true,
} as const;
