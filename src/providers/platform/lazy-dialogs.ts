import { computed, DOCUMENT, inject, Injector, PendingTasks, Service, signal, type Type } from "@angular/core";
import type { MatDialogConfig } from "@angular/material/dialog";
import { firstValueFrom } from "rxjs";

import { OpenForms } from "~/providers/session/open-forms";
import type { OwnText } from "~/providers/texts/own-texts";
import { Texts } from "~/providers/texts/texts";
import { InformationService } from "./information.service";
import { inTime, LateCode } from "./late-code";
import { haltIn } from "./off-buttons";
import { PagePart } from "./page-part";
import { Restart } from "./restart";

interface Coming {
  opener?: Element;
}

/** Opens dialogs whose code is loaded only when somebody needs them, which keeps the first pages light. */
@Service()
export class LazyDialogs {
  readonly #injector = inject(Injector);
  readonly #notices = inject(InformationService);
  readonly #restart = inject(Restart);
  readonly #texts = inject(Texts);
  readonly #tasks = inject(PendingTasks);
  readonly #part = inject(PagePart);
  readonly #forms = inject(OpenForms);
  readonly #window = inject(DOCUMENT).defaultView!;
  /** What the user has just pressed, as long as that is being answered. */
  #pressed?: Element;
  readonly #coming = signal<Coming | undefined>(undefined);
  readonly #open = signal(0);

  /** The code of a dialog is on its way. */
  readonly isLoading = computed(() => !!this.#coming());
  /** The user is being asked something, or about to be. */
  readonly isAsking = computed(() => this.isLoading() || this.#open() > 0);

  constructor() {
    this.#window.addEventListener("click", ({ target }) => this.#follow(target as Element), { capture: true });
    for (const kind of ["input", "popstate"])
      this.#window.addEventListener(kind, () => this.#drop(), { capture: true });
  }

  /**
   * Gives what the dialog closes with; nothing when it was closed in another way than by its buttons or could not be
   * opened. A second press while one is on its way opens nothing. Whoever goes on to something else meanwhile doesn't want
   * it any more. A width that is asked for counts as far as the window has room, where Material would stop at 560 pixels.
   */
  async open<Result>(load: () => Promise<Type<unknown>>, config?: MatDialogConfig): Promise<Result | undefined> {
    if (this.#coming()) return undefined;
    const coming: Coming = { opener: this.#pressed };
    this.#coming.set(coming);
    // Whoever waits until nothing is under way any more, as tests do, finds the dialog.
    const end = this.#tasks.add();
    const code = await this.load(() => Promise.all([import("./material-dialog"), load()]));
    const isWanted = this.#coming() === coming;
    if (isWanted) this.#coming.set(undefined);
    end();
    if (!code || !isWanted) return undefined;
    const [{ MatDialog }, component] = code;
    const maxWidth = config?.width && "calc(100vw - 32px)";
    // The focus moves at once: after the opening it would take what a quick user types to another field.
    const options = { maxWidth, delayFocusTrap: false, closeOnNavigation: false, ...config };
    const dialog = this.#injector.get(MatDialog).open<unknown, unknown, Result>(component, options);
    // The second press of a quick pair would do once more what has closed it.
    dialog.beforeClosed().subscribe(() => haltIn(this.#window.document.getElementById(dialog.id)));
    // What is typed there stays: the step back was meant for the keyboard, or a swipe for the page.
    const mayEnd = () => !dialog.disableClose || (!!config?.disableClose && !this.#forms.areEdited());
    const closed = this.#part.open(() => dialog.close(), { mayEnd });
    this.#open.update((count) => count + 1);
    return firstValueFrom(dialog.afterClosed()).finally(() => {
      closed();
      this.#open.update((count) => count - 1);
      // What had opened it may be gone, and the page another one.
      const { activeElement, body } = this.#window.document;
      if (activeElement === body) body.querySelector<HTMLElement>("main")?.focus({ preventScroll: true });
    });
  }

  #follow(target: Element): void {
    const pressed = target.closest("button, a") ?? target;
    if (pressed !== this.#coming()?.opener) this.#drop();
    this.#pressed = pressed;
    setTimeout(() => (this.#pressed = undefined));
  }

  /** What opens without a press, such as a warning, belongs to no place that could be left. */
  #drop(): void {
    // One press may be heard several times: on a label, on the box that it names, and as the change of that.
    if (!this.#pressed && this.#coming()?.opener) this.#coming.set(undefined);
  }

  /**
   * Fetches dialogs before anybody asks for them. What is typed or laid out by then can't be stored without them, and a new
   * release or a lost line must not come between.
   */
  prepare(...dialogs: (() => Promise<unknown>)[]): void {
    for (const load of [() => import("./material-dialog"), ...dialogs]) new LateCode(load).prefetch();
  }

  /** Gives what else only some users need, or tells them what has failed. */
  load<Code>(load: () => Promise<Code>, failed: OwnText = "dialogFailed"): Promise<Code | undefined> {
    return inTime(load).catch(() => this.#offerRestart(failed));
  }

  /**
   * Without a connection another press helps once it is back; after a new version only a restart does. That may cost what
   * stands in a form, so the button says what it does, and the browser asks.
   */
  #offerRestart(failed: OwnText): undefined {
    const restart = () => this.#restart.here({ asks: true });
    this.#notices.showSnackBar("error", this.#texts.own(failed), this.#texts.own("reload"), restart);
  }
}
