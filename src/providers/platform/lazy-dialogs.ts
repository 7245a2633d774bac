import { inject, Injector, PendingTasks, Service, type Type } from "@angular/core";
import type { MatDialogConfig } from "@angular/material/dialog";
import { firstValueFrom } from "rxjs";

import type { OwnText } from "~/providers/texts/own-texts";
import { Texts } from "~/providers/texts/texts";
import { InformationService } from "./information.service";
import { inTime } from "./late-code";
import { Restart } from "./restart";

/** Opens dialogs whose code is loaded only when somebody needs them, which keeps the first pages light. */
@Service()
export class LazyDialogs {
  readonly #injector = inject(Injector);
  readonly #notices = inject(InformationService);
  readonly #restart = inject(Restart);
  readonly #texts = inject(Texts);
  readonly #tasks = inject(PendingTasks);
  #isOnItsWay = false;

  /**
   * Gives what the dialog closes with; nothing when it was closed in another way than by its buttons or could not be
   * opened. A second press while one is on its way opens nothing. A width that is asked for counts as far as the window
   * has room, where Material would stop at 560 pixels.
   */
  async open<Result>(load: () => Promise<Type<unknown>>, config?: MatDialogConfig): Promise<Result | undefined> {
    if (this.#isOnItsWay) return undefined;
    this.#isOnItsWay = true;
    // Whoever waits until nothing is under way any more, as tests do, finds the dialog.
    const end = this.#tasks.add();
    const code = await this.load(() => Promise.all([import("@angular/material/dialog"), load()]));
    this.#isOnItsWay = false;
    end();
    if (!code) return undefined;
    const [{ MatDialog }, component] = code;
    const maxWidth = config?.width && "calc(100vw - 32px)";
    // The focus moves at once: after the opening it would take what a quick user types to another field.
    const options = { maxWidth, delayFocusTrap: false, ...config };
    const dialog = this.#injector.get(MatDialog).open<unknown, unknown, Result>(component, options);
    return firstValueFrom(dialog.afterClosed());
  }

  /** Gives what else only some users need, or tells them what has failed. */
  load<Code>(load: () => Promise<Code>, failed: OwnText = "dialogFailed"): Promise<Code | undefined> {
    return inTime(load).catch(() => this.#offerRestart(failed));
  }

  /**
   * Without a connection another press helps once it is back; after a new version only a restart does. That may cost what
   * stands in a form, so the button says what it does.
   */
  #offerRestart(failed: OwnText): undefined {
    this.#notices.showSnackBar("error", this.#texts.own(failed), this.#texts.own("reload"), () => this.#restart.here());
  }
}
