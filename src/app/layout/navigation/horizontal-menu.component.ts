/*
 * Draws the top entries of a menu side by side. An entry of type "item" is a plain link or button;
 * each other one gets an overlay, anchored to it, with its children as rows. One signal holds the
 * id of the entry that is dropped down, so two panels can't be open together. A click on an entry
 * sets it; a click on the backdrop, the detaching of the overlay or a new page clears it, which
 * keeps the signal in step with what is on the screen.
 */
import { CdkTrapFocus } from "@angular/cdk/a11y";
import { CdkConnectedOverlay, CdkOverlayOrigin } from "@angular/cdk/overlay";
import { Component, computed, inject, input, linkedSignal } from "@angular/core";
import { Router } from "@angular/router";

import { HintButtonComponent } from "~/app/layout/components/hint-button/hint-button.component";
import { LatestNotificationsComponent } from "~/app/layout/components/latest-notifications/latest-notifications.component";
import { UserMenuComponent } from "~/app/layout/components/user-menu/user-menu.component";
import type { NavigationItem } from "~/models/menu";
import { Brand } from "~/providers/platform/brand";
import { OpenPages } from "~/providers/session/open-pages";
import { NavigationEntryComponent } from "./navigation-entry.component";
import { NavigationRowsComponent } from "./navigation-rows.component";

/** The menu as a bar: what holds other entries drops them down, and the toolbar's controls stand at the end. */
@Component({
  selector: "horizontal-menu",
  imports: [
    CdkConnectedOverlay,
    CdkOverlayOrigin,
    CdkTrapFocus,
    HintButtonComponent,
    LatestNotificationsComponent,
    NavigationEntryComponent,
    NavigationRowsComponent,
    UserMenuComponent,
  ],
  template: `
    <img [src]="brand.picture('logos/dorvin-logo.svg')" alt="logo-icon" />
    @for (item of shown(); track item.id) {
      @if (item.type === "item") {
        <navigation-entry [item]="item" />
      } @else {
        <navigation-entry
          cdkOverlayOrigin
          #origin="cdkOverlayOrigin"
          [item]="item"
          [isOpen]="opened() === item.id"
          (click)="opened.set(item.id)"
        />
        <ng-template
          cdkConnectedOverlay
          cdkConnectedOverlayHasBackdrop
          cdkConnectedOverlayBackdropClass="cdk-overlay-transparent-backdrop"
          [cdkConnectedOverlayOrigin]="origin"
          [cdkConnectedOverlayOpen]="opened() === item.id"
          (backdropClick)="opened.set(undefined)"
          (detach)="opened.set(undefined)"
        >
          <div class="panel" cdkTrapFocus cdkTrapFocusAutoCapture>
            <navigation-rows [items]="item.children ?? []" />
          </div>
        </ng-template>
      }
    }
    <span class="space"></span>
    @if (!pages.isClosed("/notification")) {
      <latest-notifications />
    }
    <hint-button />
    <user-menu />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
      height: 56px;
      padding: 0 16px;
    }

    .space {
      flex: 1;
    }

    .panel {
      width: 280px;
      /* What is free below the bar. */
      max-height: calc(100dvh - 56px);
      overflow: auto;
      background: var(--mat-sys-surface);
      border: 1px solid var(--mat-sys-outline-variant);
      box-shadow: var(--mat-sys-level2);
    }
  `,
})
export class HorizontalMenuComponent {
  /**
   * Hidden entries are dropped here for the top level only; the rows in the panel do the same for
   * theirs. The copies made for the title are shallow, so the children stay the same objects, and
   * collapsable entries can go on comparing them by identity.
   */
  readonly items = input.required<readonly NavigationItem[]>();

  protected readonly brand = inject(Brand);
  protected readonly pages = inject(OpenPages);

  /** The menu of the back end is one group without a name. */
  protected readonly shown = computed(() =>
    this.items()
      .filter(({ hidden }) => !hidden)
      .map((item) => ({ ...item, title: item.title || "LCOD_LBL_MENU" })),
  );

  /** The entry that is dropped down, until another page shows. */
  protected readonly opened = linkedSignal<unknown, NavigationItem["id"] | undefined>({
    source: inject(Router).lastSuccessfulNavigation,
    // Runs again for each new successful navigation and so drops the id that a click has set: with
    // "Fleet" open, going to one of its pages closes the panel. A navigation that fails or is
    // cancelled leaves it open.
    computation: () => undefined,
  });
}
