/*
 * Frames the values form of either kind: buttons on top, and below them the projected fields or a
 * notice that there are none. The state of loading and editing comes from the page, the rows from
 * the panel. Adding opens the place "new" in the panel's side record, while the edit button works
 * on the page itself.
 */
import { Component, inject, input } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { BaseComponent } from "~/components/base.component";
import type { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { EditButtonComponent } from "~/components/frames/edit-button.component";
import { ZepRecordFormComponent } from "~/components/frames/zep-record-form/zep-record-form.component";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import { Texts } from "~/providers/texts/texts";
import { ProductValuesPanel } from "./product-values-panel";

/** The values of a product, below the buttons that change them. */
@Component({
  selector: "product-values-form",
  imports: [EditButtonComponent, MatButton, MatIcon, NothingFoundComponent, ZepRecordFormComponent],
  template: `
    <!-- What the product has already can't be added, so that has to be known. -->
    @if (page().record() && !page().isEditing()) {
      <header>
        @if (zepIsAuthorized(abilities.productEdit)) {
          <button matButton="outlined" type="button" (click)="panel.opened.open('new')">
            <mat-icon svgIcon="add" />
            {{ texts.get("LCOD_LBL_ADD") }}
          </button>
        }
        @if (panel.rows().length) {
          <zep-edit-button [page]="page()" />
        }
      </header>
    }
    @if (page().record() && !panel.rows().length) {
      <zep-nothing-found />
    } @else {
      <zep-record-form [page]="page()"><ng-content /></zep-record-form>
    }
  `,
  styles: `
    header {
      display: flex;
      justify-content: flex-end;
      gap: 8px;
      padding: 8px 16px;
    }
  `,
})
export class ProductValuesFormComponent<T extends { Id: number }> extends BaseComponent {
  /**
   * The surrounding form passes itself in. The type parameter lets attribute and feature forms fit
   * alike, as long as their record has an Id.
   */
  readonly page = input.required<BaseDetailPageComponent<T>>();
  protected readonly texts = inject(Texts);
  /**
   * Comes from the providers of the panel component around it. The notice depends on these rows,
   * so they have to be filled by the time the page has its record.
   */
  protected readonly panel = inject(ProductValuesPanel);
}
