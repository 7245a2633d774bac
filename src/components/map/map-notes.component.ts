/*
 * Shows texts as a centred column near the map's lower edge, through which presses reach the map.
 * The view's padding becomes CSS variables that shift and narrow it: with 300 pixels covered at
 * the left and none at the right, its middle moves 150 pixels to the right.
 */
import { Component, inject, input } from "@angular/core";

import { MapViewComponent } from "./map-view.component";

/** Lines over the map, at the lower edge of what is free of it. */
@Component({
  selector: "zep-map-notes",
  template: `
    @for (note of notes(); track note) {
      <p>{{ note }}</p>
    }
  `,
  host: {
    role: "status",
    "[style.--left.px]": "view.padding()[3]",
    "[style.--right.px]": "view.padding()[1]",
    "[style.--bottom.px]": "view.padding()[2]",
  },
  styles: `
    :host {
      position: absolute;
      bottom: calc(28px + var(--bottom));
      left: calc(50% + (var(--left) - var(--right)) / 2);
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 8px;
      width: max-content;
      max-width: calc(100% - 32px - var(--left) - var(--right));
      transform: translateX(-50%);
      pointer-events: none;
    }

    p {
      margin: 0;
      padding: 6px 12px;
      border: 1px solid #cdd4d9;
      border-radius: 4px;
      background: var(--mat-sys-surface);
    }
  `,
})
export class MapNotesComponent {
  /**
   * The text itself is the key, so one that stays in a new list keeps its paragraph.
   */
  readonly notes = input.required<readonly string[]>();
  protected readonly view = inject(MapViewComponent);
}
