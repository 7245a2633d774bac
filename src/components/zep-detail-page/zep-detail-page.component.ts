/*
 * Frames a detail page around the page object that it is given. The page holds the record, the
 * editing state and the right to save; the frame itself keeps only which tab is selected. From
 * both it works out whether editing can be offered, and it turns failures into text for the user.
 */
import { NgTemplateOutlet } from "@angular/common";
import { Component, computed, contentChildren, inject, input, signal } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { MatTab, MatTabContent, MatTabGroup } from "@angular/material/tabs";

import type { BaseDetailPageComponent } from "~/components/base/base-detail-page.component";
import { FailureComponent } from "~/components/failure/failure.component";
import { NothingFoundComponent } from "~/components/nothing-found/nothing-found.component";
import { SubmitButtonComponent } from "~/components/submit-button/submit-button.component";
import { reasonOf } from "~/providers/reason";
import { Texts } from "~/providers/texts";
import { ZepTabDirective } from "./zep-tab.directive";

/** The frame of detail pages: the record's own tab with the fields that the page puts inside, its buttons, further tabs. */
@Component({
  selector: "zep-detail-page",
  imports: [
    FailureComponent,
    MatButton,
    MatIcon,
    MatTab,
    MatTabContent,
    MatTabGroup,
    NgTemplateOutlet,
    NothingFoundComponent,
    SubmitButtonComponent,
  ],
  templateUrl: "./zep-detail-page.component.html",
  styleUrl: "./zep-detail-page.component.scss",
})
export class ZepDetailPageComponent<T extends { Id: number }> {
  readonly page = input.required<BaseDetailPageComponent<T>>();

  protected readonly texts = inject(Texts);
  /**
   * With `descendants`, tabs count too when the page wraps them in other elements.
   */
  protected readonly tabs = contentChildren(ZepTabDirective, { descendants: true });
  /**
   * 0 is the record's own tab, on which `canEdit` relies.
   */
  protected readonly selectedTab = signal(0);
  /** The other tabs have buttons of their own. */
  protected readonly canEdit = computed(() => {
    const page = this.page();
    // All four must hold: a loaded record on tab 1 gives false, and so does tab 0 while the record
    // is still missing or already being edited.
    return this.selectedTab() === 0 && !!page.record() && !page.isEditing() && page.maySave();
  });

  protected reason(failure: unknown): string {
    return reasonOf(failure, this.texts);
  }
}
