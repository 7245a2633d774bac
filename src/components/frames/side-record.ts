import { computed, DestroyRef, ElementRef, inject, signal } from "@angular/core";

import { Questions } from "~/components/notices/questions/questions";
import { PagePart } from "~/providers/platform/page-part";
import { followed } from "~/providers/rest/written";
import type { OpenForm } from "~/providers/session/open-forms";
import { type PlacedPage, RecordPlace } from "./record-place";

/**
 * The record that is open beside a list, if any. It has an editor of its own, which ends with it. A step back closes it,
 * after a question when something is typed there. Made where a component injects.
 */
export class SideRecord {
  readonly #part = inject(PagePart);
  readonly #questions = inject(Questions);
  readonly #host = inject<ElementRef<Element>>(ElementRef).nativeElement;
  #closed = (): void => undefined;
  readonly #place = signal<SidePlace | undefined>(undefined);
  readonly place = this.#place.asReadonly();
  readonly isEditing = computed(() => this.#place()?.isEditing() ?? false);

  /** `changed` hears that the list may have other rows now, and which record is no longer open. */
  constructor(private readonly changed: (closed?: string) => void) {
    inject(DestroyRef).onDestroy(() => this.#closed());
  }

  /** Another record takes the place of the one that is open. What is typed there is lost only when the user says so. */
  open(id: number | "new"): void {
    this.#leave(() => this.#show(id));
  }

  #leave(next: () => void): void {
    const form = this.#place()?.form;
    if (!form?.isEdited()) return next();
    void this.#questions.mayLeave([form]).then((isLeft) => isLeft && next());
  }

  /** Whoever goes from one record to the next goes on editing. */
  #show(id: number | "new"): void {
    this.#place.set(new SidePlace(String(id), id === "new" || this.isEditing(), (place) => this.#end(place)));
    this.#closed();
    this.#closed = this.#part.open(() => this.close(), {
      isInView: () => this.#host.checkVisibility({ visibilityProperty: true }),
      mayEnd: () => !this.#place()?.form?.isEdited(),
      stays: () => this.#leave(() => this.close()),
    });
  }

  /** Closes whatever is open. The list has changed. */
  close(): void {
    this.#end(this.#place());
  }

  /**
   * Waits for a write that takes something out of the list, and closes what was open all the while. What was opened since
   * stays, and so does what holds something typed.
   */
  closeAfter(write: Promise<unknown>): Promise<boolean> {
    const before = this.#place();
    return followed(write, () => this.#end(before === this.#place() && !before?.form?.isEdited() ? before : undefined));
  }

  /** A reply may come when another record is open already: that one stays. */
  #end(place?: SidePlace): void {
    if (place && place === this.#place()) {
      this.#place.set(undefined);
      this.#closed();
    }
    this.changed(place?.id);
  }
}

class SidePlace extends RecordPlace {
  readonly isEditing;
  form?: OpenForm;

  constructor(
    readonly id: string,
    isEditing: boolean,
    private readonly end: (place?: SidePlace) => void,
  ) {
    super();
    this.isEditing = signal(isEditing);
  }

  override hold(form: OpenForm): void {
    this.form = form;
  }

  added(): void {
    this.end(this);
  }

  changed(_: unknown, { closesChanged }: PlacedPage): void {
    this.end(closesChanged ? this : undefined);
  }

  leave(): void {
    this.end(this);
  }
}
