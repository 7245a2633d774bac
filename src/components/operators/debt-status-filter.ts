/** The field of a detailed filter that looks for products by whether somebody has them. */
export const debtStatusFilter = {
  type: "debt-status",
  prop: "Debt",
  label: "LCOD_LBL_DEBT_STATUS",
  data: [
    { value: "LCOD_LBL_DEBT_NO_FOUND", label: "0" },
    { value: "LCOD_LBL_DEBT_FOUND", label: "1" },
  ],
} as const;
