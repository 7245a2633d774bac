/*
 * Draws one menu entry in one of three forms: a button without an address, a plain link for an
 * external one, a router link for the rest. All three share one template for their content and one
 * list of style classes. The element has no output for clicks: they bubble up from the link or
 * button, which is how the components around it open their groups.
 */
import { NgTemplateOutlet } from "@angular/common";
import { Component, computed, inject, input } from "@angular/core";
import { MatIcon } from "@angular/material/icon";
import { isActive, Router, RouterLink } from "@angular/router";

import { CutTextDirective } from "~/components/notices/cut-text.directive";
import type { NavigationItem } from "~/models/menu";
import { Texts } from "~/providers/texts/texts";

/**
 * An entry is marked for its very own address only: "/vehicles" is current neither at
 * "/vehicles/12" nor at "/vehicles?page=2".
 */
const exactly = { paths: "exact", queryParams: "exact" } as const;

/** The line of an entry: symbol, text and badge, as a link or a button. */
@Component({
  selector: "navigation-entry",
  imports: [CutTextDirective, MatIcon, NgTemplateOutlet, RouterLink],
  host: { "[style.--zep-level]": "level()" },
  template: `
    @let entry = item();
    @let target = entry.openInNewTab ? "_blank" : undefined;
    @if (!entry.url) {
      <button type="button" [class]="classes()" [attr.aria-expanded]="isOpen()" (click)="entry.function?.()">
        <ng-container [ngTemplateOutlet]="content" />
      </button>
    } @else if (entry.externalUrl) {
      <a [class]="classes()" [href]="entry.url" [target]="target" (click)="entry.function?.()">
        <ng-container [ngTemplateOutlet]="content" />
      </a>
    } @else {
      <a
        [class]="classes()"
        [routerLink]="address()"
        [target]="target"
        [attr.aria-current]="isCurrent() ? 'page' : null"
        [attr.aria-expanded]="isOpen()"
        (click)="entry.function?.()"
      >
        <ng-container [ngTemplateOutlet]="content" />
      </a>
    }

    <ng-template #content>
      @if (entry.icon && !level()) {
        <mat-icon class="symbol" [svgIcon]="entry.icon" />
      }
      <span class="text" zepCutText matTooltipPosition="after">{{ texts.get(entry.translate || entry.title) }}</span>
      @if (entry.badge; as badge) {
        <span class="badge" [style.background]="badge.bg" [style.color]="badge.fg">
          {{ texts.get(badge.translate || badge.title) }}
        </span>
      }
      @if (isOpen() !== undefined) {
        <mat-icon class="arrow" svgIcon="keyboard_arrow_right" />
      }
    </ng-template>
  `,
  styleUrl: "./navigation-entry.component.scss",
})
export class NavigationEntryComponent {
  readonly item = input.required<NavigationItem>();
  /**
   * Goes to the styles as a custom property. The symbol is drawn at level 0 only.
   */
  readonly level = input(0);
  /** For an entry with others in it: whether they show. */
  readonly isOpen = input<boolean>();
  /** The page that shows lies in the entry. */
  readonly holdsPage = input(false);

  protected readonly texts = inject(Texts);
  readonly #router = inject(Router);

  /**
   * A parsed address keeps its query, whereas `routerLink` would take a string with "?" in it as
   * part of the path.
   */
  protected readonly address = computed(() => this.#router.parseUrl(this.item().url ?? ""));
  protected readonly isCurrent = computed(() => {
    const { url, externalUrl } = this.item();
    return !!url && !externalUrl && isActive(this.address(), this.#router, exactly)();
  });
  /**
   * The keys are the class names, and a state that is false or undefined adds none. An open group
   * with the current page in it gets "entry holds-page open", followed by the entry's own classes.
   */
  protected readonly classes = computed(() => {
    const states = { "active accent": this.isCurrent(), "holds-page": this.holdsPage(), open: this.isOpen() };
    const held = Object.entries(states).flatMap(([name, holds]) => (holds ? name : []));
    return ["entry", ...held, this.item().classes].join(" ");
  });
}
