import { Component, inject, input } from "@angular/core";

import { MapViewComponent } from "./map-view.component";

/** A line over the map, at the lower edge of what is free of it. */
@Component({
  selector: "zep-map-note",
  template: `<ng-content />`,
  host: {
    "[style.--left.px]": "view.padding()[3]",
    "[style.--right.px]": "view.padding()[1]",
    "[style.--bottom.px]": "view.padding()[2] + place() * 40",
  },
  styles: `
    :host {
      position: absolute;
      bottom: calc(28px + var(--bottom));
      left: calc(50% + (var(--left) - var(--right)) / 2);
      box-sizing: border-box;
      width: max-content;
      max-width: calc(100% - 32px - var(--left) - var(--right));
      padding: 6px 12px;
      border: 1px solid #cdd4d9;
      border-radius: 4px;
      background: var(--mat-sys-surface);
      transform: translateX(-50%);
      pointer-events: none;
    }
  `,
})
export class MapNoteComponent {
  /** How many other notes stand below it. */
  readonly place = input(0);
  protected readonly view = inject(MapViewComponent);
}
