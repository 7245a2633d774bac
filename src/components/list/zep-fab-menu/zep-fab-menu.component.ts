import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  Injector,
  input,
  output,
  signal,
  viewChild,
  viewChildren,
} from "@angular/core";
import { MatIcon } from "@angular/material/icon";

import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { Texts } from "~/providers/texts/texts";

/** An action of the page, with one of the two symbols. */
export interface FabButton {
  icon?: string;
  svgIcon?: string;
  /** The text beside the button, translated. */
  tooltip?: string;
  onClick: (event: Event) => void;
}

/**
 * The round button at the lower right of a page, and the page's actions that it opens; a single one it does itself. It
 * keeps its distance from the corner of the nearest positioned element around it; without one, from that of the whole
 * area above the phone bar.
 */
@Component({
  selector: "zep-fab-menu",
  imports: [MatIcon],
  host: { "[class.active]": "fabTogglerState() === 'active'", "(keydown)": "onKeydown($event)" },
  templateUrl: "./zep-fab-menu.component.html",
  styleUrl: "./zep-fab-menu.component.scss",
})
export class ZepFabMenuComponent {
  readonly buttons = input.required<readonly FabButton[]>();
  /** Asks for a number of rows each time the menu opens, or before its only action. */
  readonly openCounter = input(false);
  /** The number of rows that was entered: null for an emptied field, undefined when nothing was. */
  readonly changedNumber = output<number | null | undefined>();

  readonly maxButtonCount = 6;
  readonly fabTogglerState = signal<"inactive" | "active">("inactive");
  /** What shows, the nearest first. Of too long a list the last action stays, as it is the page's own. */
  readonly activeButtons = computed(() => {
    if (this.fabTogglerState() === "inactive") return [];
    const buttons = this.buttons();
    const surplus = Math.max(0, buttons.length - this.maxButtonCount);
    return buttons.toSpliced(this.maxButtonCount - 1, surplus);
  });

  protected readonly only = computed(() =>
    this.fabTogglerState() === "inactive" && this.buttons().length === 1 ? this.buttons()[0] : undefined,
  );

  protected readonly texts = inject(Texts);
  readonly #dialogs = inject(LazyDialogs);
  readonly #injector = inject(Injector);
  readonly #life = inject(DestroyRef);
  private readonly toggler = viewChild.required<ElementRef<HTMLElement>>("toggler");
  private readonly items = viewChildren<ElementRef<HTMLElement>>("item");

  onToggleFab(): void {
    if (this.fabTogglerState() === "active") this.hideItems();
    else void this.showItems();
  }

  async showItems(): Promise<void> {
    this.fabTogglerState.set("active");
    await this.#askNumber();
    if (this.#life.destroyed) return;
    afterNextRender({ write: () => this.items()[0]?.nativeElement.focus() }, { injector: this.#injector });
  }

  hideItems(): void {
    this.fabTogglerState.set("inactive");
    this.toggler().nativeElement.focus();
  }

  protected async run(button: FabButton, event: Event): Promise<void> {
    await this.#askNumber();
    if (!this.#life.destroyed) button.onClick(event);
  }

  protected choose(button: FabButton, event: Event): void {
    this.hideItems();
    button.onClick(event);
  }

  protected symbolOf({ icon, svgIcon }: FabButton): string | undefined {
    return icon && svgIcon ? undefined : icon || svgIcon;
  }

  async #askNumber(): Promise<void> {
    if (!this.openCounter()) return;
    const count = await this.#dialogs.open<number | null>(
      async () =>
        (await import("~/components/list/zep-excel-counter/zep-excel-counter.component")).ZepExcelCounterComponent,
    );
    // The way back closes the dialog, too, and takes the page along.
    if (!this.#life.destroyed) this.changedNumber.emit(count);
  }

  protected onKeydown(event: KeyboardEvent): void {
    if (this.fabTogglerState() === "inactive") return;
    // Tab goes on from the round button.
    if (event.key === "Escape" || event.key === "Tab") return this.hideItems();
    const step = { ArrowUp: 1, ArrowDown: -1 }[event.key];
    if (!step) return;
    event.preventDefault();
    const items = this.items().map(({ nativeElement }) => nativeElement);
    const next = items.findIndex((item) => item === event.target) + step;
    items.at(next % items.length)?.focus();
  }
}
