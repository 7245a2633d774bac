import { Directive } from "@angular/core";
import { disabled, FormField, min, required } from "@angular/forms/signals";

import { ZepNumberFieldComponent } from "~/components/fields/zep-number-field/zep-number-field.component";
import { ZepStatusFieldComponent } from "~/components/fields/zep-status-field/zep-status-field.component";
import { notBlank } from "~/components/fields/zep-text-field/not-blank";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { BaseDetailPageComponent, type DetailDefinition } from "~/components/frames/base-detail-page.component";
import { ZepDetailPageComponent } from "~/components/frames/zep-detail-page/zep-detail-page.component";
import { Abilities } from "~/models/abilities";
import type { CatalogueService } from "~/providers/entities/catalogue.service";
import type { CatalogueEntry } from "./catalogue-entry";

/** What the template of these pages needs. */
export const catalogueImports = [
  FormField,
  ZepDetailPageComponent,
  ZepNumberFieldComponent,
  ZepStatusFieldComponent,
  ZepTextFieldComponent,
] as const;

/** Keys of the reasons why an entry that is in use stays as it is. */
const usedByDefinitions = {
  stays: "LCOD_LBL_CANNOT_DELETE_PARAMETER_DEFINITIONS_EXIST",
  staysActive: "LCOD_LBL_CANNOT_PASSIVE_PARAMETER_DEFINITIONS_EXIST",
};

/** One entry of a catalogue. While others use it, it can be renamed, but neither deleted nor switched on or off. */
@Directive()
export abstract class CatalogueDetailPage extends BaseDetailPageComponent<CatalogueEntry> {
  abstract override readonly service: CatalogueService<CatalogueEntry>;
  readonly isOperation: boolean = false;
  /** The list of those that use an entry. */
  protected readonly users: "ParameterDefinition" | "TriggerDefinitionOperation" = "ParameterDefinition";
  protected readonly reasons = usedByDefinitions;

  readonly form = this.createForm({
    draft: (entry) => ({
      Name: entry?.Name ?? "",
      Desc: entry?.Desc ?? "",
      PropertyCount: entry?.PropertyCount ?? (null as number | null),
      StatusId: entry?.StatusId ?? 1,
    }),
    rules: (path) => {
      notBlank(path.Name);
      required(path.PropertyCount, { when: () => this.isOperation });
      min(path.PropertyCount, 0);
      disabled(path.StatusId, { when: () => this.#isUsed(this.record()) && this.reasons.staysActive });
    },
    body: ({ Name, StatusId, ...operation }) => ({ Name, StatusId, ...(this.isOperation && operation) }),
    add: (entry) => this.service.add(entry),
    update: (entry, id) => this.service.update({ ...entry, Id: id }, id),
    delete: (entry, id) => this.service.delete(entry, id),
  });

  /** What all these pages say of their record. */
  protected describe(title: string, link: string): DetailDefinition<CatalogueEntry> {
    return {
      title,
      link,
      edit: Abilities.configAdmin,
      add: Abilities.configAdmin,
      editsAdded: true,
      nameOf: ({ Name }) => Name,
      whyNotDelete: (entry) => (this.#isUsed(entry) ? this.reasons.stays : undefined),
    };
  }

  #isUsed(entry?: CatalogueEntry): boolean {
    return !!entry?.[this.users]?.length;
  }
}
