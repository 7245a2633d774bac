import {
  afterNextRender,
  afterRenderEffect,
  Component,
  computed,
  DestroyRef,
  DOCUMENT,
  type ElementRef,
  HostAttributeToken,
  inject,
  input,
  signal,
  viewChild,
} from "@angular/core";

import { type Drawer, Drawers } from "~/app/layout/drawers";
import { PagePart } from "~/providers/platform/page-part";

/**
 * A panel at a side of the window. Locked open it stands beside the page; folded it is narrow there, and widens over the
 * page as long as it is used. Otherwise it lies over the page when somebody opens it, and nothing behind it can be used.
 *
 * What it holds can go by the class "narrow", and move in step with `--zep-fold`, which runs from 0 (wide) to 1 (narrow).
 */
@Component({
  selector: "layout-drawer",
  host: {
    "[class.right]": "position() === 'right'",
    "[class.locked]": "isLocked()",
    "[class.folded]": "isFolded()",
    "[class.narrow]": "isFolded() && !isPointedAt() && !hasKeyboard()",
    "[class.open]": "isOverPage()",
  },
  template: `
    <div class="backdrop" role="presentation" (click)="close()"></div>
    <div
      #panel
      class="panel"
      tabindex="-1"
      [attr.role]="isLocked() ? null : 'dialog'"
      [attr.aria-label]="isLocked() ? null : label()"
      [attr.inert]="isUsable() ? null : ''"
      (keydown.escape)="close()"
      (pointerdown)="isTouched = $event.pointerType !== 'mouse'"
      (mouseenter)="isPointedAt.set(true)"
      (mouseleave)="isPointedAt.set(false)"
      (focusin)="hasKeyboard.set(isKeyboardFocus($event))"
      (focusout)="hasKeyboard.set(false)"
    >
      <ng-content />
    </div>
  `,
  styleUrl: "./drawer.component.scss",
})
export class DrawerComponent implements Drawer {
  /** What screen readers call the drawer. */
  readonly label = input.required<string>();
  readonly position = input<"left" | "right">("left");
  /** There is room for the drawer beside the page. */
  readonly isLocked = input(false);
  readonly folded = input(false);

  readonly #name = inject(new HostAttributeToken("name"));
  readonly #drawers = inject(Drawers);
  readonly #document = inject(DOCUMENT);
  private readonly panel = viewChild.required<ElementRef<HTMLElement>>("panel");
  readonly #isFoldToggled = signal(false);
  /** What had the focus before the drawer opened. */
  #opener?: Element | null;

  protected readonly isPointedAt = signal(false);
  protected isTouched = false;
  protected readonly hasKeyboard = signal(false);
  protected readonly isFolded = computed(() => this.isLocked() && this.folded() !== this.#isFoldToggled());
  protected readonly isOverPage = computed(() => !this.isLocked() && this.#drawers.overPage() === this.#name);
  protected readonly isUsable = computed(() =>
    this.#drawers.overPage() === undefined ? this.isLocked() : this.isOverPage(),
  );

  constructor() {
    this.#drawers.register(this.#name, this);
    inject(DestroyRef).onDestroy(() => {
      this.close();
      this.#drawers.unregister(this.#name, this);
    });
    afterNextRender(() => {
      // It begins as it is: a page that measures itself before all classes are set would have it fold before the user's eyes.
      for (const animation of this.panel().nativeElement.getAnimations({ subtree: true })) animation.finish();
    });
    inject(PagePart).follow(this.isOverPage, () => this.close());
    // A drawer that finds room beside the page no longer lies over it.
    afterRenderEffect(() => this.isLocked() && this.close());
    afterRenderEffect(() => (this.isOverPage() ? this.#takeFocus() : this.#giveFocusBack()));
  }

  toggleOpen(): void {
    if (this.isOverPage()) this.close();
    else if (!this.isLocked()) this.#drawers.overPage.set(this.#name);
  }

  close(): void {
    // A finger never leaves what it has pressed, as a pointer does.
    if (this.isTouched) this.isPointedAt.set(false);
    this.#drawers.overPage.update((name) => (name === this.#name ? undefined : name));
  }

  toggleFold(): void {
    this.#isFoldToggled.update((isToggled) => !isToggled);
  }

  /** The pointer leaves the focus behind on what it has pressed, which says nothing. */
  protected isKeyboardFocus({ target }: FocusEvent): boolean {
    return (target as Element).matches(":focus-visible");
  }

  #takeFocus(): void {
    this.#opener = this.#document.activeElement;
    this.panel().nativeElement.focus({ preventScroll: true });
  }

  /** Unless it has gone elsewhere meanwhile. */
  #giveFocusBack(): void {
    const { activeElement, body } = this.#document;
    const isLost = activeElement === body || this.panel().nativeElement.contains(activeElement);
    if (this.#opener instanceof HTMLElement && isLost) this.#opener.focus({ preventScroll: true });
    this.#opener = undefined;
  }
}
