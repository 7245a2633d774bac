import {
  afterNextRender,
  afterRenderEffect,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
} from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { MatTabLink, MatTabNav, type MatTabNavPanel } from "@angular/material/tabs";
import { RouterLink } from "@angular/router";

import { BaseComponent } from "~/components/base.component";
import { beginWith } from "~/components/frames/zep-tabs/begin-with";
import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { NameDirective } from "~/components/notices/name.directive";
import { Questions } from "~/components/notices/questions/questions";
import { phoneLayout } from "~/providers/platform/phone-layout";
import { Texts } from "~/providers/texts/texts";
import type { ReportTab, ReportTabs } from "./report-tabs";

/** The names of saved reports above the one that is open, each with its owner and the way to delete it. */
@Component({
  selector: "zep-report-tabs",
  imports: [CutTextDirective, MatIcon, MatIconButton, MatTabLink, MatTabNav, NameDirective, RouterLink],
  template: `
    <nav mat-tab-nav-bar mat-stretch-tabs="false" disableRipple [disablePagination]="isPhone()" [tabPanel]="panel()">
      @for (tab of tabs().all(); track tab) {
        @let isNew = !!tab.isNew?.();
        @let mayDelete = isNew || isAuthorizedToDelete(tab.userId());
        <span class="tab" data-record [class.deletable]="mayDelete">
          <a mat-tab-link [routerLink]="[]" [queryParams]="{ report: $index }" [active]="tab === tabs().open()">
            <b zepCutText>{{ tab.name() }}</b>
            <small
              >({{ texts.get(isNew || tab.userId() ? "LCOD_LBL_USER_DEFINED" : "LCOD_LBL_COMPANY_DEFINED") }})</small
            >
          </a>
          @if (mayDelete) {
            <button
              matIconButton
              type="button"
              [disabled]="tab.isLeaving() || !!tab.saving()"
              [zepName]="texts.get('LCOD_LBL_DELETE')"
              [zepNameOf]="tab.name()"
              (click)="askToDelete(tab)"
            >
              <mat-icon svgIcon="delete" />
            </button>
          }
        </span>
      }
    </nav>
    <div class="actions"><ng-content /></div>
  `,
  styleUrl: "./report-tabs.component.scss",
})
export class ReportTabsComponent<Tab extends ReportTab> extends BaseComponent {
  readonly tabs = input.required<ReportTabs<Tab>>();
  /** What the names open. */
  readonly panel = input.required<MatTabNavPanel>();
  /** The user wants the report gone, and has said so twice. */
  readonly deleted = output<Tab>();

  protected readonly texts = inject(Texts);
  readonly #questions = inject(Questions);
  /** The finger moves what has no room. */
  protected readonly isPhone = phoneLayout();
  readonly #host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly nav = viewChild.required(MatTabNav);

  constructor() {
    super();
    const life = inject(DestroyRef);
    afterRenderEffect(() => {
      this.tabs().open();
      this.#reveal();
    });
    afterNextRender(() => {
      // The arrows beside the names, and the button behind them, take their room later.
      const observer = new ResizeObserver(() => this.#reveal());
      observer.observe(this.#band());
      life.onDestroy(() => observer.disconnect());
    });
  }

  /** A user's own report takes the right to delete reports, one of the whole company the company's administrator. */
  isAuthorizedToDelete(userId: number | null | undefined): boolean {
    return this.zepIsAuthorized(userId ? this.abilities.reportDelete : this.abilities.companyAdmin);
  }

  protected async askToDelete(tab: Tab): Promise<void> {
    const isSure = await this.#questions.confirm({
      title: tab.name(),
      message: "LCOD_LBL_CONFIRM_DIALOG_CONTENT",
      yes: "LCOD_LBL_OK",
      no: "LCOD_LBL_CANCEL",
      isIrreversible: true,
    });
    if (isSure) this.deleted.emit(tab);
  }

  #band(): HTMLElement {
    return this.#host.querySelector<HTMLElement>(".mat-mdc-tab-link-container")!;
  }

  /** Moves the name of the open report into sight; on phones the band begins with it. */
  #reveal(): void {
    const name = this.#host.querySelector<HTMLElement>("[role=tab][aria-selected=true]")?.parentElement;
    if (!name) return;
    const [band, nav] = [this.#band(), this.nav()];
    const [start, end] = [name.offsetLeft, name.offsetLeft + name.offsetWidth];
    if (this.isPhone()) beginWith(name);
    else if (start < nav.scrollDistance) nav.scrollDistance = start;
    else if (end > nav.scrollDistance + band.clientWidth) nav.scrollDistance = end - band.clientWidth;
  }
}
