import { NgComponentOutlet } from "@angular/common";
import { Component, inject, resource } from "@angular/core";
import { ActivatedRoute } from "@angular/router";

import { shows } from "./shows";

/** Shows the widget that the address names, in all the room that a page has. */
@Component({
  selector: "stage-page",
  imports: [NgComponentOutlet],
  template: `
    @if (show.hasValue()) {
      <ng-container [ngComponentOutlet]="show.value()" />
    }
  `,
  styles: `
    :host {
      display: block;
      position: relative;
      height: 100%;
    }
  `,
})
export class StagePage {
  readonly #name = inject(ActivatedRoute).snapshot.queryParamMap.get("of") ?? "";
  protected readonly show = resource({ loader: () => shows[this.#name]() });
}
