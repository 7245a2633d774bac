import { Component } from "@angular/core";
import { MapViewComponent } from "~/components/map-view/map-view.component";

@Component({
  selector: "track-show",
  imports: [MapViewComponent],
  template: `<zep-map-view />`,
  styles: `
    zep-map-view {
      display: block;
      height: 100%;
    }
  `,
})
export class TrackShow {}
