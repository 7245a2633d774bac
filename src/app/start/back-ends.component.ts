/*
 * Shows a plain list of the configured back ends with a mark for each that replies, below the
 * company's logo. Two resources load independently, so the list still comes when the brand can't
 * be had, and the logo is then left out. Each address is probed on its own, and a failed probe
 * becomes an answer of "silent" instead of an error.
 */
import { Component, inject, resource } from "@angular/core";
import { MatIcon } from "@angular/material/icon";

import { environment } from "~/environments/environment";
import { CompanyAssets } from "~/models/company-assets";
import { Configure } from "~/models/configure";
import { HttpError } from "~/models/http-error";
import { type CompanyBrandInfo } from "~/models/system/records";
import { Api } from "~/providers/rest/api";
import { SystemService } from "~/providers/rest/system.service";
import { Texts } from "~/providers/texts";

/** Tells which of the back ends answer. */
@Component({
  selector: "zep-back-ends",
  imports: [MatIcon],
  template: `
    @if (brand.hasValue()) {
      <h1>
        <img
          [src]="images + brand.value().AssetPath + '/logos/' + brand.value().ThemeData.LoginScreenLogoPath"
          [alt]="brand.value().ThemeData.WebTitle"
        />
      </h1>
    }
    <h2>{{ texts.own("backEnds") }}</h2>
    <ul>
      @for (backEnd of backEnds.value(); track backEnd.url) {
        <li>
          <mat-icon [svgIcon]="backEnd.answers ? 'check_circle' : 'error'" [class.silent]="!backEnd.answers" />
          <span>{{ backEnd.url }}</span>
          <span>{{ texts.own(backEnd.answers ? "answers" : "silent") }}</span>
        </li>
      }
    </ul>
  `,
  styles: `
    :host {
      display: block;
      max-width: 480px;
      margin: 0 auto;
      padding: 64px 16px;
    }

    h1 {
      font: var(--mat-sys-headline-small);
    }

    h2 {
      font: var(--mat-sys-title-small);
    }

    ul {
      margin: 0;
      padding: 0;
      list-style: none;
    }

    li {
      display: grid;
      grid-template-columns: 24px 1fr auto;
      align-items: center;
      gap: 12px;
      min-height: 40px;
      border-bottom: 1px solid var(--mat-sys-outline-variant);
    }

    mat-icon {
      color: var(--zep-on);
    }

    mat-icon.silent {
      color: var(--mat-sys-error);
    }
  `,
})
export class BackEndsComponent {
  protected readonly texts = inject(Texts);
  readonly #api = inject(Api);
  readonly #system = inject(SystemService);

  protected readonly images = CompanyAssets.imagePaths;

  protected readonly brand = resource({
    loader: async () => {
      // Without a company id in the environment the key is 0, which gives
      // `Companies/GetBaseUrls(key=0)`.
      const endpoint = `Companies/GetBaseUrls(key=${environment.companyId ?? 0})`;
      return (await this.#system.get<CompanyBrandInfo>(endpoint)).body!;
    },
  });

  protected readonly backEnds = resource({
    defaultValue: [],
    loader: () => {
      const urls = [Configure.SystemUrl, Configure.HistoryUrl, Configure.EventUrl, Configure.AuthUrl];
      // The probes run side by side and keep the order of `urls`. The rows appear together once
      // the slowest has settled. No probe rejects, so one silent back end can't empty the list.
      return Promise.all(urls.map(async (url) => ({ url, answers: await this.#answers(url) })));
    },
  });

  /** Any reply will do, also one that asks for a sign-in. */
  #answers(url: string): Promise<boolean> {
    // A 401 or a 500 counts as an answer, since a server sent it. Status 0 and errors of another
    // kind count as silence.
    return this.#api.get(`${url}/api/`, { timeout: 5000 }).then(
      () => true,
      (error: unknown) => error instanceof HttpError && error.status !== 0,
    );
  }
}
