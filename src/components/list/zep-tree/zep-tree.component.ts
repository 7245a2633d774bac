import { NgTemplateOutlet } from "@angular/common";
import { Component, contentChild, input, output, TemplateRef } from "@angular/core";
import { MatIcon } from "@angular/material/icon";

import { explainCut } from "~/components/notices/explain-cut";

/** One row of a tree. Those below an open one follow it. */
export interface TreeRow {
  id: number;
  name: string;
  /** How far down it stands, from 0. */
  level: number;
  /** Without it the row has nothing below it. */
  isOpen?: boolean;
}

/** Records below each other. `<ng-template let-row>` inside is what stands at the end of each row. */
@Component({
  selector: "zep-tree",
  imports: [MatIcon, NgTemplateOutlet],
  template: `
    <ul (pointerover)="explainCut($event, '.name')">
      @for (row of rows(); track row.id) {
        <li [class.top]="!row.level" [attr.aria-level]="row.level + 1" [style.--level]="row.level">
          @if (row.isOpen === undefined) {
            <span class="toggle"></span>
          } @else {
            <button
              type="button"
              class="toggle"
              [attr.aria-label]="'Toggle ' + row.name"
              [attr.aria-expanded]="row.isOpen"
              (click)="toggled.emit(row.id)"
            >
              <mat-icon [svgIcon]="row.isOpen ? 'expand_more' : 'chevron_right'" />
            </button>
          }
          <span class="name">{{ row.name }}</span>
          <ng-container [ngTemplateOutlet]="end()" [ngTemplateOutletContext]="{ $implicit: row }" />
        </li>
      }
    </ul>
  `,
  styleUrl: "./zep-tree.component.scss",
})
export class ZepTreeComponent {
  readonly rows = input.required<readonly TreeRow[]>();
  /** The id of the row that is to open or close. */
  readonly toggled = output<number>();

  protected readonly end = contentChild.required(TemplateRef);
  protected readonly explainCut = explainCut;
}
