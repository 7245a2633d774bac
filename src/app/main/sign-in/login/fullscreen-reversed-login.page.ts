/*
 * Puts the sign-in frame on the page and adds what belongs to this entrance alone: the way to
 * password recovery, links to the app and the guide where their addresses are set, and the
 * version. The account is a signal bound both ways, so the frame begins with it and writes the
 * user's entries back.
 */
import { Component, inject, signal } from "@angular/core";
import { MatIcon } from "@angular/material/icon";
import { RouterLink } from "@angular/router";

import { environment } from "~/environments/environment";
import { localKeys } from "~/models/storage-keys";
import { CompanyService } from "~/providers/entities/company.service";
import { Texts } from "~/providers/texts/texts";
import { firstAccount } from "./first-account";
import { SignInFrameComponent } from "./sign-in-frame.component";

/** The page that everybody meets who isn't signed in. */
@Component({
  selector: "fullscreen-reversed-login",
  imports: [MatIcon, RouterLink, SignInFrameComponent],
  template: `
    <sign-in-frame eager [(account)]="account">
      <a routerLink="/forgot-password">{{ texts.get("LCOD_LBL_FORGOT_PASSWORD") }}</a>
      <footer>
        <nav>
          @if (environment.installUrl; as address) {
            <a target="_blank" rel="noopener" [href]="address">
              <mat-icon svgIcon="mobile" />{{ texts.own("installOnPhone") }}
            </a>
          }
          @if (environment.guideUrl; as address) {
            <a target="_blank" rel="noopener" [href]="address">
              <mat-icon svgIcon="menu_book" />{{ texts.own("userGuide") }}
            </a>
          }
        </nav>
        {{ texts.get("LCOD_LBL_VERSION") }} {{ environment.version }}
      </footer>
    </sign-in-frame>
  `,
  styles: `
    footer {
      font-size: 12px;
      line-height: 16px;
      color: var(--mat-sys-on-surface-variant);
    }

    nav {
      display: grid;
      grid-auto-columns: 1fr;
      grid-auto-flow: column;
      margin-bottom: 16px;
      border-block: 1px solid var(--mat-sys-outline-variant);

      &:empty {
        display: none;
      }
    }

    nav a {
      display: flex;
      align-items: center;
      gap: 10px;
      height: 56px;
      font-size: 13px;
      color: inherit;
    }

    nav a + a {
      padding-left: 16px;
      border-left: 1px solid var(--mat-sys-outline-variant);
    }
  `,
})
export class FullscreenReversedLoginPage {
  protected readonly texts = inject(Texts);
  /**
   * A template sees the members of its class, not the module's imports, hence this field. With
   * neither link set the nav holds no elements, and its :empty rule hides the borders as well.
   */
  protected readonly environment = environment;
  /**
   * firstAccount calls inject, so it has to run while the component is built, as it does here. An
   * address like /login/filo can fill the fields; without a known name both begin empty.
   */
  protected readonly account = signal(firstAccount());

  /**
   * Passes on the stored company, which is null when none is kept, together with the full address.
   * Nothing waits for the result, so the form can be used at once.
   */
  constructor() {
    // A brand that is found later changes the window by itself.
    inject(CompanyService).setSelectedTemplate(localStorage.getItem(localKeys.company), window.location.href);
  }
}
