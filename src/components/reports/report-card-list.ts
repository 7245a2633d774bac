/*
 * Prepares a list of reports shown as cards, for subclasses that say which reports belong to it
 * and where each one opens. The definition expands what a card reads from its row, and a deletion
 * leads from the question to a new read.
 */
import { Directive, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { Questions } from "~/components/notices/questions/questions";
import type { Report } from "~/models/system/records";
import { ReportService } from "~/providers/entities/report.service";
import { followed } from "~/providers/rest/written";
import { Texts } from "~/providers/texts/texts";
import { ReportCardComponent, type ReportCards } from "./report-card.component";

/** The base of the lists that offer designed reports as cards. */
@Directive()
export abstract class ReportCardList extends BaseListPageComponent<Report> implements ReportCards {
  abstract linkOf(report: Report): unknown[];
  /** Which reports the list is about. */
  protected abstract readonly condition: string;

  readonly service = inject(ReportService);
  readonly #questions = inject(Questions);
  readonly #texts = inject(Texts);
  /**
   * Calls `service` while the fields are being set, so it has to stay below that one.
   */
  readonly list: ListDefinition<Report> = {
    expand: [
      "Area($expand=Chart)",
      "ReportToProductType",
      this.service.expandNames("ReportNameTranslation"),
      this.service.expandNames("ReportDescriptionTranslation"),
    ].join(),
    order: "Id asc",
    // A function, because a subclass sets `condition` only after the fields of this class; read
    // right here it would be undefined.
    fixed: () => this.condition,
    dataColumns: [],
    cards: { view: ReportCardComponent, width: 400 },
    langSearch: ["ReportNameTranslation"],
  };

  /**
   * A no ends it with false before anything is sent.
   */
  async deleteReport({ Id, ReportNameTranslation }: Report): Promise<boolean> {
    if (!(await this.#questions.confirmDelete(this.#texts.name(ReportNameTranslation)))) return false;
    return followed(this.service.deleteReports(Id), () => this.getEntities());
  }
}
