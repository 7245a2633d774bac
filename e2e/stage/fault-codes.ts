/*
 * Opens the editor of fault definitions in the frame for side records and prints whether a record
 * is still open there.
 */
import { Component } from "@angular/core";

import { FaultDefinitionDetailComponent } from "~/components/faults/fault-definition-detail.component";
import { OpenedRecordComponent } from "~/components/frames/opened-record.component";
import { SideRecord } from "~/components/frames/side-record";

/** The codes of a new fault. */
@Component({
  selector: "fault-codes-show",
  imports: [OpenedRecordComponent],
  template: `
    <zep-opened-record [opened]="opened" [at]="editor" />
    <output>{{ opened.place() ? "open" : "closed" }}</output>
  `,
  styles: `
    :host {
      display: block;
      height: 100vh;
    }
  `,
})
export class FaultCodesShow {
  /**
   * The frame gets the class, not an instance, and creates the editor itself.
   */
  protected readonly editor = FaultDefinitionDetailComponent;
  protected readonly opened = new SideRecord(() => undefined);

  constructor() {
    // "new" stands in the place of an id. The constructor runs before the first rendering, so the
    // frame finds the record already asked for.
    this.opened.open("new");
  }
}
