import {
  afterNextRender,
  computed,
  EnvironmentInjector,
  inject,
  linkedSignal,
  type Signal,
  signal,
  untracked,
  type WritableSignal,
} from "@angular/core";
import {
  type FieldTree,
  form,
  type FormOptions,
  readonly,
  type ReadonlyFieldState,
  type SchemaPath,
  type SchemaPathTree,
} from "@angular/forms/signals";

import { firstWrong, leadToWrong } from "~/components/fields/form-widget/lead-to-wrong";
import { Edit, type Merging } from "~/models/edit";
import { isSame, isSameChoice } from "~/models/same";
import { Today } from "~/providers/rest/today";
import { Sending } from "~/providers/session/sending";
import { Texts } from "~/providers/texts/texts";

export interface FormRules<Fields extends object> {
  rules?: (path: SchemaPathTree<Fields>) => void;
  /** Nothing can be entered while that is so, nor while the form is being sent. */
  isLocked?: () => boolean;
  options?: FormOptions<Fields>;
}

interface Stored<T> {
  /** As it was read last. */
  record?: T;
  /** Reads it as others have left it by now. */
  read: () => Promise<T | null | undefined>;
  /** Hears that others have deleted it. */
  gone?: () => void;
}

/** What a dialog changes. */
export interface StoredRecord<T> extends Stored<T> {
  /** What all that write it call it by. */
  address: unknown;
}

/** What is stored of what a form shows. */
export interface StoredEntries<T, Fields extends object> extends Stored<T> {
  draft: (record: T) => Fields;
  /** Takes it in the place of the one that was read last. */
  show?: (today: T) => void;
  /** Why it can't be stored as the form has it then. */
  whyNot?: (fields: Fields) => string | undefined;
}

/**
 * A form that knows what its user has changed since it showed something stored, and lays that over what others have stored
 * by now. Made where a component injects.
 */
export class EditedForm<Fields extends object> {
  readonly fields: WritableSignal<Fields>;
  readonly tree: FieldTree<Fields>;
  /** Whoever sends the form does it by this, which tells whether leaving its page loses something. */
  readonly sending = new Sending();
  readonly #today = inject(Today);
  readonly #injector = inject(EnvironmentInjector);
  readonly #texts = inject(Texts);
  readonly #edit: WritableSignal<Edit<Fields>>;
  readonly #isJudging = signal(false);

  /** Another `begun` begins another edit: nothing that was entered before counts any more. */
  constructor(begun: Signal<Fields>, how: Merging<Fields>, { rules, isLocked, options = {} }: FormRules<Fields> = {}) {
    const { submission } = options;
    this.fields = linkedSignal(begun);
    this.#edit = linkedSignal(() => new Edit(how, begun()));
    this.tree = form(
      this.fields,
      (path) => {
        // What would be typed during a save would be lost with what is stored.
        readonly(path as SchemaPath<Fields>, ({ state }) => (isLocked?.() || state.submitting()) && !this.#isJudging());
        rules?.(path);
      },
      { ...options, ...(submission && { submission: { onInvalid: leadToWrong, ...submission } }) },
    );
  }

  /** Whether the form holds what isn't stored: what differs from what the edit began with, however it got there. */
  readonly isEdited = computed(() => this.tree().submitting() || this.#edit().isChanged(this.fields()));

  /** Puts something into the form that is no change of the user's, such as what was read for it. */
  fillIn(part: Partial<Fields>): void {
    this.#edit.update((edit) => edit.filledIn(part));
    this.fields.update((fields) => ({ ...fields, ...part }));
  }

  /** Goes on with what the user has entered elsewhere, and isn't known to be stored. */
  resume(entered: Fields): void {
    this.#edit.update((edit) => edit.over(entered, this.fields()).edit);
    this.fields.set(entered);
  }

  /** Takes in what others have changed, before a save. Gives what is stored by now, or nothing, and tells why, where that stops it. */
  async catchUp<T extends object>(stored: StoredEntries<T, Fields>, isAwaited?: () => boolean): Promise<T | undefined> {
    const lost: string[] = [];
    const before = this.#locked();
    const today = await this.readAgain(stored, isAwaited, lost);
    if (!today) return undefined;
    if (lost.length) return void this.#today.tellLost(lost);
    const reason =
      this.#leaveLocked(stored.draft(today), before) ?? stored.whyNot?.(this.fields()) ?? this.#showWrong();
    return reason === undefined ? today : void this.#today.tellStop(reason);
  }

  /**
   * Reads what is stored, and lays what is entered over it. Null when that was deleted meanwhile, nothing when it can't be
   * known or nobody waits for it any more.
   */
  async readAgain<T extends object>(
    { record, read, gone, draft, show }: StoredEntries<T, Fields>,
    isAwaited = () => true,
    lost: string[] = [],
  ): Promise<T | null | undefined> {
    const today = await this.#today.read(read, record, isAwaited);
    if (today === null) gone?.();
    if (!today || !isAwaited()) return today && undefined;
    const merged = this.#edit().over(this.fields(), draft(today));
    if (!isSame(record, today)) show?.(today);
    this.fields.set(merged.fields);
    this.#edit.set(merged.edit);
    lost.push(...merged.lost);
    return today;
  }

  /** The fields that can't be changed, be it by the user's own choices, and why. */
  #locked(): { name: keyof Fields; message?: string }[] {
    const states = this.tree as Record<keyof Fields, () => Pick<ReadonlyFieldState<unknown>, "disabledReasons">>;
    return untracked(() =>
      (Object.keys(this.fields()) as (keyof Fields)[]).flatMap((name) => {
        const [reason] = states[name]().disabledReasons();
        return reason ? { name, message: reason.message } : [];
      }),
    );
  }

  /** What can't be changed any more goes back to what is stored. Gives the reason. */
  #leaveLocked(today: Fields, before: readonly { name: keyof Fields }[]): string | undefined {
    const fields = this.fields();
    const known = new Set(before.map(({ name }) => name));
    const locked = this.#locked().filter(({ name }) => !known.has(name) && !isSameChoice(fields[name], today[name]));
    if (!locked.length) return undefined;
    this.fillIn(Object.fromEntries(locked.map(({ name }) => [name, today[name]])) as Partial<Fields>);
    return this.#texts.get(locked[0].message ?? "") || this.#texts.own("saveAgain");
  }

  /** Lets the fields show what the rules have against them by now, and says so. */
  #showWrong(): string | undefined {
    // They are locked while the form is being sent, and locked ones have no rules.
    this.#isJudging.set(true);
    try {
      return untracked(() => {
        const errors = this.tree().errorSummary();
        if (!errors.length) return undefined;
        // Some may have come with what others have stored.
        this.tree().markAsTouched();
        const shown = firstWrong(this.tree);
        const lead = () => shown?.fieldTree().focusBoundControl();
        afterNextRender(lead, { injector: this.#injector });
        return shown ? this.#texts.own("correctMarked") : (errors[0].message ?? this.#texts.own("saveAgain"));
      });
    } finally {
      this.#isJudging.set(false);
    }
  }
}
