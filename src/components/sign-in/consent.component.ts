import { Component, computed, input, ViewEncapsulation } from "@angular/core";

import { MarkupDirective } from "~/components/notices/markup.directive";

/** A company's text about personal data, as those see it who are asked for their consent. */
@Component({
  selector: "zep-consent",
  imports: [MarkupDirective],
  host: { "(click)": "openBeside($event)" },
  template: `
    @if (hasMarkup()) {
      <div [zepMarkup]="text()"></div>
    } @else {
      <p class="typed">{{ text() }}</p>
    }
  `,
  encapsulation: ViewEncapsulation.None,
  styles: `
    zep-consent {
      display: block;
      overflow-wrap: break-word;

      :is(h1, h2, h3, h4, h5, h6) {
        margin: 20px 0 8px;
      }

      :is(p, ul, ol) {
        margin: 0 0 8px;
      }

      :is(ul, ol) {
        padding-left: 20px;
      }

      > div > :first-child {
        margin-top: 0;
      }

      .typed {
        white-space: pre-wrap;
      }
    }
  `,
})
export class ConsentComponent {
  readonly text = input.required<string>();
  /** Without an element that browsers know, signs such as "<phone>" are the author's own, and so are his lines. */
  protected readonly hasMarkup = computed(() =>
    [...this.text().matchAll(/<([a-z][a-z\d]*)(\s[^>]*)?\/?>/gi)].some(
      ([, name]) => !(document.createElement(name) instanceof HTMLUnknownElement),
    ),
  );

  /** Nobody leaves the client, or what he is asked there, by a link. Those to mail and phone programs lead nowhere else. */
  protected openBeside({ target }: Event): void {
    const link = (target as Element).closest("a");
    if (link?.protocol.startsWith("http")) Object.assign(link, { target: "_blank", rel: "noopener noreferrer" });
  }
}
