import { Component, inject } from "@angular/core";

import { MessageComponent } from "~/components/notices/message.component";
import { Texts } from "~/providers/texts/texts";

/** Stands at the addresses of pages that don't exist yet. */
@Component({
  selector: "later-page",
  imports: [MessageComponent],
  template: `<zep-message icon="construction" [title]="texts.own('later')" />`,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
})
export class LaterPage {
  protected readonly texts = inject(Texts);
}
