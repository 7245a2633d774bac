/*
 * Draws one product as a link made of its type's picture and its cut name; a press leads to the
 * working report of that Id. The list page hands this class over as its card view.
 */
import { Component, input } from "@angular/core";
import { RouterLink } from "@angular/router";

import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { TypePictureComponent } from "~/components/products/type-picture.component";
import type { Product } from "~/models/system/records";

/** A product whose working report opens at a press. */
@Component({
  selector: "working-report-card",
  imports: [CutTextDirective, RouterLink, TypePictureComponent],
  template: `
    <a [routerLink]="['/reports/working-report-detail', row().Id]">
      <zep-type-picture [name]="row().ProductType?.Icon?.ImagePath" />
      <b zepCutText>{{ row().Name }}</b>
    </a>
  `,
  styles: `
    a {
      display: flex;
      align-items: center;
      gap: 12px;
      box-sizing: border-box;
      height: 76px;
      padding: 16px;
      color: inherit;
      text-decoration: none;

      &:hover {
        background: var(--mat-sys-surface-container);
      }

      &:focus-visible {
        outline-offset: -2px;
      }
    }

    zep-type-picture {
      width: 44px;
      height: 44px;
    }

    b {
      font: var(--mat-sys-title-small);
      font-weight: 600;
    }
  `,
})
export class WorkingReportCardComponent {
  /**
   * Required, since the link reads Id without a guard. A product without a type, or a type without
   * an icon, still gets a card: the picture's name is then undefined.
   */
  readonly row = input.required<Product>();
}
