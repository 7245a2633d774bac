import { DestroyRef, inject, linkedSignal, type Signal, untracked } from "@angular/core";
import { type FieldTree, type SchemaPathTree, submit } from "@angular/forms/signals";

import { EditedForm, type StoredEntries } from "~/components/fields/edited-form";
import { leadToWrong } from "~/components/fields/form-widget/lead-to-wrong";
import type { Draft } from "~/models/draft";
import type { Merging } from "~/models/edit";
import type { HttpError } from "~/models/http-error";
import { isSameChoice } from "~/models/same";
import { InformationService } from "~/providers/platform/information.service";
import { InTurn } from "~/providers/rest/in-turn";
import { LateWrites } from "~/providers/rest/late-writes";
import { Today } from "~/providers/rest/today";
import { written } from "~/providers/rest/written";
import type { Sending } from "~/providers/session/sending";
import { Texts } from "~/providers/texts/texts";

/** How a record becomes a form and the form a record again, and what the rows of its lists are about. */
export type RecordForm<T, Fields extends object> = NoInfer<Merging<Fields>> & {
  /** What the form edits: a copy, of nothing for a new record. */
  draft: (record?: T) => Fields;
  rules?: (path: SchemaPathTree<Fields>) => void;
  /** Has the last word before anything is sent: gives the key of the notice that stops it. */
  check?: (fields: Fields) => string | undefined;
  /** What is sent. */
  body: (fields: Fields, record?: T) => Draft<T>;
  /** Pages without it only change what is stored. */
  add?: (body: Draft<T>) => Promise<T>;
  update: (body: Draft<T>, id: number) => Promise<T>;
  /** Gets the record as it is stored, with the state of a deleted one. Pages without it offer no deletion. */
  delete?: (body: Draft<T>, id: number) => Promise<T>;
};

/** The page whose record is edited. */
export interface EditedPage<T> {
  /** None for a new record. */
  readonly id: number | undefined;
  /** What all pages call this record by that may write it. */
  readonly address: string | undefined;
  readonly record: Signal<T | undefined>;
  readonly isEditing: Signal<boolean>;
  /** Reads the record as it is stored by now. */
  read: () => Promise<T | undefined>;
  /** Takes it in the place of the one that the page has. */
  show: (today: T) => void;
  whyNot: (what: "edit" | "delete") => string | undefined;
  /** The record is stored. Whoever waits for it no longer may have gone on. */
  stored: (record: T, isAwaited: boolean) => unknown;
}

const DELETED = 3;

/**
 * Edits the record of a page: what the user changes goes out with all else as others have left it by then, if the rules
 * still allow that, and one write after the other. Made where a component injects.
 */
export class RecordEditing<T extends { Id: number }, Fields extends object> {
  readonly #notices = inject(InformationService);
  readonly #texts = inject(Texts);
  readonly #today = inject(Today);
  /** Only another record makes another draft. Whatever else the draft looks at must not take away what is typed. */
  readonly #begun;
  readonly #form: EditedForm<Fields>;
  readonly #writes = inject(InTurn);
  readonly #late = inject(LateWrites);
  readonly #life = inject(DestroyRef);
  #giveUp = (): void => undefined;
  /** The id that a new record already has when the first of two back ends took it and the second didn't. */
  #givenId: Pick<Draft<T>, "Id"> = {};

  readonly tree: FieldTree<Fields>;

