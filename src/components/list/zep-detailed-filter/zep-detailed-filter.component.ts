/*
 * Frames the shared filter form with a Cancel and an OK button and hands its outcome to the
 * surrounding list. OK submits the form: the inner form builds the condition asynchronously, and
 * the result goes out through the output. Cancel empties the fields and reports null at once. The
 * entries pass through in both directions, so the parent and the inner form work on the same
 * value. OK is locked while either the list or the form is loading; Cancel stays usable.
 */
import { Component, inject, input, model, output, viewChild } from "@angular/core";
import { MatButton } from "@angular/material/button";

import { Texts } from "~/providers/texts/texts";
import type { ZEPDetailedFilterData } from "./filter-definition";
import { FilterFormComponent } from "./filter-form.component";

/** The detailed filter in a panel beside a list. */
@Component({
  selector: "zep-detailed-filter",
  imports: [FilterFormComponent, MatButton],
  template: `
    <h2>{{ texts.get("LCOD_LBL_DETAIL_FILTER") }}</h2>
    <form (submit)="$event.preventDefault(); applyFilter()">
      <zep-filter-form [filters]="filters()" [(entries)]="entries" [language]="language()" #form />
      <div class="buttons">
        <button matButton="outlined" type="button" (click)="clearFilters()">{{ texts.get("LCOD_LBL_CANCEL") }}</button>
        <button
          matButton="filled"
          disabledInteractive
          [disabled]="isLoading() || form.isLoading()"
          [showProgress]="isLoading() || form.isLoading()"
        >
          {{ texts.get("LCOD_LBL_OK") }}
          <span class="zep-dial" progressIndicator></span>
        </button>
      </div>
    </form>
  `,
  styles: `
    :host {
      display: block;
      box-sizing: border-box;
      padding: 16px;
    }

    h2 {
      margin: 0 0 16px;
      font: 600 13px/20px var(--mat-sys-body-medium-font);
    }

    /* In sight however many fields there are. */
    .buttons {
      position: sticky;
      bottom: 0;
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 8px;
      margin: 8px -16px -16px;
      padding: 12px 16px 16px;
      background: var(--mat-sys-surface);
    }
  `,
})
export class ZepDetailedFilterComponent<T> {
  readonly filters = input.required<readonly ZEPDetailedFilterData<T>[]>();
  /**
   * Two-way, so the parent keeps what was entered; undefined stands for nothing entered yet.
   */
  readonly entries = model<readonly unknown[]>();
  /** In which translated names are looked for, where that isn't the user's own. */
  readonly language = input<string>();
  /** The list is being read. */
  readonly isLoading = input(false);
  /** The condition to put in force; null when nothing is to limit the list. */
  readonly filtersChanged = output<string | null>();

  protected readonly texts = inject(Texts);
  /**
   * The reference named form in the template is on the inner filter form, not on the HTML form
   * element. It is required, so reading it before the view exists throws: call the methods below
   * only after the first rendering.
   */
  private readonly form = viewChild.required<FilterFormComponent<T>>("form");

  /** Another search has taken its place. */
  forget(): void {
    // Nothing is emitted here, unlike in clearFilters(), so the caller has to see to the condition
    // in force itself.
    this.form().clearFilters();
  }

  async applyFilter(): Promise<void> {
    const filter = await this.form().generateFilterString();
    // Undefined means that there is no result to hand on, and what is in force stays. Null has to
    // pass, as it lifts the limit; a plain truth test would swallow it.
    if (filter !== undefined) this.filtersChanged.emit(filter);
  }

  clearFilters(): void {
    this.form().clearFilters();
    this.filtersChanged.emit(null);
  }
}
