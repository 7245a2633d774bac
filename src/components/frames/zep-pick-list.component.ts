import { Component, inject, input } from "@angular/core";
import { MatButton } from "@angular/material/button";

import type { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import { takeFocus } from "~/components/frames/focus-guide";
import { RecordPlace } from "~/components/frames/record-place";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { Texts } from "~/providers/texts/texts";

/**
 * The frame of what there is to choose from: it takes the place of the list that gets what is chosen. A page lists that,
 * and a button in each row adds it; `place.leave({})` ends it.
 */
@Component({
  selector: "zep-pick-list",
  imports: [MatButton, ZepListPageComponent],
  host: {
    class: "wide",
    role: "region",
    tabindex: "-1",
    "[attr.aria-label]": "texts.get(title())",
    // The key in it is no tooltip.
    "[attr.title]": "null",
  },
  template: `
    <zep-list-page [page]="page()">
      <button matButton="outlined" type="button" (click)="place.leave({})">{{ texts.get("LCOD_LBL_CLOSE") }}</button>
    </zep-list-page>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
      outline: none;
    }
  `,
})
export class PickListComponent<T extends object> {
  readonly page = input.required<BaseListPageComponent<T>>();
  /** Key of what is chosen here. */
  readonly title = input.required<string>();

  protected readonly texts = inject(Texts);
  protected readonly place = inject(RecordPlace);

  constructor() {
    takeFocus();
  }
}
