/*
 * Draws one report as a card that opens it, with buttons to edit and delete for users who have the
 * right to each. The card gets its list by injection as `ReportCards` and asks it for the link and
 * for the deletion, so the same card serves any list that provides itself that way. Name,
 * description and picture are computed from the row and follow it when it changes.
 */
import { Component, computed, inject, input, signal } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { RouterLink } from "@angular/router";

import { BaseComponent } from "~/components/base.component";
import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { NameDirective } from "~/components/notices/name.directive";
import { CompanyAssets } from "~/models/company-assets";
import type { Report } from "~/models/system/records";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { patiently } from "~/providers/rest/written";
import { Texts } from "~/providers/texts/texts";

/** What a list of reports does with them. It provides itself to its cards. */
export abstract class ReportCards {
  /** Where a report opens. */
  abstract linkOf(report: Report): unknown[];
  /** True once it is deleted: the card goes with the next read. */
  abstract deleteReport(report: Report): Promise<boolean>;
}

/** A designed report: its first chart stands for all of it. */
@Component({
  selector: "zep-report-card",
  imports: [CutTextDirective, MatIcon, MatIconButton, NameDirective, RouterLink],
  template: `
    <img alt="" [src]="picture()" />
    <a [routerLink]="cards.linkOf(row())">
      <b zepCutText>{{ name() }}</b>
      <span>{{ text() }}</span>
    </a>
    @if (zepIsAuthorized(abilities.reportEdit)) {
      <a
        matIconButton
        [routerLink]="['/reports/admin-report', row().Id]"
        [zepName]="texts.get('LCOD_LBL_EDIT')"
        [zepNameOf]="name()"
      >
        <mat-icon svgIcon="edit" />
      </a>
    }
    @if (zepIsAuthorized(abilities.reportDelete)) {
      <button
        matIconButton
        type="button"
        disabledInteractive
        [disabled]="isDeleting()"
        [zepName]="texts.get('LCOD_LBL_DELETE')"
        [zepNameOf]="name()"
        (click)="delete()"
      >
        <mat-icon svgIcon="delete" />
      </button>
    }
  `,
  styles: `
    @use "theme/widths";

    :host {
      position: relative;
      display: flex;
      align-items: center;
      box-sizing: border-box;
      height: 112px;
      padding: 16px 8px 16px 16px;

      &:hover {
        background: var(--mat-sys-surface-container);
      }
    }

    img {
      flex: none;
      width: 100px;
      height: 80px;
      object-fit: contain;
    }

    a:not([matIconButton]) {
      flex: 1;
      min-width: 0;
      margin: 0 8px 0 16px;
      color: inherit;
      text-decoration: none;

      // The whole card opens the report.
      &::after {
        position: absolute;
        inset: 0;
        content: "";
      }
    }

    @include widths.phone {
      img {
        width: 64px;
      }

      a:not([matIconButton]) {
        margin: 0 0 0 12px;
      }
    }

    [matIconButton] {
      z-index: 1;
      flex: none;
    }

    b {
      display: block;
      font: var(--mat-sys-title-small);
      font-weight: 600;
    }

    span {
      display: -webkit-box;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
      overflow: hidden;
      color: var(--mat-sys-on-surface-variant);
      white-space: normal;
    }
  `,
})
export class ReportCardComponent extends BaseComponent {
  readonly row = input.required<Report>();
  protected readonly texts = inject(Texts);
  /**
   * Comes from a component above the card. Where none provides `ReportCards`, the card can't be
   * created.
   */
  protected readonly cards = inject(ReportCards);
  readonly #dialogs = inject(LazyDialogs);
  /** So it is until the card is gone. */
  protected readonly isDeleting = signal(false);
  protected readonly name = computed(() => this.texts.name(this.row().ReportNameTranslation));
  protected readonly text = computed(() => this.texts.name(this.row().ReportDescriptionTranslation));
  /**
   * Looks at the first chart of the first area only. A report without areas or charts gets the
   * general picture.
   */
  protected readonly picture = computed(() => {
    // With `||` an empty `ImagePath` falls back as well, which `??` would let through.
    const type = this.row().Area?.[0]?.Chart?.[0]?.ImagePath || "General Report";
    // Names can hold spaces, so they are encoded: `General Report` ends in
    // `report-types/General%20Report.svg`.
    return `${CompanyAssets.imagePaths}report-types/${encodeURIComponent(type)}.svg`;
  });

  protected async delete(): Promise<void> {
    // Set before the list is called, so the button is already disabled while the user is being
    // asked.
    this.isDeleting.set(true);
    // The outcome becomes the new state. True keeps the button disabled until the next read takes
    // the card away; false, as after a no to the question, frees it for another try. `!!` makes a
    // missing outcome count as false.
    this.isDeleting.set(!!(await patiently(this.cards.deleteReport(this.row()), this.#dialogs.isAsking)));
  }
}
