/*
 * Keeps a list of the latest events for the current user, counts them in a badge on the bell and
 * shows them in an overlay below it. A resource does the reading, a linked signal holds on to the
 * last list that arrived, and the rows, the badge and the spoken label all derive from that
 * signal. Opening the overlay starts another read while the known rows stay in view under a busy
 * bar. If the read fails, the panel offers another try in place of the rows, but the badge keeps
 * its count.
 */
import { CdkTrapFocus } from "@angular/cdk/a11y";
import { Clipboard } from "@angular/cdk/clipboard";
import { CdkConnectedOverlay, type ConnectedPosition } from "@angular/cdk/overlay";
import { formatDate } from "@angular/common";
import {
  booleanAttribute,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  resource,
  signal,
} from "@angular/core";
import { MatButton, MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { MatTooltip } from "@angular/material/tooltip";
import { RouterLink } from "@angular/router";

import { BusyBarComponent } from "~/components/notices/busy-bar.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import type { EventList } from "~/models/event/records";
import { eventText } from "~/models/event-text";
import { EventListService } from "~/providers/entities/event-list.service";
import { InformationService } from "~/providers/platform/information.service";
import { readValue } from "~/providers/rest/read-value";
import { TokenStorage } from "~/providers/session/token-storage.service";
import { LocaleService } from "~/providers/texts/locale.service";
import { Texts } from "~/providers/texts/texts";

/** Shows how many notifications came last, and opens them. */
@Component({
  selector: "latest-notifications",
  imports: [
    BusyBarComponent,
    CdkConnectedOverlay,
    CdkTrapFocus,
    FailureComponent,
    MatButton,
    MatIcon,
    MatIconButton,
    MatTooltip,
    NothingFoundComponent,
    RouterLink,
  ],
  template: `
    <button
      matIconButton
      type="button"
      aria-haspopup="dialog"
      [attr.aria-expanded]="isOpen()"
      [attr.aria-label]="label()"
      (click)="open()"
    >
      <mat-icon svgIcon="notifications" />
      @if (rows().length; as count) {
        <span class="badge">{{ count }}</span>
      }
    </button>

    <ng-template
      cdkConnectedOverlay
      cdkConnectedOverlayHasBackdrop
      cdkConnectedOverlayPush
      cdkConnectedOverlayBackdropClass="cdk-overlay-transparent-backdrop"
      [cdkConnectedOverlayOrigin]="host"
      [cdkConnectedOverlayOpen]="isOpen()"
      [cdkConnectedOverlayPositions]="below"
      [cdkConnectedOverlayViewportMargin]="8"
      (backdropClick)="isOpen.set(false)"
      (detach)="isOpen.set(false)"
    >
      <div cdkTrapFocus cdkTrapFocusAutoCapture>
        <div
          class="panel"
          role="dialog"
          tabindex="-1"
          cdkFocusInitial
          [attr.aria-label]="texts.get('LCOD_LBL_NOTIFICATIONS')"
        >
          @if (events.isLoading()) {
            <zep-busy-bar />
          }
          @if (events.error(); as error) {
            <zep-failure [error]="error" (retry)="events.reload()" />
          } @else if (rows().length) {
            <!-- Whoever uses the keyboard closes the list with Escape. -->
            <!-- eslint-disable-next-line @angular-eslint/template/click-events-have-key-events, @angular-eslint/template/interactive-supports-focus -->
            <ul (click)="isOpen.set(canCopy())">
              @for (row of rows(); track row.id) {
                <li>
                  <mat-icon svgIcon="notifications" />
                  <p>
                    {{ row.text }}
                    <time>{{ row.time }}</time>
                  </p>
                  @if (canCopy()) {
                    <button
                      matIconButton
                      type="button"
                      [attr.aria-label]="texts.get('LCOD_LBL_CLICK_TO_COPY') + ': ' + row.text"
                      [matTooltip]="texts.get('LCOD_LBL_CLICK_TO_COPY')"
                      (click)="copyNotification(row.text)"
                    >
                      <mat-icon svgIcon="file_copy" />
                    </button>
                  }
                </li>
              }
            </ul>
          } @else if (!events.isLoading()) {
            <zep-nothing-found />
          }
          <a matButton="text" routerLink="/notification" (click)="isOpen.set(false)">
            {{ texts.own("allNotifications") }}
          </a>
        </div>
      </div>
    </ng-template>
  `,
  styles: `
    :host {
      align-self: stretch;
      display: flex;
      align-items: center;
    }

    .badge {
      position: absolute;
      z-index: 1;
      top: calc(50% - 17px);
      left: calc(50% + 2px);
      min-width: 16px;
      border-radius: 8px;
      box-shadow: 0 0 0 1px var(--mat-sys-surface);
      background: var(--mat-sys-primary);
      color: var(--mat-sys-on-primary);
      font: var(--mat-sys-label-small);
    }

    .panel {
      position: relative;
      display: flex;
      flex-direction: column;
      box-sizing: border-box;
      width: min(400px, 100vw - 16px);
      min-height: 200px;
      /* What is free below the bar. */
      max-height: calc(100dvh - 72px);
      overflow: auto;
      border: 1px solid var(--mat-sys-outline-variant);
      border-radius: 4px;
      outline: none;
      background: var(--mat-sys-surface);
      box-shadow: var(--mat-sys-level2);
    }

    zep-failure,
    zep-nothing-found {
      flex: 1;
    }

    ul {
      flex: 1;
      margin: 0;
      padding: 0;
      list-style: none;
    }

    li {
      display: flex;
      gap: 12px;
      padding: 12px 8px 12px 16px;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
    }

    li > mat-icon {
      flex: none;
      width: 20px;
      height: 20px;
      color: var(--mat-sys-on-surface-variant);
    }

    p {
      flex: 1;
      margin: 0;
      min-width: 0;
      overflow-wrap: anywhere;
    }

    time {
      display: block;
      font: var(--mat-sys-body-small);
      color: var(--mat-sys-on-surface-variant);
    }

    li > button {
      align-self: center;
    }

    a {
      flex: none;
      margin: 4px;
    }
  `,
})
export class LatestNotificationsComponent {
  /** Each text can be copied, and the list stays open whatever is clicked in it. */
  readonly canCopy = input(false, { transform: booleanAttribute });

  protected readonly texts = inject(Texts);
  readonly #locale = inject(LocaleService);
  readonly #events = inject(EventListService);
  readonly #session = inject(TokenStorage);
  readonly #clipboard = inject(Clipboard);
  readonly #notices = inject(InformationService);

  /** The list hangs below the bar, so below what fills its height. */
  protected readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  /**
   * The overlay can also close by itself, for instance on Escape. Its `detach` event therefore has
   * to write false back here; if the signal stayed true, the next `open()` would change nothing
   * and the list would not show again.
   */
  protected readonly isOpen = signal(false);
  /**
   * The list's upper right corner meets the lower right corner of the host (left in right-to-left
   * text). As this is the only position, a panel that doesn't fit is pushed back into the window,
   * with a margin of 8 pixels, instead of flipping to another side.
   */
  protected readonly below: ConnectedPosition[] = [
    { originX: "end", originY: "bottom", overlayX: "end", overlayY: "top" },
  ];

  protected readonly events = resource({
    // Without a user this is undefined, and the resource then stays idle and sends no request.
    // Another Id starts a new read by itself, though the loader doesn't pass the Id on.
    params: () => this.#session.currentUser()?.Id,
    loader: () => this.#events.getLatest(),
  });

  /** A read that fails takes nothing away from what is known. */
  readonly #known = linkedSignal<EventList[] | undefined, readonly EventList[]>({
    // Gives undefined as long as there is no value to take over, which the computation below
    // relies on.
    source: () => readValue(this.events),
    // With five events known and a read that yields undefined, the five stay. An empty array is
    // not undefined, so it does replace them and the badge goes. Before the first result there is
    // no earlier value either, and the list starts empty.
    computation: (read, before) => read ?? before?.value ?? [],
  });

  /**
   * Reads the known events rather than the resource, so rows and badge don't flicker while a read
   * is under way. `id` is what the template tracks rows by and must be unique. The time is that of
   * the last change where there is one: created at 09:00 and updated at 14:30, an event shows
   * 14:30.
   */
  protected readonly rows = computed(() =>
    this.#known().map((event) => ({
      id: event.Id,
      text: eventText(event, this.texts),
      time: formatDate(event.UpdatedDateTime ?? event.CreatedDateTime, "dd MMMM yyyy HH:mm", this.#locale.locale),
    })),
  );

  /**
   * The count is left out when it is 0, as `filter(Boolean)` drops it along with an empty text:
   * five rows give "Notifications: 5", none gives just "Notifications".
   */
  protected readonly label = computed(() =>
    [this.texts.get("LCOD_LBL_NOTIFICATIONS"), this.rows().length].filter(Boolean).join(": "),
  );

  protected open(): void {
    this.isOpen.set(true);
    // Has no effect while the first read is still running or no user is known, so opening the list
    // early doesn't send a second request.
    this.events.reload();
  }

  /**
   * The click goes on to the `<ul>`, whose handler sets `isOpen` to `canCopy()`. That is true
   * wherever this button exists, so the list stays open and further texts can be copied.
   */
  protected copyNotification(text: string): void {
    // Copying has to happen directly within the click, because browsers allow it only as part of a
    // user's action. An `await` before it could make it fail. The result is false when the browser
    // refuses.
    if (this.#clipboard.copy(text)) this.#notices.showSnackBar("success", this.texts.get("LCOD_LBL_COPIED"));
    else this.#notices.showSnackBar("error", this.texts.own("copyFailed"));
  }
}
