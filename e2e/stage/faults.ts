/*
 * Shows one of two things by the address: the fault list of a product, or the editor for a new
 * fault definition with a line that says whether it is open. The query is read once, when the
 * component is created, so another address needs a new instance.
 */
import { Component, inject } from "@angular/core";
import { ActivatedRoute } from "@angular/router";

import { FaultDefinitionDetailComponent } from "~/components/faults/fault-definition-detail.component";
import { FaultListPage } from "~/components/faults/fault-list.component";
import { OpenedRecordComponent } from "~/components/frames/opened-record.component";
import { SideRecord } from "~/components/frames/side-record";

/** The faults of one product, or with `&tab=codes` the codes of a new one. */
@Component({
  selector: "faults-show",
  imports: [FaultListPage, OpenedRecordComponent],
  template: `
    @if (tab === "codes") {
      <zep-opened-record [opened]="opened" [at]="editor" />
      <output>{{ opened.place() ? "open" : "closed" }}</output>
    } @else {
      <fault-list [productId]="productId" />
    }
  `,
  styles: `
    :host {
      display: block;
      height: 100vh;
    }
  `,
})
export class FaultsShow {
  readonly #query = inject(ActivatedRoute).snapshot.queryParamMap;
  /**
   * Null without `tab` in the address, which leads to the list.
   */
  protected readonly tab = this.#query.get("tab");
  /**
   * `Number(null)` is 0, so an address without `product` hands 0 to the list.
   */
  protected readonly productId = Number(this.#query.get("product"));
  protected readonly editor = FaultDefinitionDetailComponent;
  protected readonly opened = new SideRecord(() => undefined);

  constructor() {
    this.opened.open("new");
  }
}
