import {
  afterNextRender,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  untracked,
} from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import type { SideAction, SideEntry, SideList } from "~/components/frames/side-list";
import { explainCut } from "~/components/notices/explain-cut";
import { NameDirective } from "~/components/notices/name.directive";
import { Texts } from "~/providers/texts/texts";

/** So many entries take no longer than a blink. */
const STEP = 50;

/** The entries of a second list, below their title and the button that is put inside. */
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
    <ul (pointerover)="explainCut($event, 'li > :first-child')">
      @for (entry of shown(); track entry.id) {
        <li>
          <button
            type="button"
            [class.passive]="entry.isPassive"
            [class.beside]="list().definition.action"
            [attr.aria-current]="entry === list().chosen()"
            [attr.aria-disabled]="list().definition.isLocked?.() || null"
            (click)="choose(entry)"
          >
            {{ entry.name.trim() || "-" }}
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
      list-style: none;
    }

    // Without a title the first entry is level with the tools beside it.
    ul:first-child {
      padding-top: 8px;
    }

    li {
      position: relative;
      // What is out of sight costs nothing.
      contain-intrinsic-height: 36px;
      content-visibility: auto;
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
      height: 36px;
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
      li {
        contain-intrinsic-height: 48px;
      }

      header {
        height: 64px;
        padding-right: 8px;
        border-bottom: 1px solid var(--mat-sys-outline-variant);
      }

      li > :first-child {
        height: 48px;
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
  protected readonly explainCut = explainCut;
  /** Thousands come bit by bit, so that the page can be used meanwhile. The browser finds every name in the end. */
  readonly #count = linkedSignal({
    source: this.list,
    // Phones make the list anew each time, and it opens at what is chosen.
    computation: (list) => STEP + untracked(() => (list.entries() ?? []).indexOf(list.chosen()!)),
  });
  protected readonly shown = computed(() => this.list().entries()?.slice(0, this.#count()));

  constructor() {
    effect((onEnd) => {
      const total = this.list().entries()?.length ?? 0;
      if (this.#count() >= total) return;
      const timer = setTimeout(() => this.#count.update((count) => count + STEP));
      onEnd(() => clearTimeout(timer));
    });
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => {
      if (this.isDrawer())
        (host.querySelector<HTMLElement>("[aria-current=true]") ?? host.querySelector("button"))?.focus();
    });
  }

  protected choose(entry: SideEntry): void {
    this.chosen.emit(entry);
    this.closed.emit();
  }

  protected run(action: SideAction, entry: SideEntry): void {
    action.run(entry);
    this.closed.emit();
  }
}
