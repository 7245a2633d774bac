import {
  computed,
  DestroyRef,
  Directive,
  effect,
  inject,
  linkedSignal,
  type OnInit,
  untracked,
  type WritableSignal,
} from "@angular/core";
import {
  type FieldTree,
  form,
  readonly,
  type ReadonlyFieldState,
  type SchemaPath,
  type SchemaPathTree,
  submit,
} from "@angular/forms/signals";

import { BaseComponent } from "~/components/base.component";
import { isEdited } from "~/components/fields/form-widget/is-edited";
import { Questions } from "~/components/notices/questions/questions";
import type { Abilities } from "~/models/abilities";
import { addressId } from "~/models/address-id";
import type { Draft } from "~/models/draft";
import { isSame, rebased } from "~/models/rebased";
import type { AbstractService } from "~/providers/entities/abstract-service";
import { AppWindow } from "~/providers/platform/app-window";
import { InformationService } from "~/providers/platform/information.service";
import { Reading } from "~/providers/rest/reading";
import { reasonOf } from "~/providers/rest/reason";
import { written } from "~/providers/rest/written";
import { OpenForms } from "~/providers/session/open-forms";
import { Texts } from "~/providers/texts/texts";
import { AddressPlace, type PlacedPage, RecordPlace } from "./record-place";

/** What a page has to say about its record. Reasons are keys of texts; without one nothing stands in the way. */
export interface DetailDefinition<T> extends PlacedPage {
  /** Key of the name that the record's own tab or editor has. */
  title: string;
  /** What the address calls that tab among others; "detail" without one. */
  tab?: string;
  /** The rights to change a record and to add one. */
  edit: Abilities;
  add: Abilities;
  /** What stands in the window's title beside the page's name. */
  nameOf?: (record: T) => string;
  /** The page has that name above all of its tabs. */
  isHeaded?: boolean;
  whyNotEdit?: (record: T) => string | undefined;
  whyNotDelete?: (record: T) => string | undefined;
}

/** How a record becomes a form and the form a record again. */
export interface RecordForm<T, Fields extends object> {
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
}

const DELETED = 3;

/**
 * The base of all that shows one record, edits it and adds new ones. A page names its service, describes its record and
 * makes its form; a frame shows them, with the page's fields inside: `<zep-detail-page [page]="this">` at an address of
 * its own, `<zep-side-editor [page]="this">` beside a list, `<zep-record-dialog [page]="this">` in a dialog. A host of
 * another kind provides a `RecordPlace` of its own.
 */
@Directive()
export abstract class BaseDetailPageComponent<T extends { Id: number }> extends BaseComponent implements OnInit {
  /**
   * Reads and stores the record with the page's query, as `withRelated` gives it. What is no single record, such as the
   * values of a product, has none and a `load` of its own.
   */
  abstract readonly service: Pick<AbstractService<T>, "getEntity"> | null;
  abstract readonly detail: DetailDefinition<T>;

  /** Made by `createForm`. */
  abstract readonly form: () => Pick<ReadonlyFieldState<unknown>, "submitting" | "valid">;

  protected readonly texts = inject(Texts);
  readonly #notices = inject(InformationService);
  readonly #questions = inject(Questions);
  readonly #window = inject(AppWindow).ofPage();
  readonly #life = inject(DestroyRef);
  readonly #place = inject(RecordPlace, { optional: true }) ?? new AddressPlace();
  readonly #reading = new Reading<T | undefined>();
  #restore = (): void => undefined;
  #store = (): Promise<boolean> => Promise.resolve(false);
  #delete?: (record: T) => Promise<boolean>;
  #giveUp = (): void => undefined;
  /** The id that a new record already has when the first of two back ends took it and the second didn't. */
  #givenId: Pick<Draft<T>, "Id"> = {};

  /** The record's id, or "new". */
  readonly id = this.#place.id;
  readonly isNew = this.id === "new";
  /** The id of a stored record; none for a new one, nor where the address names no record. */
  readonly recordId = addressId(this.id);
  readonly isEditing = this.#place.isEditing;
  readonly isLoading = this.#reading.isLoading;
  readonly failure = this.#reading.failure;
  /** The record as the back end has it. */
  readonly record = this.#reading.value;
  /** All that the form holds has been read, so it can be shown. */
  readonly isReady = computed(() => !!this.record() || (this.isNew && !this.isLoading() && !this.failure()));
  /** The address names a record that doesn't exist. */
  readonly isMissing = computed(() => !this.isReady() && !this.isLoading() && !this.failure());

  constructor() {
    super();
    inject(OpenForms).add(() => this.isEditing() && this.maySave());
    effect(() => {
      const [record, { nameOf, isHeaded }] = [this.record(), this.detail];
      if (record && nameOf) this.#window.setRecord(nameOf(record), isHeaded ? "above" : "inForm");
    });
  }

  ngOnInit(): void {
    // Whoever goes from one record to the next while editing may lack the right to change that one.
    if (!this.maySave()) this.isEditing.set(this.isNew);
    void this.read();
  }

