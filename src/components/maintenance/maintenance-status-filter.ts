/** The field of a detailed filter for what is late, coming or done, each by the value that its records have for it. */
export const maintenanceStatusFilter = <const Prop extends string>(prop: Prop, values: readonly (string | number)[]) =>
  ({
    type: "maintenance-status",
    prop,
    label: "LCOD_LBL_MAINTENANCE_STATUS",
    icon: "text_fields",
    data: ["LCOD_LBL_LATE_MAINTENANCE", "LCOD_LBL_MAINTENANCE_COMING", "LCOD_LBL_MAINTENANCE_DONE_ALARM"].map(
      (value, place) => ({ value, label: values[place] }),
    ),
  }) as const;
