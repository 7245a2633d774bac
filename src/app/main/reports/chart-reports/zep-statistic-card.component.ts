/*
 * Shows a figure with its description, or a dial while there is none. Whether the value is known
 * is decided first and whether the card is turned second, so a waiting card shows neither side.
 * Going from known to unknown or back returns the card to its front, while a new figure in place
 * of another leaves the side as it is.
 */
import { Component, computed, input, linkedSignal } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { type MatColors, shades } from "./mat-colors";

/** One figure with what it stands for. Until it is known the dial turns; a card with two sides can be turned over. */
@Component({
  selector: "zep-statistic-card",
  imports: [MatIcon, MatIconButton, WaitingDialComponent],
  template: `
    @if (!isKnown()) {
      <div class="room" [attr.data-description]="description()"></div>
      <zep-waiting-dial />
    } @else if (isTurned()) {
      <button matIconButton type="button" aria-label="Flip widget" (click)="isTurned.set(false)">
        <mat-icon svgIcon="close" />
      </button>
    } @else {
      @if (title() || twoSided()) {
        <header>
          {{ title() }}
          @if (twoSided()) {
            <button matIconButton type="button" aria-label="more" (click)="isTurned.set(true)">
              <mat-icon svgIcon="more_vert" />
            </button>
          }
        </header>
      }
      <b [style.color]="shade()">{{ value() }}</b>
      <span>{{ description() }}</span>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
      flex-direction: column;
      gap: 2px;
      min-width: 0;
    }

    // As high and wide as what the dial stands for.
    .room {
      padding-top: 30px;
      font: var(--mat-sys-body-small);

      &::before {
        content: attr(data-description);
        visibility: hidden;
      }
    }

    zep-waiting-dial {
      position: absolute;
      inset: 0;
    }

    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
      font: var(--mat-sys-title-small);
    }

    b {
      font: 600 22px/28px var(--mat-sys-title-large-font);
    }

    span {
      font: var(--mat-sys-body-small);
      color: var(--mat-sys-on-surface-variant);
    }
  `,
})
export class ZepStatisticCardComponent {
  readonly title = input<string>();
  readonly value = input<number | string | null>();
  /**
   * Needed while waiting too: the hidden copy of this text gives the dial its room, so the card
   * keeps its size when the figure arrives.
   */
  readonly description = input<string>();
  /**
   * Brings the header with its button even when there is no title.
   */
  readonly twoSided = input(false);
  readonly color = input<MatColors | null>(null);

  /**
   * Compares with null and undefined instead of testing for truth, since 0 and "" are figures to
   * show and must not keep the dial turning.
   */
  protected readonly isKnown = computed(() => this.value() !== null && this.value() !== undefined);
  /** A figure that is gone takes the back of its card along. */
  protected readonly isTurned = linkedSignal({ source: this.isKnown, computation: () => false });
  /**
   * Without a colour this is null, which sets no inline style, and the figure keeps the colour of
   * the text around it.
   */
  protected readonly shade = computed(() => {
    const color = this.color();
    return color && shades[color];
  });
}
