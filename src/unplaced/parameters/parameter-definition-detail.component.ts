import { Component, input, type OnInit, output } from "@angular/core";

import { OpenedRecordComponent } from "~/components/frames/opened-record.component";
import { SideRecord } from "~/components/frames/side-record";
import { type OlderCatalogues, OlderDefinitionFormComponent } from "./older-definition-form.component";

/**
 * A definition as units of the first generation need it. It stays open once it is stored; the host takes it away on
 * `close`.
 */
@Component({
  selector: "parameter-definition-detail",
  imports: [OpenedRecordComponent],
  template: `
    <zep-opened-record
      [opened]="opened"
      [at]="form"
      [inputs]="{ parameterId: parameterId(), isProductType: isProductType(), catalogues: catalogues(), added }"
    />
  `,
})
export class ParameterDefinitionDetailComponent implements OnInit {
  /** A definition's id, or "new". */
  readonly parameterDefinitionId = input.required<number | "new">();
  readonly parameterId = input.required<number>();
  /** The definition can be looked at and not changed. */
  readonly isProductType = input(false);
  readonly catalogues = input<OlderCatalogues>({});
  // eslint-disable-next-line @angular-eslint/no-output-native -- the name that the hosts of all definition forms use
  readonly close = output();

  protected readonly form = OlderDefinitionFormComponent;
  protected readonly opened = new SideRecord(() => this.#goOn());
  protected readonly added = (id: number): void => void (this.#added = id);
  #added?: number;

  ngOnInit(): void {
    this.opened.open(this.parameterDefinitionId());
  }

  #goOn(): void {
    if (this.opened.place()) return;
    const added = this.#added;
    this.#added = undefined;
    if (added) this.opened.open(added);
    else this.close.emit();
  }
}
