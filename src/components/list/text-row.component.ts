import { Component, input } from "@angular/core";

/** A record as phones list it, where its first column doesn't name it: its name, lines about it and what is put inside. */
@Component({
  selector: "zep-text-row",
  template: `
    <div class="name">{{ name().trim() || "-" }}</div>
    @for (line of lines(); track $index) {
      <div>{{ line }}</div>
    }
    <ng-content />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      padding: 4px 0;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-body-small);
    }

    /* Tables keep their texts in one line. */
    div {
      overflow-wrap: anywhere;
      white-space: normal;
    }

    .name {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
      color: var(--mat-sys-on-surface);
      font: 500 16px/24px var(--mat-sys-body-large-font);
    }
  `,
})
export class TextRowComponent {
  readonly name = input.required<string>();
  readonly lines = input<readonly string[]>([]);
}