  constructor(
    private readonly page: EditedPage<T>,
    private readonly how: RecordForm<T, Fields>,
  ) {
    this.#begun = linkedSignal({ source: page.record, computation: (record) => untracked(() => how.draft(record)) });
    this.#form = new EditedForm(this.#begun, how, {
      rules: how.rules,
      isLocked: () => !page.isEditing(),
    });
    this.tree = this.#form.tree;
  }

  get mayDelete(): boolean {
    return !!this.how.delete;
  }

  /**
   * Drops what is typed, and the wait for an answer that doesn't come. What was sent without one may be stored, so it counts
   * until the record has been read anew.
   */
  cancel(): void {
    this.#giveUp();
    if (this.page.id === undefined) return this.restore();
    this.#form.fields.set(this.how.draft(this.page.record()));
    this.tree().reset();
  }

  /** Shows the record as the page has it. */
  restore(): void {
    this.#begun.set(this.how.draft(this.page.record()));
    this.tree().reset();
  }

  isEdited(): boolean {
    return this.#form.isEdited();
  }

  get sending(): Sending {
    return this.#form.sending;
  }

  fillIn(part: Partial<Fields>): void {
    this.#form.fillIn(part);
  }

  /** The user has chosen another value of a field. What means nothing with it goes, and comes back with the stored one. */
  renewBelow(field: keyof Fields, value: unknown): void {
    const { draft, below } = this.how;
    const stored = draft(this.page.record());
    const begun = isSameChoice(stored[field], value) ? stored : draft();
    const names = (Object.keys(begun) as (keyof Fields)[]).filter((name) => below?.[name]?.field === field);
    this.#form.fields.update((fields) => ({
      ...fields,
      ...(Object.fromEntries(names.map((name) => [name, begun[name]])) as Partial<Fields>),
    }));
  }

  /** Takes in what is stored by now, while the user goes on. */
  async catchUp(): Promise<void> {
    const { record, isEditing } = this.page;
    const former = record();
    const lost: string[] = [];
    // A save in between, or another read, knows more than this one.
    await this.#form.readAgain(this.#stored(), () => isEditing() && record() === former, lost);
    if (lost.length) this.#today.tellLost(lost);
  }

  /** Stores what the form holds. When that fails, all stays as it is typed. */
  async save(): Promise<void> {
    const action = () =>
      this.#while(async (isAwaited, goesOut) => {
        const problem = this.how.check?.(this.#form.fields());
        if (problem) return this.#notices.showSnackBar("error", this.#texts.get(problem));
        const { id } = this.page;
        if (id !== undefined && !(await this.#form.catchUp(this.#stored(), isAwaited))) return;
        goesOut();
        await this.#write((body) => (id === undefined ? this.how.add!(body) : this.how.update(body, id)), isAwaited);
      });
    await submit(this.tree, { action, onInvalid: leadToWrong });
  }

  /** Deletes the record, which others may have done or forbidden meanwhile. False where nothing could be tried. */
  async delete(): Promise<boolean> {
    let isOver = false;
    // What is typed goes with the record, right or wrong. Until then the form is locked as during a save.
    const action = () =>
      this.#while(async (isAwaited, goesOut) => {
        const today = await this.#form.readAgain(this.#stored(), isAwaited);
        if (!today) return void (isOver = today === null);
        const reason = this.page.whyNot("delete");
        if (reason) return this.#notices.showSnackBar("error", reason);
        const body = { ...this.how.body(this.how.draft(today), today), Id: today.Id, StatusId: DELETED };
        goesOut();
        await written(
          this.how.delete!(body, today.Id),
          () => this.#tellIfLeft(),
          (failure) => this.#tellIfLeft(failure),
        );
        // Refused or not: the list tells how the record stands now.
        isOver = true;
      });
    await submit(this.tree, { ignoreValidators: "all", action });
    if (isOver) this.restore();
    return isOver;
  }

  async #write(send: (body: Draft<T>) => Promise<T>, isAwaited: () => boolean): Promise<void> {
    const body = { ...this.how.body(this.#form.fields(), this.page.record()), ...this.#givenId };
    const next = (stored: T) => {
      this.#tellIfLeft();
      return this.page.stored(stored, isAwaited());
    };
    const isStored = await written(send(body), next, (failure) => this.#tellIfLeft(failure));
    if (!isStored) this.#givenId = { Id: body.Id };
  }

  /** What the user has gone on to may show the record as it was. Without an answer he is told to look whether it is stored. */
  #tellIfLeft(failure?: HttpError): void {
    if (this.#life.destroyed && (!failure || failure.isOvertaken)) this.#late.add();
  }

  /** The record that the page shows. */
  #stored(): StoredEntries<T, Fields> {
    const { record, read, show, whyNot } = this.page;
    const { draft, check } = this.how;
    const problemOf = (fields: Fields) => {
      const key = check?.(fields);
      return key && this.#texts.get(key);
    };
    return { record: record(), read, draft, show, whyNot: (fields) => whyNot("edit") ?? problemOf(fields) };
  }

  /** Begins once an earlier write has ended that was given up, and ends with its own, or with the user's patience. */
  async #while(write: (isAwaited: () => boolean, goesOut: () => void) => Promise<void>): Promise<void> {
    let [isAwaited, hasGoneOut] = [true, false];
    // What has yet to go out doesn't once its dialog was closed.
    const isWanted = () => isAwaited && (hasGoneOut || !this.#life.destroyed);
    const { promise, resolve } = Promise.withResolvers<void>();
    this.#giveUp = resolve;
    await this.#form.sending.run(async (goesOut) => {
      const out = () => {
        hasGoneOut = true;
        goesOut();
      };
      const sending = this.#writes.begin(this.page.address ?? this, async () => {
        if (isWanted()) await write(isWanted, out);
      });
      await Promise.race([sending, promise.then(() => (isAwaited = false))]);
    });
    isAwaited = false;
  }
}
