/*
 * Shows one of three things for a page without a record: a dial while it reads, the failure with a
 * retry that calls the page's `read`, or a notice that nothing was found. Loading is asked first,
 * so a page that reads again shows the dial even if it still has a failure.
 */
import { Component, inject, input } from "@angular/core";

import { FailureComponent } from "~/components/notices/failure.component";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { Texts } from "~/providers/texts/texts";
import type { BaseDetailPageComponent } from "./base-detail-page.component";

/** Stands in the place of what needs a page's record, while that isn't there. */
@Component({
  selector: "zep-record-state",
  imports: [FailureComponent, NothingFoundComponent, WaitingDialComponent],
  template: `
    @if (page().isLoading()) {
      <zep-waiting-dial />
    } @else if (page().failure(); as failure) {
      <zep-failure [title]="texts.own('recordFailed')" [error]="failure" (retry)="page().read()" />
    } @else {
      <zep-nothing-found />
    }
  `,
  styles: `
    :host {
      display: grid;
      min-height: 240px;
    }
  `,
})
export class RecordStateComponent<T extends { Id: number }> {
  /**
   * The page comes whole, as the retry calls its `read`. Its class is imported as a type only, so
   * this adds no import at run time.
   */
  readonly page = input.required<BaseDetailPageComponent<T>>();
  protected readonly texts = inject(Texts);
}
