import { Component, input } from "@angular/core";

import { TextRowComponent } from "~/components/list/text-row.component";
import { TypePictureComponent } from "./type-picture.component";

/**
 * A product as phones list it: its picture and name, some lines about it and, below them, what is put inside. What is
 * marked with `end` stands at the right.
 */
@Component({
  selector: "zep-machine-row",
  imports: [TextRowComponent, TypePictureComponent],
  template: `
    <zep-type-picture [name]="picture()" />
    <zep-text-row [name]="name() ?? ''" [lines]="lines()"><ng-content /></zep-text-row>
    <ng-content select="[end]" />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 40px minmax(0, 1fr) auto;
      gap: 12px;
    }
  `,
})
export class MachineRowComponent {
  readonly picture = input<string | null>();
  readonly name = input<string | null>();
  readonly lines = input<readonly string[]>([]);
}
