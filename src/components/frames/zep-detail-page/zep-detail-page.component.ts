import { booleanAttribute, Component, computed, contentChildren, input } from "@angular/core";

import type { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { EditButtonComponent } from "~/components/frames/edit-button.component";
import { guideFocus } from "~/components/frames/focus-guide";
import { ZepRecordFormComponent } from "~/components/frames/zep-record-form/zep-record-form.component";
import { ZepTabDirective } from "~/components/frames/zep-tabs/zep-tab.directive";
import { ZepTabsComponent } from "~/components/frames/zep-tabs/zep-tabs.component";

/** The frame of detail pages: the record's own tab with the fields that the page puts inside, its buttons, further tabs. */
@Component({
  selector: "zep-detail-page",
  imports: [EditButtonComponent, ZepRecordFormComponent, ZepTabDirective, ZepTabsComponent],
  templateUrl: "./zep-detail-page.component.html",
  styleUrl: "./zep-detail-page.component.scss",
})
export class ZepDetailPageComponent<T extends { Id: number }> {
  readonly page = input.required<BaseDetailPageComponent<T>>();
  /** The buttons of the form stay in sight, whatever scrolls above them. */
  readonly fills = input(false, { transform: booleanAttribute });

  private readonly added = contentChildren(ZepTabDirective, { descendants: true });
  /** There is nothing to fill in for a record that doesn't exist. */
  protected readonly tabs = computed(() => (this.page().isMissing() ? [] : this.added()));
  /** Where the address names the other tabs, it names the record's own, too. */
  protected readonly tabName = computed(() =>
    this.tabs().some((tab) => tab.zepTabName()) ? (this.page().detail.tab ?? "detail") : undefined,
  );

  constructor() {
    guideFocus(this.page);
  }
}
