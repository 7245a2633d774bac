/** Alone, as the application would carry all else that the package has. */
export { CdkConnectedOverlay } from "@angular/cdk/overlay";
