/*
 * Tells a signed-in user why there is nothing to see and offers the ways out. The template follows
 * the state of the user's units: a bar while they are read or changed, a failure with a retry,
 * buttons for the other units, or the advice to ask the administrator. That advice waits until the
 * reading is over, so that it doesn't show before the units are known. The sign-out button is
 * written once as a template and handed to each of the three messages.
 */
import { NgTemplateOutlet } from "@angular/common";
import { Component, computed, inject } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { OwnUnits } from "~/app/layout/components/toolbar/unit-change/own-units";
import { BusyBarComponent } from "~/components/notices/busy-bar.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { MessageComponent } from "~/components/notices/message.component";
import { SignOut } from "~/providers/session/sign-out";
import { Texts } from "~/providers/texts/texts";

/** For users who are signed in but may open no page in their unit. They may have rights in another one. */
@Component({
  selector: "no-access-page",
  imports: [BusyBarComponent, FailureComponent, MatButton, MatIcon, MessageComponent, NgTemplateOutlet],
  template: `
    @if (units.reading.isLoading() || units.isChanging()) {
      <zep-busy-bar />
    }
    @if (units.reading.error(); as error) {
      <zep-failure [error]="error" (retry)="units.reading.reload()"
        ><ng-container [ngTemplateOutlet]="out"
      /></zep-failure>
    } @else if (others().length) {
      <zep-message icon="lock" [title]="texts.own('noAccessInUnit')">
        {{ texts.get("LCOD_LBL_CHANGE_UNIT") }}:
        <div>
          @for (unit of others(); track unit.Id) {
            <button matButton="outlined" type="button" (click)="units.change(unit)">
              <mat-icon svgIcon="domain" />
              {{ unit.ShortName }}
            </button>
          }
        </div>
        <ng-container [ngTemplateOutlet]="out" />
      </zep-message>
    } @else if (!units.reading.isLoading()) {
      <zep-message icon="lock" [title]="texts.own('noAccess')">
        {{ texts.own("askAdministrator") }}
        <ng-container [ngTemplateOutlet]="out" />
      </zep-message>
    }
    <ng-template #out>
      <button matButton="text" type="button" (click)="signOut.logOut()">{{ texts.own("signOut") }}</button>
    </ng-template>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
      background: var(--mat-sys-surface);
    }

    zep-failure {
      height: 100%;
    }

    div {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: 8px;
      margin: 8px 0 16px;
    }
  `,
})
export class NoAccessPage {
  protected readonly texts = inject(Texts);
  protected readonly signOut = inject(SignOut);
  /**
   * Made by the page itself, not injected. Its reading drives the bar and the failure, its
   * change() the buttons.
   */
  protected readonly units = new OwnUnits();
  /**
   * The current unit is left out, as it is the one without access. With units A and B and A as the
   * current one, this gives one button for B; with A alone the list is empty and the
   * administrator's message shows.
   */
  protected readonly others = computed(() => this.units.all().filter((unit) => !this.units.isCurrent(unit)));
}
