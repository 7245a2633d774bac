/*
 * Mounts the form for a new parameter definition with small catalogues of its own, and puts the
 * word "closed" in its place once it asks to be closed.
 */
import { Component, signal } from "@angular/core";

import type { OlderCatalogues } from "~/unplaced/parameters/older-definition-form.component";
import { ParameterDefinitionDetailComponent } from "~/unplaced/parameters/parameter-definition-detail.component";

/** A definition for units of the first generation, with the lists that its host has to bring. */
@Component({
  selector: "older-definition-show",
  imports: [ParameterDefinitionDetailComponent],
  template: `
    @if (isOpen()) {
      <parameter-definition-detail
        parameterDefinitionId="new"
        [parameterId]="1"
        [catalogues]="catalogues"
        (close)="isOpen.set(false)"
      />
    } @else {
      <output>closed</output>
    }
  `,
})
export class OlderDefinitionShow {
  /**
   * Setting this to false removes the form altogether, and nothing here opens it again.
   */
  protected readonly isOpen = signal(true);
  /**
   * Each key names the field whose choices it holds. The entries have Turkish names only, so other
   * languages have none to show.
   */
  protected readonly catalogues: OlderCatalogues = {
    DbIdSourceId: [
      { Id: 1, DbIdSourceTranslation: [{ LanguageCode: "tr", Value: "CAN" }] },
      { Id: 5, DbIdSourceTranslation: [{ LanguageCode: "tr", Value: "Cihaz" }] },
    ],
    OperationId: [{ Id: 1, OperationTranslation: [{ LanguageCode: "tr", Value: "Süzgeç" }] }],
  };
}
