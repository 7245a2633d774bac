/*
 * Draws one row of the notification list as a card: type, message, date and a mark for each way of
 * sending whose state is known. The marks are computed from the row, so binding another row makes
 * them anew. Each carries a state that serves both as CSS class and as the switch for the small
 * clock.
 */
import { Component, computed, inject, input } from "@angular/core";
import { MatIcon } from "@angular/material/icon";

import { NotificationSendPipe } from "~/components/list/value-pipes";
import { NameDirective } from "~/components/notices/name.directive";
import { Dates } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";
import { type NotificationRow, ways } from "./notification-row";

/**
 * The keys are the numbers found in a row's send fields. "closed" gets the slanted stroke from the
 * styles and "waiting" the clock from the template, while "sent" leaves the icon plain.
 */
const states = new Map([
  [0, "closed"],
  [1, "waiting"],
  [2, "sent"],
]);

/** A notification as phones list it, with the ways that it has gone. */
@Component({
  selector: "notification-card",
  imports: [MatIcon, NameDirective],
  template: `
    <div class="type">{{ texts.get(row().EventType?.Name ?? "") }}</div>
    <div class="message">{{ row().Message }}</div>
    <div class="foot">
      <time>{{ dates.text(row().UpdatedDateTime ?? row().CreatedDateTime, "longDate") }}</time>
      @for (mark of marks(); track mark.icon) {
        <span role="img" [class]="mark.state" [zepName]="mark.text">
          <mat-icon [svgIcon]="mark.icon" />
          @if (mark.state === "waiting") {
            <mat-icon class="clock" svgIcon="schedule" />
          }
        </span>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      padding: 4px 8px 4px 0;
    }

    .type {
      font: 500 16px/24px var(--mat-sys-body-large-font);
    }

    .message {
      font: 15px/22px var(--mat-sys-body-large-font);
      overflow-wrap: anywhere;
      text-wrap: pretty;
      white-space: normal;
    }

    .foot {
      display: flex;
      align-items: center;
      gap: 12px;
      margin-top: 4px;
      color: var(--mat-sys-on-surface-variant);
    }

    time {
      flex: 1;
      font: var(--mat-sys-body-medium);
    }

    span {
      position: relative;
      width: 20px;
      height: 20px;
    }

    mat-icon {
      display: block;
      width: 20px;
      height: 20px;
    }

    .clock {
      position: absolute;
      right: -4px;
      bottom: -3px;
      width: 12px;
      height: 12px;
      border-radius: 50%;
      background: var(--mat-sys-surface);
    }

    .closed {
      color: var(--zep-passive);

      // A stroke with a gap on either side.
      &::after {
        content: "";
        position: absolute;
        inset: 9px -2px;
        height: 1.5px;
        background: currentcolor;
        box-shadow: 0 0 0 1.5px var(--mat-sys-surface);
        transform: rotate(45deg);
      }
    }
  `,
})
export class NotificationCardComponent {
  readonly row = input.required<NotificationRow>();
  protected readonly dates = inject(Dates);
  protected readonly texts = inject(Texts);
  /**
   * Its transform is called from code below and not in the template, so the pipe isn't listed in
   * the imports.
   */
  readonly #send = new NotificationSendPipe();

  /** A state that isn't known shows nothing. */
  protected readonly marks = computed(() =>
    [ways.sms, ways.email, ways.push].flatMap(({ field, label, icon }) => {
      const value = this.row()[field];
      const state = states.get(value);
      // Names the way as well as its state, because this text is what the mark hands to zepName
      // beside an icon without words.
      const text = `${this.texts.get(label)}: ${this.texts.get(this.#send.transform(value))}`;
      // An empty array vanishes in flatMap, so an unknown state leaves no gap. With SMSIsSent 2,
      // EmailIsSent 0 and PushNotifyIsSent 7 there are two marks, sms as "sent" and then mail as
      // "closed".
      return state ? [{ state, icon, text }] : [];
    }),
  );
}
