/** The dialog that asks for them. */
export const maintenanceDialog = async () =>
  (await import("./product-type-maintenance-add-dialog.component")).ProductTypeMaintenanceAddDialogComponent;
