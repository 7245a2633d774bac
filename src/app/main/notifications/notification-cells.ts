/*
 * Draws the time, type and message cells of a notification table, each from the whole row and not
 * from a single value. Type and message are bold until the row is read, and the time has its dot
 * for as long. The message cell holds a type cell of its own, hidden unless an ancestor has the
 * class "high", where the two stand one below the other.
 */
import { Component, computed, inject, input } from "@angular/core";

import { Dates } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";
import type { NotificationRow } from "./notification-row";

/** When it came, muted as far as the row above says the same, with a dot before it until it has been read. */
@Component({
  selector: "notification-time",
  template: `
    @if (!row().Read) {
      <span class="dot"
        ><span>{{ texts.own("unread") }}</span></span
      >
    }
    <span [class.same]="row().isSameDay">{{ dates.text(row().CreatedDateTime, "longDay") }}</span>
    {{ dates.text(row().CreatedDateTime, "time") }}
  `,
  styles: `
    :host {
      position: relative;
    }

    .dot {
      position: absolute;
      top: 50%;
      left: -11px;
      width: 6px;
      height: 6px;
      margin-top: -3px;
      border-radius: 50%;
      background: var(--mat-sys-on-surface);

      span {
        position: absolute;
        clip-path: inset(50%);
      }
    }

    .same {
      color: var(--mat-sys-on-surface-variant);
    }
  `,
})
export class NotificationTimeComponent {
  /**
   * Whether the day is muted was decided when the rows were made, so the cell needs no look at its
   * neighbour. The day is still written out, only in a weaker colour.
   */
  readonly row = input.required<NotificationRow>();
  protected readonly dates = inject(Dates);
  protected readonly texts = inject(Texts);
}

/** What has happened, in few words. */
@Component({
  selector: "notification-type",
  template: "{{ name() }}",
  host: { "[style.font-weight]": "row().Read ? null : 600" },
})
export class NotificationTypeComponent {
  readonly row = input.required<NotificationRow>();
  readonly #texts = inject(Texts);
  /**
   * A row without an event type, or with one that has no name, falls back to an empty key instead
   * of failing.
   */
  protected readonly name = computed(() => this.#texts.get(this.row().EventType?.Name ?? ""));
}

/** The whole message, in narrow tables below its type, which has no column there. */
@Component({
  selector: "notification-message",
  imports: [NotificationTypeComponent],
  template: `<notification-type [row]="row()" /> <span>{{ row().Message }}</span>`,
  styles: `
    notification-type {
      display: none;
    }

    /* What has happened often stands at the end of a message: it takes another line where it needs one. */
    :host-context(.high) {
      display: block;
      padding: 2px 0;

      notification-type,
      span {
        display: block;
        text-wrap: pretty;
        white-space: normal;
      }

      span {
        color: var(--mat-sys-on-surface-variant);
      }
    }
  `,
  host: { "[style.font-weight]": "row().Read ? null : 600" },
})
export class NotificationMessageComponent {
  /**
   * Passed on to the nested type cell as well, so both lose their bold type with the same Read.
   */
  readonly row = input.required<NotificationRow>();
}
