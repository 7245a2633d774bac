/*
 * Draws a list that may be very long with buttons only for the lines that `LinesInSight` names,
 * and with blocks of plain text of the same height before and behind them. Both kinds come from
 * the same entries and the same row height, so they add up to the full scroll height. A click
 * tells the parent what was chosen or runs the entry's action, and then asks for the list to be
 * closed. As a drawer it also scrolls to the chosen entry after the first render and puts the
 * focus there.
 */
import { afterNextRender, Component, computed, ElementRef, inject, Injector, input, output } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import type { SideAction, SideEntry, SideList } from "~/components/frames/side-list";
import { NameDirective } from "~/components/notices/name.directive";
import { LinesInSight } from "~/providers/platform/lines-in-sight";
import { fingerLayout } from "~/providers/platform/phone-layout";
import { Texts } from "~/providers/texts/texts";

/** So many names out of sight are one text. */
const PART = 100;

/**
 * The entries of a second list, below their title and the button that is put inside. There may be thousands: what is out of
 * sight is mere text, where the browser finds every name.
 */
@Component({
  selector: "zep-side-list",
  imports: [MatIcon, MatIconButton, NameDirective],
  host: {
    role: "group",
    "[attr.aria-label]": "texts.get(list().definition.title)",
    "(keydown.escape)": "closed.emit()",
  },
  template: `
    @if (isDrawer() || !list().definition.isFoldable) {
      <header>
        <h2>{{ texts.get(list().definition.title) }}</h2>
        <ng-content />
        @if (isDrawer()) {
          <button matIconButton type="button" [attr.aria-label]="texts.get('LCOD_LBL_CLOSE')" (click)="closed.emit()">
            <mat-icon svgIcon="close" />
          </button>
        }
      </header>
    }
    <ng-content select="[side]" />
    <ul [style.--row.px]="rowHeight()">
      @for (part of before(); track part.place) {
        <li class="rest" aria-hidden="true" [style.height.px]="part.height">{{ part.names }}</li>
      }
      @for (entry of sight.drawn(); track entry.id) {
        <li>
          <button
            type="button"
            [class.passive]="entry.isPassive"
            [class.beside]="list().definition.action"
            [attr.aria-current]="entry === list().chosen()"
            [attr.aria-disabled]="list().definition.isLocked?.() || null"
            (click)="choose(entry)"
          >
            {{ nameOf(entry) }}
          </button>
          @if (list().definition.action; as action) {
            @let name = texts.get(action.label);
            <button
              matIconButton
              type="button"
              class="action"
              [class.on]="action.isOn?.(entry)"
              [zepName]="name"
              [zepNameOf]="entry.name"
              (click)="run(action, entry)"
            >
              <mat-icon [svgIcon]="action.icon" />
            </button>
          }
        </li>
      }
      @for (part of behind(); track part.place) {
        <li class="rest" aria-hidden="true" [style.height.px]="part.height">{{ part.names }}</li>
      }
    </ul>
  `,
  styles: `
    @use "theme/widths";

    :host {
      display: flex;
      flex-direction: column;
      background: var(--mat-sys-surface);
    }

    header {
      display: flex;
      align-items: center;
      gap: 8px;
      box-sizing: border-box;
      height: 52px;
      padding: 0 16px;
    }

    h2 {
      flex: 1;
      margin: 0;
      font: var(--mat-sys-title-large);
    }

    ul {
      flex: 1;
      min-height: 0;
      margin: 0;
      padding: 0;
      overflow: auto;
      // What is drawn takes the place of mere text, which the browser would follow.
      overflow-anchor: none;
      list-style: none;
    }

    // Without a title the first entry is level with the tools beside it.
    ul:first-child {
      padding-top: 8px;
    }

    li {
      position: relative;
    }

    .rest {
      // Far from what is in sight, the letters needn't be laid out.
      content-visibility: auto;
      padding: 0 16px;
      overflow: hidden;
      line-height: var(--row);
      text-overflow: ellipsis;
      white-space: pre;
    }

    // Beside the name, which it doesn't belong to.
    .action {
      position: absolute;
      inset: 0 8px 0 auto;
      margin: auto;
      color: var(--mat-sys-on-surface-variant);

      &.on {
        color: var(--mat-sys-primary);
      }
    }

    li > :first-child {
      box-sizing: border-box;
      width: 100%;
      height: var(--row);
      padding: 0 16px;
      overflow: hidden;
      border: 0;
      background: none;
      color: inherit;
      font: inherit;
      text-align: start;
      text-overflow: ellipsis;
      white-space: nowrap;
      cursor: pointer;

      &:hover {
        background: var(--mat-sys-surface-container);
      }

      // The symbol has room at its end.
      &.beside {
        padding-right: 48px;
      }

      &.passive {
        color: var(--mat-sys-on-surface-variant);
      }

      &:focus-visible {
        outline-offset: -2px;
      }

      &[aria-current="true"] {
        background: var(--mat-sys-primary-container);
        box-shadow: inset 2px 0 var(--mat-sys-primary);
        font-weight: 600;
      }
    }

    @include widths.phone {
      header {
        height: 64px;
        padding-right: 8px;
        border-bottom: 1px solid var(--mat-sys-outline-variant);
      }

      ul {
        font: var(--mat-sys-body-large);
      }
    }
  `,
})
export class ZepSideListComponent {
  readonly list = input.required<SideList>();
  /** It covers the page until something is chosen. */
  readonly isDrawer = input(false);
  readonly chosen = output<SideEntry>();
  readonly closed = output();

