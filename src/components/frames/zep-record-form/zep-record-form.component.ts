import { booleanAttribute, Component, inject, input, viewChild } from "@angular/core";
import { MatButton } from "@angular/material/button";

import { SubmitButtonComponent } from "~/components/fields/submit-button.component";
import type { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { RecordStateComponent } from "~/components/frames/record-state.component";
import { Texts } from "~/providers/texts/texts";

/** The form of a record, with the fields that its page puts inside. Until it can be shown, it says why. */
@Component({
  selector: "zep-record-form",
  imports: [MatButton, RecordStateComponent, SubmitButtonComponent],
  host: { "[class.fills]": "fills()" },
  templateUrl: "./zep-record-form.component.html",
  styleUrl: "./zep-record-form.component.scss",
})
export class ZepRecordFormComponent<T extends { Id: number }> {
  readonly page = input.required<BaseDetailPageComponent<T>>();
  /** As high as its place: its buttons stay at the foot, and what is put inside says what scrolls above them. */
  readonly fills = input(false, { transform: booleanAttribute });
  protected readonly texts = inject(Texts);
  protected readonly submit = viewChild(SubmitButtonComponent);
}
