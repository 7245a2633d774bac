/*
 * Shows a unit's name, picture, type, address and phone number. Everything follows from the unit
 * that is handed in: two computed values pick its type and put its address together, and the
 * template reads them beside the unit's own fields. When the unit changes, they are worked out
 * anew.
 */
import { Component, computed, inject, input } from "@angular/core";
import { MatIcon } from "@angular/material/icon";

import type { Unit } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";
import type { MapHost } from "./map-host";
import { MapWindowHeadComponent } from "./map-window-head.component";

/** What stands in the window over a unit of the company on the map: what it is, where it is, and how to call it. */
@Component({
  selector: "app-zep-unit-map-popup",
  imports: [MapWindowHeadComponent, MatIcon],
  template: `
    @if (unit(); as unit) {
      <zep-map-window-head [name]="unit.ShortName" [picture]="type()?.Icon?.ImagePath" />
      <dl>
        <dt><mat-icon svgIcon="domain" />{{ texts.get("LCOD_LBL_UNIT_TYPE") }}:</dt>
        <dd>{{ texts.name(type()?.UnitTypeTranslation) }}</dd>
        <dt><mat-icon svgIcon="location_on" />{{ texts.get("LCOD_LBL_ADDRESS") }}:</dt>
        <dd>{{ address() }}</dd>
        <dt><mat-icon svgIcon="call" />{{ texts.get("LCOD_LBL_PHONE") }}:</dt>
        <dd>
          <a [href]="'tel:' + (unit.Phone ?? '')">{{ unit.Phone || "-" }}</a>
        </dd>
      </dl>
    }
  `,
  styles: `
    @use "theme/widths";

    :host {
      display: block;
      width: 240px;
    }

    dl {
      display: grid;
      grid-template-columns: auto 1fr;
      gap: 8px;
      margin: 12px 0 0;
    }

    dt {
      display: flex;
      gap: 8px;
    }

    dd {
      margin: 0;
      font-weight: 500;
      overflow-wrap: anywhere;
    }

    mat-icon {
      width: 16px;
      height: 1lh;
      color: var(--mat-sys-on-surface-variant);
    }

    @include widths.phone {
      :host {
        width: min(280px, 100vw - 74px);
        font: var(--mat-sys-body-small);
      }
    }
  `,
})
export class ZepUnitMapPopupComponent {
  readonly mapPage = input<MapHost>();
  readonly unitId = input<number>();
  /**
   * Undefined until the map hands a unit in; the template draws nothing before that.
   */
  readonly unit = input<Unit>();

  protected readonly texts = inject(Texts);
  /**
   * The first linked type decides picture and type name, even if there are more. Without links, or
   * with an empty list, this is undefined.
   */
  protected readonly type = computed(() => this.unit()?.UnitToUnitType?.[0]?.UnitType);
  protected readonly address = computed(() => {
    const { Address, City } = this.unit() ?? {};
    // Missing names go before the lookup, which is why `name!` holds. LCOD_ANKARA and Türkiye
    // become "Ankara/Türkiye"; a city without a country leaves no slash.
    const place = [City?.Name, City?.Country?.Name].filter(Boolean).map((name) => this.texts.get(name!));
    // Drops an empty part so that no stray space remains: "4. Cadde" without a city stays "4.
    // Cadde".
    return [Address, place.join("/")].filter(Boolean).join(" ");
  });
}
