import { Component, computed, inject, input } from "@angular/core";

import { DrawerComponent } from "~/app/layout/components/drawer/drawer.component";
import { PhoneBarComponent } from "~/app/layout/components/phone-bar/phone-bar.component";
import type { LayoutSettings } from "~/app/layout/layout-config";
import { LayoutSettingsService } from "~/app/layout/layout-settings.service";
import { Texts } from "~/providers/texts/texts";

/** What every layout has around its toolbar, menu and page: the panels at the sides and the bar for phones. */
@Component({
  selector: "layout-frame",
  imports: [DrawerComponent, PhoneBarComponent],
  template: `
    @if (sidepanel() === "left") {
      <aside></aside>
    }
    <div class="column">
      <div class="above-phone-bar">
        <ng-content />
        <layout-drawer name="quickPanel" position="right" [label]="texts.own('quickPanel')" />
      </div>
      @if (hasPhoneBar()) {
        <phone-bar />
      }
    </div>
    @if (sidepanel() === "right") {
      <aside></aside>
    }
  `,
  styles: `
    @use "theme/widths";

    :host {
      display: flex;
      height: 100%;
    }

    .column {
      flex: 1;
      display: flex;
      flex-direction: column;
      min-width: 0;
    }

    /* Drawers that lie over the page end where the bar begins, so that it stays in reach. */
    .above-phone-bar {
      flex: 1;
      position: relative;
      display: flex;
      flex-direction: column;
      min-height: 0;
      overflow: clip;
    }

    /* What stays while the page scrolls goes by what is in sight. */
    @include widths.low {
      .above-phone-bar {
        container-type: size;
        contain: layout;
      }
    }
  `,
})
export class LayoutFrameComponent {
  /** The places for the phone bar that the layout knows. They look the same, as drawers lie above the bar. */
  readonly phoneBarAt = input.required<readonly LayoutSettings["layout"]["footer"]["position"][]>();

  protected readonly texts = inject(Texts);
  readonly #settings = inject(LayoutSettingsService).settings;

  protected readonly sidepanel = computed(() => {
    const { hidden, position } = this.#settings().layout.sidepanel;
    return hidden ? undefined : position;
  });

  /** It comes and goes with the toolbar. */
  protected readonly hasPhoneBar = computed(() => {
    const { toolbar, footer } = this.#settings().layout;
    return !toolbar.hidden && this.phoneBarAt().includes(footer.position);
  });
}
