import { Component, input } from "@angular/core";

import { TypePictureComponent } from "./type-picture.component";

/**
 * A product as phones list it: its picture and name, some lines about it and, below them, what is put inside. What is
 * marked with `end` stands at the right.
 */
@Component({
  selector: "zep-machine-row",
  imports: [TypePictureComponent],
  template: `
    <zep-type-picture [name]="picture()" />
    <div class="texts">
      <div class="name">{{ name() || "-" }}</div>
      @for (line of lines(); track $index) {
        <div>{{ line }}</div>
      }
      <ng-content />
    </div>
    <ng-content select="[end]" />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 40px minmax(0, 1fr) auto;
      gap: 12px;
      padding: 4px 0;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-body-small);
    }

    .texts > div {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    .name {
      color: var(--mat-sys-on-surface);
      font: 500 16px/24px var(--mat-sys-body-large-font);
    }
  `,
})
export class MachineRowComponent {
  readonly picture = input<string | null>();
  readonly name = input<string | null>();
  readonly lines = input<readonly string[]>([]);
}
