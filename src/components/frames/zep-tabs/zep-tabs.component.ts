import { NgTemplateOutlet } from "@angular/common";
import {
  afterNextRender,
  afterRenderEffect,
  Component,
  computed,
  contentChildren,
  DestroyRef,
  ElementRef,
  inject,
  input,
  linkedSignal,
  viewChild,
} from "@angular/core";
import { toSignal } from "@angular/core/rxjs-interop";
import { MatTab, MatTabContent, MatTabGroup } from "@angular/material/tabs";
import { ActivatedRoute, Router } from "@angular/router";
import { map } from "rxjs";

import { phoneLayout } from "~/providers/platform/phone-layout";
import { Texts } from "~/providers/texts/texts";
import { beginWith } from "./begin-with";
import { ZepTabDirective } from "./zep-tab.directive";

/** The tabs that are put inside. What stands in one stays there while another is open. */
@Component({
  selector: "zep-tabs",
  imports: [MatTab, MatTabContent, MatTabGroup, NgTemplateOutlet],
  template: `
    <mat-tab-group
      mat-stretch-tabs="false"
      disableRipple
      preserveContent
      animationDuration="0"
      [disablePagination]="isPhone()"
      [selectedIndex]="selected()"
      (selectedIndexChange)="select($event)"
    >
      @for (tab of tabs(); track tab) {
        @if (tab.isEager()) {
          <mat-tab [label]="texts.get(tab.zepTab())"><ng-container [ngTemplateOutlet]="tab.content" /></mat-tab>
        } @else {
          <mat-tab [label]="texts.get(tab.zepTab())" [disabled]="tab.isOff()">
            <ng-template matTabContent>
              @if (!tab.isFresh() || tab === tabs()[selected()]) {
                <ng-container [ngTemplateOutlet]="tab.content" />
              }
            </ng-template>
          </mat-tab>
        }
      }
    </mat-tab-group>
  `,
  styles: `
    :host {
      display: grid;
      grid-template: minmax(0, 1fr) / minmax(0, 1fr);
      height: 100%;
    }
  `,
})
export class ZepTabsComponent {
  /** Tabs that a frame was given by its page; they follow those that are put inside. */
  readonly more = input<readonly ZepTabDirective[]>([]);

  protected readonly texts = inject(Texts);
  /** The finger moves what has no room. */
  protected readonly isPhone = phoneLayout();
  readonly #router = inject(Router);
  readonly #route = inject(ActivatedRoute);
  private readonly own = contentChildren(ZepTabDirective);
  private readonly group = viewChild.required(MatTabGroup);
  protected readonly tabs = computed(() => [...this.own(), ...this.more()]);

  readonly #named = toSignal(this.#route.queryParamMap.pipe(map((query) => query.get("tab") ?? undefined)));
  /** The tab itself, or its name: tabs may come and go around it. */
  readonly #open = linkedSignal<string | ZepTabDirective | undefined>(() => this.#named());
  /** The place of the open tab, from 0. */
  readonly selected = computed(() => {
    const open = this.#open();
    const place = this.tabs().findIndex((tab) => open && !tab.isOff() && (tab === open || tab.zepTabName() === open));
    return Math.max(0, place);
  });

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterRenderEffect(() => {
      this.selected();
      const name = this.isPhone() && host.querySelector<HTMLElement>("[role=tab][aria-selected=true]");
      if (name) beginWith(name);
    });
    const destroyed = inject(DestroyRef);
    afterNextRender(() => {
      // The toolkit brings a name into sight before its arrows take their room, and not again in a narrower window.
      const observer = new ResizeObserver(() => {
        if (this.isPhone()) return;
        this.group()._tabHeader._scrollToLabel(this.selected());
        this.group().updatePagination();
      });
      observer.observe(host.querySelector(".mat-mdc-tab-label-container")!);
      destroyed.onDestroy(() => observer.disconnect());
    });
  }

  /** Opens the tab that the address calls so. */
  open(name: string): void {
    this.select(this.tabs().findIndex((tab) => tab.zepTabName() === name));
  }

  protected select(place: number): void {
    // Said also when the address has opened the tab.
    if (place === this.selected()) return;
    const tab = this.tabs()[place];
    this.#open.set(tab);
    const name = tab.zepTabName();
    if (!name) return;
    // However many tabs were looked at, one step back leaves the page.
    void this.#router.navigate([], {
      relativeTo: this.#route,
      queryParams: { tab: name },
      queryParamsHandling: "merge",
      replaceUrl: true,
    });
  }
}
