import { Injectable, signal } from "@angular/core";

import type { UnitType } from "~/models/system/records";

/** What is typed about a unit type beside the list, which shows it before it is stored. */
@Injectable()
export class UnitTypeDraft {
  readonly edited = signal<Pick<UnitType, "Id" | "Description" | "UnitTypeTranslation"> | undefined>(undefined);

  of(type: UnitType): UnitType {
    const edited = this.edited();
    return edited?.Id === type.Id ? { ...type, ...edited } : type;
  }
}
