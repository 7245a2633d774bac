import { signal } from "@angular/core";
import { jwtDecode } from "jwt-decode";

import { RecordPlace } from "~/components/frames/record-place";
import type { TokenClaims } from "~/models/auth/records";
import { Configure } from "~/models/configure";

/** Everybody has just one profile, so its address names none. It stays where it is, whatever becomes of it. */
export class OwnPlace extends RecordPlace {
  readonly id = jwtDecode<TokenClaims>(Configure.UserToken).userId;
  readonly isEditing = signal(false);

  added(): void {
    // Nobody adds himself.
  }

  changed(): void {
    // The page shows it by itself.
  }

  leave(): void {
    // There is no list to go back to.
  }
}
