/*
 * Lays out a chart's title, an optional subtitle and remark, and whatever content the parent
 * projects, in one row that becomes a grid in narrow containers when there is a remark. The
 * subtitle passes through a computed value that blanks it when it merely repeats the title; an
 * empty subtitle or remark gets no element at all.
 */
import { Component, computed, inject, input } from "@angular/core";

import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { Texts } from "~/providers/texts/texts";

/** What a chart shows, what follows from that, and the buttons that are put inside. */
@Component({
  selector: "zep-chart-head",
  imports: [CutTextDirective],
  template: `
    <h3 zepCutText>{{ title() }}</h3>
    @if (second(); as subtitle) {
      <span zepCutText>{{ subtitle }}</span>
    }
    @if (remark()) {
      <small>{{ remark() }}</small>
    }
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex: none;
      align-items: center;
      min-height: 36px;
    }

    // The last symbol ends where the drawing does.
    :host(:has(button)) {
      margin-right: -8px;
    }

    h3 {
      min-width: 0;
      margin: 0;
      font: var(--mat-sys-title-large);

      // Where there is next to no room, the page lets it run past the pointer.
      &:hover {
        animation: run 8s linear infinite;
      }
    }

    @keyframes run {
      to {
        text-indent: var(--zep-title-run, 0);
      }
    }

    span,
    small {
      margin-left: 12px;
      font: var(--mat-sys-body-small);
      color: var(--mat-sys-on-surface-variant);
    }

    // It gives way to the title.
    span {
      flex-shrink: 9999;
      min-width: 0;
    }

    small {
      flex: none;
    }

    :is(h3, span, small):not(:has(+ :is(span, small))) {
      margin-right: auto;
    }

    @container (width < 600px) {
      :host(:has(small)) {
        display: grid;
        grid-template-columns: minmax(0, 1fr);
        grid-auto-flow: column;
      }

      small {
        grid-area: 2 / 1;
        margin: 0;
      }
    }
  `,
})
export class ChartHeadComponent {
  readonly title = input("");
  readonly subtitle = input<string>();
  readonly remark = input<string>();

  readonly #texts = inject(Texts);
  /** What differs in capitals alone says nothing more. */
  protected readonly second = computed(() => {
    // Lower case depends on the language: in Turkish "I" becomes a dotless "ı". The language must
    // be a valid tag, or toLocaleLowerCase throws a RangeError. A missing subtitle stays undefined
    // here.
    const [title, subtitle] = [this.title(), this.subtitle()].map((text) =>
      text?.toLocaleLowerCase(this.#texts.currentLanguage),
    );
    // "Fuel Level" above "Fuel level" gives "", which the template's condition treats like no
    // subtitle. Otherwise the subtitle is returned as it was given, not in lower case.
    return title === subtitle ? "" : this.subtitle();
  });
}
