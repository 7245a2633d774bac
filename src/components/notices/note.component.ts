import { Component, input } from "@angular/core";
import { MatIcon } from "@angular/material/icon";

/** A short remark on what stands above it, with a symbol. It warns, unless whoever puts it there gives it another colour. */
@Component({
  selector: "zep-note",
  imports: [MatIcon],
  template: `<mat-icon [svgIcon]="icon()" /><span><ng-content /></span>`,
  styles: `
    :host {
      display: flex;
      gap: 6px;
      margin-top: 4px;
      color: var(--zep-lost);
      font: var(--mat-sys-body-small);
    }

    mat-icon {
      flex: none;
      width: 16px;
      height: 16px;
    }
  `,
})
export class NoteComponent {
  readonly icon = input.required<string>();
}
