import { Component, computed, inject, input, output } from "@angular/core";

import { BaseComponent } from "~/components/base.component";
import { SubmitButtonComponent } from "~/components/fields/submit-button.component";
import { Abilities } from "~/models/abilities";
import { Configure } from "~/models/configure";
import { Texts } from "~/providers/texts/texts";

/** For whom a report is being saved. */
export type SavedFor = "user" | "company";

/** What belongs to the whole company isn't a single user's to take, but for its administrator. */
export function mayTake({ Id, UserId }: { Id?: number; UserId?: number | null }): boolean {
  return !Id || !!UserId || Configure.Abilities.includes(String(Abilities.companyAdmin));
}

/** Whether the user can store what he changes of a report. A new one takes the right to add it. */
export function mayStore(report: { Id?: number; UserId?: number | null }): boolean {
  return mayTake(report) && (!!report.Id || Configure.Abilities.includes(String(Abilities.reportAdd)));
}

/** Saves a report for its user or for the whole company, as far as the user may. */
@Component({
  selector: "zep-report-save-buttons",
  imports: [SubmitButtonComponent],
  template: `
    @if (maySave()) {
      <zep-submit-button [form]="user" (click)="saved.emit('user')">{{ texts.get("LCOD_LBL_SAVE") }}</zep-submit-button>
    }
    @if (isAdmin && maySave()) {
      <zep-submit-button look="outlined" [form]="company" (click)="saved.emit('company')">
        {{ texts.get("LCOD_LBL_SAVE_AS_COMPANY") }}
      </zep-submit-button>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ReportSaveButtonsComponent extends BaseComponent {
  /** The report as it is stored, if it is. */
  readonly report = input.required<{ Id?: number; UserId?: number | null }>();
  readonly saving = input<SavedFor>();
  readonly saved = output<SavedFor>();

  protected readonly texts = inject(Texts);
  protected readonly isAdmin = this.zepIsAuthorized(this.abilities.companyAdmin);
  readonly maySave = computed(() => mayStore(this.report()));
  protected readonly user = this.#stateOf("user");
  protected readonly company = this.#stateOf("company");

  #stateOf(whom: SavedFor) {
    const state = { submitting: computed(() => this.saving() === whom), valid: computed(() => !this.saving()) };
    return () => state;
  }
}
