/** Alone, as the application would carry all else that the package has. */
export { MatBottomSheet } from "@angular/material/bottom-sheet";
