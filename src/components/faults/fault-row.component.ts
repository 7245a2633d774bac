/*
 * Lays out one fault as a stack of short lines with a link to its history at the side. Name, codes
 * and date are computed from the row, so they follow when the component is given another one. The
 * link appears only where zepIsAuthorized grants the ability to view the fault list; that check
 * comes from BaseComponent. Missing product data and an Oc of -1 show as a dash.
 */
import { Component, computed, inject, input } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { RouterLink } from "@angular/router";

import { BaseComponent } from "~/components/base.component";
import { deviceTime } from "~/models/device-time";
import type { FaultList } from "~/models/system/records";
import { Dates } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";
import { faultCodes } from "./fault-codes";

/** A fault as phones list it. */
@Component({
  selector: "zep-fault-row",
  imports: [MatIcon, MatIconButton, RouterLink],
  template: `
    <div class="name">{{ name() }}</div>
    @if (codes(); as codes) {
      <div>{{ codes }}</div>
    }
    <div>{{ texts.get("LCOD_LBL_PRODUCT_NAME") }}: {{ row().Product?.Name || "-" }}</div>
    <div>{{ texts.get("LCOD_LBL_SERIAL_NO") }}: {{ row().Product?.SerialNo || "-" }}</div>
    <div>{{ texts.get("LCOD_LBL_OC") }}: {{ row().Oc === -1 ? "-" : row().Oc }}</div>
    <div>{{ texts.get("LCOD_LBL_ALARM_DATE") }}: {{ date() }}</div>
    @if (zepIsAuthorized(abilities.faultListView)) {
      <a
        matIconButton
        [routerLink]="['/faults/history', row().Id]"
        [attr.aria-label]="texts.get('LCOD_LBL_FAULT_HISTORY')"
      >
        <mat-icon svgIcon="play_circle" />
      </a>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto;
      color: var(--mat-sys-on-surface-variant);
      font: var(--mat-sys-body-small);
    }

    div {
      grid-column: 1;
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    .name {
      display: -webkit-box;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
      color: var(--mat-sys-on-surface);
      font: 500 16px/24px var(--mat-sys-body-large-font);
      white-space: normal;
    }

    a {
      grid-row: 1 / span 6;
      grid-column: 2;
      align-self: center;
    }
  `,
})
export class FaultRowComponent extends BaseComponent {
  readonly row = input.required<FaultList>();
  protected readonly texts = inject(Texts);
  readonly #dates = inject(Dates);

  /**
   * FaultDefinition may be missing, and the name may come back empty; a dash stands in for both.
   */
  protected readonly name = computed(() => this.texts.name(this.row().FaultDefinition?.FaultTranslation) || "-");
  /**
   * Spn 100, Fmi 4 and SourceCanId 17 give three captions with their values, joined by dots; a
   * null value leaves just its caption instead of the word null. Without codes the result is an
   * empty string, which is falsy, so the template leaves the line out.
   */
  protected readonly codes = computed(() =>
    faultCodes(this.row())
      .map(({ caption, value }) => `${this.texts.get(caption)} ${value ?? ""}`)
      .join(" · "),
  );
  protected readonly date = computed(() => this.#dates.text(deviceTime(this.row().DeviceDateTime), "longDate"));
}
