import { DestroyRef, inject, Service, signal } from "@angular/core";

/** The forms that are being edited in this window. What is typed there must outlive a session that runs out. */
@Service()
export class OpenForms {
  readonly #forms = new Set<() => boolean>();

  /** There has been one so far. */
  readonly wereOpen = signal(false);
  /** The user is being told to sign in elsewhere, as no form can be saved before that. */
  readonly isAsking = signal(false);

  /** Called where the form's component injects. */
  add(isEdited: () => boolean): void {
    this.#forms.add(isEdited);
    this.wereOpen.set(true);
    inject(DestroyRef).onDestroy(() => this.#forms.delete(isEdited));
  }

  areEdited(): boolean {
    return [...this.#forms].some((isEdited) => isEdited());
  }

  /** Asks for a sign-in elsewhere when there is a form to keep. False: there is none. */
  keep(): boolean {
    if (!this.areEdited()) return false;
    this.isAsking.set(true);
    return true;
  }
}
