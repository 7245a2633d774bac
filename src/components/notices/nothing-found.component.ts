import { Component, inject } from "@angular/core";

import { Texts } from "~/providers/texts/texts";
import { MessageComponent } from "./message.component";

/** Stands in the place of a list that is empty. */
@Component({
  selector: "zep-nothing-found",
  imports: [MessageComponent],
  template: `<zep-message icon="warning" [title]="texts.get('LCOD_LBL_NO_DATA_FOUND') + '!'" />`,
  styles: `
    :host {
      display: grid;
    }
  `,
})
export class NothingFoundComponent {
  protected readonly texts = inject(Texts);
}