  protected readonly texts = inject(Texts);
  readonly #host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #hasFinger = fingerLayout();
  /**
   * Pixels of one line, by which everything here is measured. The template passes it to the styles
   * as `--row`, so that buttons and text lines are really as high as the sums assume; if they
   * differed, the list would shift while it scrolls.
   */
  protected readonly rowHeight = computed(() => (this.#hasFinger() ? 48 : 36));
  /**
   * Entries that aren't there yet count as none, so that the sums below need no case of their own
   * for them.
   */
  readonly #entries = computed(() => this.list().entries() ?? []);
  /**
   * The `ul` is looked up by a function because the template isn't rendered yet when this field is
   * set.
   */
  protected readonly sight = new LinesInSight(() => this.#host.querySelector("ul")!, this.rowHeight, this.#entries);
  protected readonly before = computed(() => this.#rest(0, this.sight.first()));
  /**
   * Starts right after the last drawn line and goes to the end: with 40 as the first and 30 drawn,
   * at entry 70.
   */
  protected readonly behind = computed(() => this.#rest(this.sight.first() + this.sight.drawn().length));

  constructor() {
    // Taken here because `inject` works only during construction, while the inner
    // `afterNextRender` is called later and needs an injector given to it.
    const injector = inject(Injector);
    // Phones make the list anew each time, and it opens at what is chosen.
    afterNextRender(() => {
      // Asked only after the render, since in the constructor the input would still have its
      // default, false.
      if (!this.isDrawer()) return;
      // Found by identity, just as the template marks the current entry, so a copy with the same
      // id wouldn't match. With nothing chosen the index is -1.
      this.sight.show(this.#entries().indexOf(this.list().chosen()!));
      const focus = () =>
        (this.#host.querySelector<HTMLElement>("[aria-current=true]") ?? this.#host.querySelector("button"))?.focus();
      // The chosen entry may have been mere text until now. Its button exists only once the lines
      // at the new scroll position are rendered, so the focus waits for one more render. Without a
      // chosen entry, the first button in the list's element gets it.
      afterNextRender(focus, { injector });
    });
  }

  protected nameOf({ name }: SideEntry): string {
    // A name of nothing but blanks becomes a dash, in the buttons and in the text blocks alike, so
    // that there is still something to see and to press.
    return name.trim() || "-";
  }

  protected choose(entry: SideEntry): void {
    // Goes out before `closed`, so that the parent knows the choice by the time it takes the list
    // away.
    this.chosen.emit(entry);
    this.closed.emit();
  }

  protected run(action: SideAction, entry: SideEntry): void {
    action.run(entry);
    // An action closes the list too but chooses nothing: `chosen` isn't sent, and the current
    // entry stays as it was.
    this.closed.emit();
  }

  /** In parts that stay the same while the list scrolls, but for the nearest: their letters are laid out once. */
  #rest(from: number, to = this.#entries().length) {
    const parts = [];
    // Cuts at multiples of `PART`, wherever `from` lies. From 270 to 450 the parts are 270 to 300,
    // 300 to 400 and 400 to 450, with the places 2, 3 and 4. If scrolling moves `from` to 280,
    // only the part at place 2 changes; the others keep their key and their text, so their
    // elements stay untouched. When nothing is left on this side, there are no parts.
    for (let start = from, end; start < to; start = end) {
      const place = Math.floor(start / PART);
      end = Math.min(to, (place + 1) * PART);
      const entries = this.#entries().slice(start, end);
      const names = entries.map((entry) => this.nameOf(entry)).join("\n");
      // The height is reckoned from the number of names, so a part keeps its room even where the
      // browser skips its letters: 30 names at 36 pixels make 1080.
      parts.push({ place, height: entries.length * this.rowHeight(), names });
    }
    return parts;
  }
}
