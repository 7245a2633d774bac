import { Component, inject } from "@angular/core";

import { MessageComponent } from "~/components/notices/message.component";
import { Texts } from "~/providers/texts/texts";

/** Stands in the place of saved reports when there are none, and says how the first one begins. */
@Component({
  selector: "zep-no-reports",
  imports: [MessageComponent],
  template: `
    <zep-message icon="insert_chart" [title]="texts.get('LCOD_LBL_NO_REPORTS_TITLE')">
      <span>{{ texts.get("LCOD_LBL_NO_REPORTS_DESCRIPTION") }}</span>
    </zep-message>
  `,
  styles: `
    :host {
      display: grid;
    }
  `,
})
export class NoReportsComponent {
  protected readonly texts = inject(Texts);
}
