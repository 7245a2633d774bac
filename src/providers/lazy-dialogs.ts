import { inject, Injector, Service, type Type } from "@angular/core";
import type { MatDialogConfig } from "@angular/material/dialog";
import { firstValueFrom } from "rxjs";

/** Opens dialogs whose code is loaded only when somebody needs them, which keeps the first pages light. */
@Service()
export class LazyDialogs {
  readonly #injector = inject(Injector);

  /** Gives what the dialog closes with; nothing when it was closed in another way than by its buttons. */
  async open<Result>(load: () => Promise<Type<unknown>>, config?: MatDialogConfig): Promise<Result | undefined> {
    const [{ MatDialog }, component] = await Promise.all([import("@angular/material/dialog"), load()]);
    const dialog = this.#injector.get(MatDialog).open<unknown, unknown, Result>(component, config);
    return firstValueFrom(dialog.afterClosed());
  }
}
