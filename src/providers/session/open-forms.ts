import { DestroyRef, inject, Service, signal } from "@angular/core";

import type { Sending } from "./sending";

/** A form with what isn't stored yet, and the way of that to the back end. */
export interface OpenForm {
  isEdited: () => boolean;
  sending?: Pick<Sending, "hasGoneOut">;
}

/** Several forms of a page as one. */
export function together(forms: () => readonly OpenForm[]): OpenForm {
  const edited = () => forms().filter(({ isEdited }) => isEdited());
  const haveGoneOut = () => Promise.all(edited().map(async ({ sending }) => sending?.hasGoneOut()));
  return {
    isEdited: () => edited().length > 0,
    sending: { hasGoneOut: async () => (await haveGoneOut()).every(Boolean) },
  };
}

/** The forms that are being edited in this window. What is typed there must outlive a session that runs out. */
@Service()
export class OpenForms {
  readonly #forms = new Set<OpenForm>();

  /** There has been one so far. */
  readonly wereOpen = signal(false);
  /** The user is being told to sign in elsewhere, as no form can be saved before that. */
  readonly isAsking = signal(false);
  /** The session that they were opened in is over. */
  areLeft = false;

  /** Called where the form's component injects. */
  add(opened: OpenForm | OpenForm["isEdited"]): void {
    const form = typeof opened === "function" ? { isEdited: opened } : opened;
    this.#forms.add(form);
    this.wereOpen.set(true);
    inject(DestroyRef).onDestroy(() => this.#forms.delete(form));
  }

  areEdited(): boolean {
    return [...this.#forms].some(({ isEdited }) => isEdited());
  }

  /**
   * Whether something would be lost with these forms, or with all. What has gone out to be stored isn't; a save that may
   * still be stopped decides first.
   */
  async wouldBeLost(forms: Iterable<OpenForm> = this.#forms): Promise<boolean> {
    const isLost = async ({ isEdited, sending }: OpenForm) => !(await sending?.hasGoneOut()) && isEdited();
    return (await Promise.all([...forms].map(isLost))).includes(true);
  }

  /** Asks for a sign-in elsewhere when there is a form to keep. False: there is none. */
  keep(): boolean {
    if (!this.areEdited()) return false;
    this.areLeft = true;
    this.isAsking.set(true);
    return true;
  }
}