  /** Reads the record. An address that names none gets no answer from the back end, so it isn't asked. */
  async read(): Promise<void> {
    if (!this.isNew && this.recordId === undefined) return;
    const record = await this.#reading.start(() => this.load(this.recordId));
    if (!record || this.#life.destroyed) return;
    if (this.whyNot("edit")) this.isEditing.set(false);
  }

  /**
   * Pages whose form holds more than the record read that here, too, also for a new one, which has no id: nothing is
   * edited before all of it is there.
   */
  protected async load(id?: number): Promise<T | undefined> {
    return id === undefined ? undefined : (await this.service!.getEntity(id)).data;
  }

  /** Whether the user may store what the form holds. */
  maySave(): boolean {
    return this.zepIsAuthorized(this.isNew ? this.detail.add : this.detail.edit);
  }

  /** Whether the page can delete its record at all. */
  hasDelete(): boolean {
    return !this.isNew && !!this.#delete && this.maySave();
  }

  /** Why the stored record can't be changed or deleted. */
  whyNot(what: "edit" | "delete"): string | undefined {
    const record = this.record();
    const key = record && (what === "edit" ? this.detail.whyNotEdit : this.detail.whyNotDelete)?.(record);
    return key && this.texts.get(key);
  }

  edit(): void {
    const reason = this.whyNot("edit");
    if (reason) return this.#notices.showSnackBar("error", reason);
    // A reply that is still to come must not take away what is typed from now on.
    this.#reading.set(this.record());
    this.isEditing.set(true);
  }

  /** Drops what is typed, and the wait for an answer that doesn't come. */
  cancel(): void {
    this.#giveUp();
    if (this.isNew) return this.leave();
    this.isEditing.set(false);
    this.#restore();
    void this.read();
  }

  leave(): void {
    this.#place.leave(this.detail);
  }

  /** Stores what the form holds. When that fails, all stays as it is typed. */
  async save(): Promise<void> {
    // Enter sends a form with a single field, whether it has a button or not.
    if (this.isEditing() && this.maySave()) await this.#store();
  }

  /** Asks, deletes the stored record and leaves. */
  async delete(): Promise<void> {
    const [record, reason] = [this.record(), this.whyNot("delete")];
    if (reason) return this.#notices.showSnackBar("error", reason);
    if (!record || !this.hasDelete() || !(await this.#questions.confirmDelete())) return;
    // Refused or not: the list tells how the record stands now.
    if (await this.#delete!(record)) this.leave();
  }

  protected createForm<Fields extends object>(how: RecordForm<T, Fields>): FieldTree<Fields> {
    // Only another record makes another draft. Whatever else the draft looks at must not take away what is typed.
    const fields = linkedSignal({ source: this.record, computation: (record) => untracked(() => how.draft(record)) });
    const tree = form(fields, (path) => {
      // What would be typed during a save would be lost with the stored record that follows.
      readonly(path as SchemaPath<Fields>, ({ state }) => !this.isEditing() || state.submitting());
      how.rules?.(path);
    });
    this.#place.hold?.(() => isEdited(tree()));
    this.#restore = () => {
      fields.set(how.draft(this.record()));
      tree().reset();
    };
    this.#store = () => submit(tree, async () => void (await this.#send(fields, how)));
    const { delete: remove } = how;
    if (remove) {
      this.#delete = (record) => {
        const body = { ...how.body(how.draft(record), record), Id: record.Id, StatusId: DELETED };
        // What is typed goes with the record, right or wrong. Until then the form is locked as during a save.
        return submit(tree, {
          ignoreValidators: "all",
          action: () => this.#await(written(remove(body, record.Id))),
        });
      };
    }
    return tree;
  }

  async #send<Fields extends object>(fields: WritableSignal<Fields>, how: RecordForm<T, Fields>): Promise<void> {
    const problem = how.check?.(fields());
    if (problem) return this.#notices.showSnackBar("error", this.texts.get(problem));
    let isAwaited = true;
    const send = async () => {
      if (!this.isNew && !(await this.#catchUp(fields, how, () => isAwaited))) return;
      const body = { ...how.body(fields(), this.record()), ...this.#givenId };
      const write = this.isNew ? how.add!(body) : how.update(body, Number(this.id));
      const isStored = await written(write, (stored) => (isAwaited ? this.#show(stored) : this.#follow(stored)));
      if (!isStored) this.#givenId = { Id: body.Id };
    };
    await this.#await(send());
    isAwaited = false;
  }

  /**
   * Lays what the user has changed over the record as it is stored by now, so that nothing is undone that others have
   * changed since. False when that can't be known, or nobody waits for it any more.
   */
  async #catchUp<Fields extends object>(
    fields: WritableSignal<Fields>,
    how: RecordForm<T, Fields>,
    isAwaited: () => boolean,
  ): Promise<boolean> {
    const [record, before] = [this.record(), how.draft(this.record())];
    let today: T | undefined;
    try {
      today = await this.load(this.recordId);
    } catch (error) {
      const reason = `${this.texts.own("recordFailed")}: ${reasonOf(error, this.texts)}`;
      if (isAwaited()) this.#notices.showSnackBar("error", reason);
      return false;
    }
    if (!isAwaited()) return false;
    if (!today || isSame(record, today)) return true;
    const typed = rebased(before, fields(), how.draft(today));
    this.#reading.set(today);
    fields.set(typed);
    return true;
  }

  /** Ends with a write, or with the user's patience. */
  #await(write: Promise<unknown>): Promise<void> {
    const { promise, resolve } = Promise.withResolvers<void>();
    this.#giveUp = resolve;
    return Promise.race([write.then(() => undefined), promise]);
  }

  async #show(stored: T): Promise<void> {
    // The form counts as being sent until its page is gone, or another press would add the record again.
    if (this.isNew) return void (await this.#place.added(stored, this.detail));
    this.#place.changed(stored, this.detail);
    if (this.#life.destroyed) return;
    this.#reading.set(stored);
    this.isEditing.set(!!this.detail.editsChanged);
    this.#restore();
  }

  /** What was given up is stored after all. What is typed since then stays. */
  #follow(stored: T): void {
    this.#place.changed(stored, this.detail);
    if (!this.isNew && !this.#life.destroyed && !this.isEditing()) void this.read();
  }
}
