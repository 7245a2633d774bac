import { inject, Injector, Service, type Type } from "@angular/core";
import type { MatDialogConfig } from "@angular/material/dialog";
import { firstValueFrom } from "rxjs";

import { InformationService } from "~/providers/information-service/information.service";
import type { OwnText } from "~/providers/own-texts";
import { Restart } from "~/providers/restart";
import { Texts } from "~/providers/texts";

/** Opens dialogs whose code is loaded only when somebody needs them, which keeps the first pages light. */
@Service()
export class LazyDialogs {
  readonly #injector = inject(Injector);
  readonly #notices = inject(InformationService);
  readonly #restart = inject(Restart);
  readonly #texts = inject(Texts);
  #isOnItsWay = false;

  /**
   * Gives what the dialog closes with; nothing when it was closed in another way than by its buttons or could not be
   * opened. A second press while one is on its way opens nothing.
   */
  async open<Result>(load: () => Promise<Type<unknown>>, config?: MatDialogConfig): Promise<Result | undefined> {
    if (this.#isOnItsWay) return undefined;
    this.#isOnItsWay = true;
    const code = await this.load(() => Promise.all([import("@angular/material/dialog"), load()]));
    this.#isOnItsWay = false;
    if (!code) return undefined;
    const [{ MatDialog }, component] = code;
    const dialog = this.#injector.get(MatDialog).open<unknown, unknown, Result>(component, config);
    return firstValueFrom(dialog.afterClosed());
  }

  /** Gives what else only some users need, or tells them what has failed. */
  load<Code>(load: () => Promise<Code>, failed: OwnText = "dialogFailed"): Promise<Code | undefined> {
    return load().catch(() => this.#offerRestart(failed));
  }

  /**
   * Without a connection another press helps once it is back; after a new version only a restart does. That may cost what
   * stands in a form, so the button says what it does.
   */
  #offerRestart(failed: OwnText): undefined {
    this.#notices.showSnackBar("error", this.#texts.own(failed), this.#texts.own("reload"), () => this.#restart.here());
  }
}
