import { Component, computed, inject, input, type ResourceRef } from "@angular/core";
import { MatIcon } from "@angular/material/icon";
import { RouterLink } from "@angular/router";

import { BaseComponent } from "~/components/base.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import { WaitingBarsComponent } from "~/components/notices/waiting-bars.component";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import type { Abilities } from "~/models/abilities";
import { OpenPages } from "~/providers/session/open-pages";
import { Texts } from "~/providers/texts/texts";

/** Where a card leads to, for those who may go there. */
export interface HomeLink {
  to: string;
  /** Key of its text. */
  text: string;
  ability: Abilities;
}

/** A part of the home page: its title, what is put inside as soon as that has been read, and the way to more. */
@Component({
  selector: "home-card",
  imports: [FailureComponent, MatIcon, NothingFoundComponent, RouterLink, WaitingBarsComponent, WaitingDialComponent],
  // The key in `title` is no tooltip.
  host: { role: "region", "[attr.title]": "null", "[attr.aria-label]": "texts.get(title())" },
  template: `
    <header>
      <mat-icon [svgIcon]="icon()" />
      <ng-content select="[title]"
        ><h2>{{ texts.get(title()) }}</h2></ng-content
      >
    </header>
    <div class="content">
      @let source = this.source();
      @if (source?.isLoading()) {
        @if (hasDial()) {
          <zep-waiting-dial />
        } @else {
          <zep-waiting-bars [lines]="5" />
        }
      } @else if (source?.error(); as error) {
        <zep-failure [error]="error" (retry)="source!.reload()" />
      } @else if (isEmpty()) {
        <zep-nothing-found />
      } @else {
        <ng-content />
      }
    </div>
    @if (link(); as link) {
      @if (zepIsAuthorized(link.ability) && !pages.isClosed(link.to)) {
        <a class="more" [routerLink]="link.to">
          {{ texts.get(link.text) }}
          <mat-icon svgIcon="chevron_right" />
        </a>
      }
    }
  `,
  styleUrl: "./home-card.component.scss",
})
export class HomeCardComponent extends BaseComponent {
  readonly icon = input.required<string>();
  /** Key of what it is about. */
  readonly title = input.required<string>();
  readonly link = input<HomeLink>();
  /** What is read for it; nothing where the page has that already. */
  readonly source = input<ResourceRef<readonly unknown[] | undefined>>();
  /** Its content has no rows whose places bars could take. */
  readonly hasDial = input(false);

  protected readonly texts = inject(Texts);
  protected readonly pages = inject(OpenPages);
  protected readonly isEmpty = computed(() => {
    const source = this.source();
    return !!source?.hasValue() && !source.value().length;
  });
}
