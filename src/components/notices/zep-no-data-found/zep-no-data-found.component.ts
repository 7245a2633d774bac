import { booleanAttribute, Component, inject, input, output } from "@angular/core";
import { MatButton } from "@angular/material/button";

import { Texts } from "~/providers/texts/texts";

/** Stands in the place of a page's content when there is none, and can lead the user to what the page shows. */
@Component({
  selector: "app-zep-no-data-found",
  imports: [MatButton],
  template: `
    <svg aria-hidden="true" width="150" height="150"><use href="assets/images/logos/no_data_found.svg#picture" /></svg>
    <h2>{{ texts.get("LCOD_LBL_NO_DATA_FOUND") }}</h2>
    @if (showEditButton()) {
      <button type="button" matButton="filled" (click)="edit()">{{ texts.get("LCOD_LBL_EDIT") }}</button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      gap: 16px;
      box-sizing: border-box;
      height: 100%;
      padding: 16px;
      text-align: center;
    }

    svg {
      border-radius: 50%;
      color: var(--mat-sys-primary);
    }

    h2 {
      margin: 0;
      font: var(--mat-sys-title-large);
    }
  `,
})
export class ZepNoDataFoundComponent {
  readonly showEditButton = input(true, { transform: booleanAttribute });
  /** The user wants to change what the page shows. */
  readonly listenParentHandler = output();

  protected readonly texts = inject(Texts);

  edit(): void {
    this.listenParentHandler.emit();
  }
}
