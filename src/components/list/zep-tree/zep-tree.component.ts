import { NgTemplateOutlet } from "@angular/common";
import { Component, computed, contentChild, ElementRef, inject, input, output, TemplateRef } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";

import { BusyBarComponent } from "~/components/notices/busy-bar.component";
import { LinesInSight } from "~/providers/platform/lines-in-sight";
import { fingerLayout } from "~/providers/platform/phone-layout";
import { Texts } from "~/providers/texts/texts";

/** One row of a tree. Those below an open one follow it. */
export interface TreeRow {
  id: number;
  name: string;
  /** Stands muted behind the name. */
  note?: string;
  /** How far down it stands, from 0. */
  level: number;
  /** Without it the row has nothing below it. */
  isOpen?: boolean;
  /** What stands below it is being read, or could not be. */
  isReading?: boolean;
  hasFailed?: boolean;
}

/**
 * Records below each other, of which only those in sight are drawn: a branch may have thousands. `<ng-template let-row>`
 * inside is what stands at the end of each row.
 */
@Component({
  selector: "zep-tree",
  imports: [BusyBarComponent, MatButton, MatIcon, NgTemplateOutlet],
  host: { "[style.--row.px]": "rowHeight()" },
  template: `
    <ul
      [style.padding-top.px]="sight.first() * rowHeight()"
      [style.height.px]="(lines().length - sight.first()) * rowHeight()"
    >
      @for (line of sight.drawn(); track line.key) {
        @let row = line.row;
        @if (line.isFailure) {
          <li class="failure" role="alert" [attr.aria-level]="row.level + 2" [style.--level]="row.level + 1">
            <mat-icon svgIcon="cloud_off" />
            {{ texts.own("listFailed") }}
            <button matButton type="button" (click)="retry.emit(row.id)">{{ texts.own("tryAgain") }}</button>
          </li>
        } @else {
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
            <span class="text">
              <span class="name">{{ row.name }}</span>
              @if (row.note !== undefined) {
                <span class="note">{{ row.note }}</span>
              }
            </span>
            <ng-container [ngTemplateOutlet]="end()" [ngTemplateOutletContext]="{ $implicit: row }" />
            @if (row.isReading) {
              <zep-busy-bar />
            }
          </li>
        }
      }
    </ul>
  `,
  styleUrl: "./zep-tree.component.scss",
})
export class ZepTreeComponent {
  readonly rows = input.required<readonly TreeRow[]>();
  /** The id of the row that is to open or close. */
  readonly toggled = output<number>();
  /** The id of the row whose branch is to be read once more. */
  readonly retry = output<number>();

  protected readonly texts = inject(Texts);
  protected readonly end = contentChild.required(TemplateRef);
  readonly #host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #hasFinger = fingerLayout();
  protected readonly rowHeight = computed(() => (this.#hasFinger() ? 48 : 28));

  protected readonly lines = computed(() =>
    this.rows().flatMap((row) => {
      const line = { key: String(row.id), row, isFailure: false };
      return row.hasFailed ? [line, { key: `${row.id} failed`, row, isFailure: true }] : [line];
    }),
  );
  protected readonly sight = new LinesInSight(() => this.#host, this.rowHeight, this.lines);
}
