import { Component } from "@angular/core";
import { MatIcon } from "@angular/material/icon";
import { RouterLink } from "@angular/router";

/** In the words of the workshops, whatever language the user has. */
const functions: readonly { name: string; link?: string }[] = [
  { name: "Enjektör Testi", link: "/diagnostic/enjektor" },
  { name: "Motor Arızaları Silme " },
  { name: "Enjektör Değiştirme" },
  { name: "Enjektör Kodu Okuma" },
  { name: "Motor Bilgileri Okuma" },
  { name: "EGR Testi" },
];

/** What can be tested and read on a machine from afar. Only the injector test has a page. */
@Component({
  selector: "diagnostic-list",
  imports: [MatIcon, RouterLink],
  template: `
    <ul lang="tr">
      @for (one of functions; track one.name) {
        <li>
          @if (one.link) {
            <a [routerLink]="one.link">
              <mat-icon svgIcon="folder" />{{ one.name }}<mat-icon class="way" svgIcon="chevron_right" />
            </a>
          } @else {
            <span aria-disabled="true"><mat-icon svgIcon="folder" />{{ one.name }}</span>
          }
        </li>
      }
    </ul>
  `,
  styles: `
    @use "theme/widths";

    ul {
      margin: 0;
      padding: 0;
      background: var(--mat-sys-surface);
      list-style: none;
    }

    li {
      border-bottom: 1px solid var(--mat-sys-outline-variant);
    }

    a,
    span {
      display: flex;
      align-items: center;
      gap: 12px;
      height: 48px;
      padding: 0 24px;
      color: inherit;
      text-decoration: none;
    }

    a {
      font-weight: 500;

      &:hover {
        background: var(--mat-sys-surface-container);
      }

      &:focus-visible {
        outline-offset: -2px;
      }
    }

    span {
      color: var(--mat-sys-outline);
    }

    .way {
      margin-left: auto;
    }

    @include widths.phone {
      a,
      span {
        padding: 0 16px;
      }
    }
  `,
})
export class DiagnosticListPage {
  protected readonly functions = functions;
}
