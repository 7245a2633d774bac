import { NgTemplateOutlet } from "@angular/common";
import {
  afterRenderEffect,
  Component,
  computed,
  contentChildren,
  DOCUMENT,
  ElementRef,
  inject,
  input,
  signal,
} from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { MatTab, MatTabContent, MatTabGroup } from "@angular/material/tabs";

import { SubmitButtonComponent } from "~/components/fields/submit-button.component";
import type { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import { Texts } from "~/providers/texts/texts";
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
  protected readonly tabs = contentChildren(ZepTabDirective, { descendants: true });
  protected readonly selectedTab = signal(0);
  /** The other tabs have buttons of their own. */
  protected readonly canEdit = computed(() => {
    const page = this.page();
    return this.selectedTab() === 0 && !!page.record() && !page.isEditing() && page.maySave();
  });

  readonly #host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #document = inject(DOCUMENT);

  constructor() {
    // Whoever begins to edit can type at once, and whoever ends is back at the button.
    afterRenderEffect(() =>
      this.#focus(this.page().isEditing() ? ".fields input:not([readonly], [disabled])" : ".edit button"),
    );
  }

  /** Takes the focus nowhere when the user has gone on to something else. */
  #focus(selector: string): void {
    const focused = this.#document.activeElement;
    if (focused?.contains(this.#host) || this.#host.contains(focused))
      this.#host.querySelector<HTMLElement>(selector)?.focus();
  }
}
