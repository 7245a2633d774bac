import { signal } from "@angular/core";

import { BaseComponent } from "./base.component";

/** The base of detail pages. */
export abstract class BaseDetailPageComponent extends BaseComponent {
  /** The page's record is being read or written. */
  readonly isLoading = signal(false);
}
