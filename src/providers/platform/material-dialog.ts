/** Alone, as the application would carry all else that the package has. */
export { MatDialog } from "@angular/material/dialog";
