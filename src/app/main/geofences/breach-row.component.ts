import { Component, inject, input } from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { RouterLink } from "@angular/router";

import { TypePictureComponent } from "~/components/products/type-picture.component";
import { Texts } from "~/providers/texts/texts";
import { type Breach, BreachHost } from "./breach";
import {
  BreachBarComponent,
  BreachOperatorComponent,
  BreachProductComponent,
  BreachStatusComponent,
  BreachWorkingStateComponent,
} from "./breach-cells";

/** A breach as phones list it. */
@Component({
  selector: "breach-row",
  imports: [
    BreachBarComponent,
    BreachOperatorComponent,
    BreachProductComponent,
    BreachStatusComponent,
    BreachWorkingStateComponent,
    MatIcon,
    MatIconButton,
    RouterLink,
    TypePictureComponent,
  ],
  template: `
    <div class="product">
      <zep-type-picture [name]="row().Product?.ViewProductList?.ImagePath" />
      <breach-product [row]="row()" />
      <a
        matIconButton
        [routerLink]="['/geofence-breach/map', row().Id]"
        [attr.aria-label]="texts.get('LCOD_LBL_MOVEMENT_HISTORY')"
      >
        <mat-icon svgIcon="pin_drop" />
      </a>
      @let isBusy = host.loadingStates().has(row().Id);
      <button
        matIconButton
        type="button"
        [attr.aria-label]="texts.get('LCOD_LBL_ADDRESS')"
        [attr.aria-busy]="isBusy"
        (click)="host.openAddressDialog(row())"
      >
        @if (isBusy) {
          <i class="zep-dial"></i>
        } @else {
          <mat-icon svgIcon="my_location" />
        }
      </button>
    </div>
    <div><breach-status [row]="row()" />{{ row().BreachTime }}</div>
    <breach-bar [row]="row()" />
    <div class="muted"><breach-operator [row]="row()" /><breach-working-state [row]="row()" /></div>
  `,
  styles: `
    :host {
      display: grid;
      gap: 4px;
      padding-right: 8px;
    }

    div {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 12px;
    }

    .product {
      margin-right: -8px;
    }

    // Its numbers reach below the edge of the button.
    breach-product {
      flex: 1;
      margin-right: -8px;
    }

    [matIconButton] {
      flex: none;
      margin-left: -12px;
    }

    .muted {
      color: var(--mat-sys-on-surface-variant);
    }

    breach-working-state {
      flex: 1;
      justify-content: end;
    }
  `,
})
export class BreachRowComponent {
  readonly row = input.required<Breach>();
  protected readonly texts = inject(Texts);
  protected readonly host = inject(BreachHost);
}
