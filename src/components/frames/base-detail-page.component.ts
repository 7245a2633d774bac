import { computed, DestroyRef, Directive, effect, inject, type OnInit, untracked } from "@angular/core";
import type { FieldTree, ReadonlyFieldState } from "@angular/forms/signals";

import { BaseComponent } from "~/components/base.component";
import { Questions } from "~/components/notices/questions/questions";
import type { Abilities } from "~/models/abilities";
import { addressId } from "~/models/address-id";
import type { AbstractService } from "~/providers/entities/abstract-service";
import { AppWindow } from "~/providers/platform/app-window";
import { InformationService } from "~/providers/platform/information.service";
import { LateWrites } from "~/providers/rest/late-writes";
import { Reading } from "~/providers/rest/reading";
import { type OpenForm, OpenForms } from "~/providers/session/open-forms";
import { Texts } from "~/providers/texts/texts";
import { RecordEditing, type RecordForm } from "./record-editing";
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
  /** What stands in the window's title beside the page's name, and in the question before the record is deleted. */
  nameOf?: (record: T) => string;
  /** The page has that name above all of its tabs. */
  isHeaded?: boolean;
  whyNotEdit?: (record: T) => string | undefined;
  whyNotDelete?: (record: T) => string | undefined;
}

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
  abstract readonly service: Pick<AbstractService<T>, "getEntity" | "getEndPoint"> | null;
  abstract readonly detail: DetailDefinition<T>;

  /** Made by `createForm`. */
  abstract readonly form: () => Pick<ReadonlyFieldState<unknown>, "submitting" | "valid">;

  protected readonly texts = inject(Texts);
  readonly #notices = inject(InformationService);
  readonly #questions = inject(Questions);
  readonly #window = inject(AppWindow).ofPage();
  readonly #forms = inject(OpenForms);
  readonly #life = inject(DestroyRef);
  readonly #place = inject(RecordPlace, { optional: true }) ?? new AddressPlace();
  readonly #reading = new Reading<T | undefined>();
  #editing?: Pick<
    RecordEditing<T, object>,
    "mayDelete" | "cancel" | "restore" | "fillIn" | "renewBelow" | "catchUp" | "save" | "delete"
  >;

  #open?: OpenForm;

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
    effect(() => {
      const [record, { nameOf, isHeaded }] = [this.record(), this.detail];
      if (record && nameOf) this.#window.setRecord(nameOf(record), isHeaded ? "above" : "inForm");
    });
    const late = inject(LateWrites);
    const before = late.count();
    effect(() => {
      if (late.count() !== before) untracked(() => this.#readAgain());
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
    return !this.isNew && !!this.#editing?.mayDelete && this.maySave();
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
    this.#editing?.cancel();
    if (this.isNew) return this.leave();
    this.isEditing.set(false);
    void this.read();
  }

  leave(): void {
    this.#place.leave(this.detail);
  }

  /** The same for whoever may have pressed beside the button that he meant. */
  async close(): Promise<void> {
    if (!this.#open || (await this.#questions.mayLeave([this.#open]))) this.leave();
  }

  /** Stores what the form holds. When that fails, all stays as it is typed. */
  async save(): Promise<void> {
    // Enter sends a form with a single field, whether it has a button or not.
    if (this.isEditing() && this.maySave()) await this.#editing?.save();
  }

  /** Asks, deletes the stored record and leaves. */
  async delete(): Promise<void> {
    const [record, reason] = [this.record(), this.whyNot("delete")];
    if (reason) return this.#notices.showSnackBar("error", reason);
    if (!record || !this.hasDelete()) return;
    if (!(await this.#questions.confirmDelete(this.detail.nameOf?.(record) ?? ""))) return;
    if (await this.#editing!.delete()) this.leave();
  }

  protected createForm<Fields extends object>(how: RecordForm<T, Fields>): FieldTree<Fields> {
    const editing = new RecordEditing<T, Fields>(
      {
        id: this.isNew ? undefined : this.recordId,
        address: this.isNew || !this.service ? undefined : `${this.service.getEndPoint()}/${this.recordId}`,
        record: this.record,
        isEditing: this.isEditing,
        read: () => this.load(this.recordId),
        show: (today) => this.#reading.set(today),
        whyNot: (what) => this.whyNot(what),
        stored: (record, isAwaited) => (isAwaited ? this.#show(record) : this.#follow(record)),
      },
      how,
    );
    this.#editing = editing;
    this.#open = { isEdited: () => this.isEditing() && this.maySave() && editing.isEdited(), sending: editing.sending };
    this.#forms.add(this.#open);
    this.#place.hold?.(this.#open);
    return editing.tree;
  }

  /** Puts something into the page's form that is no change of the user's, such as what was read for a choice. */
  protected fillIn<Fields extends object>(_form: FieldTree<Fields>, part: Partial<Fields>): void {
    this.#editing?.fillIn(part);
  }

  /** To be called with each value that the user chooses for a field that others are `below`. */
  protected renewBelow<Fields extends object>(_form: FieldTree<Fields>, field: keyof Fields, value: unknown): void {
    this.#editing?.renewBelow(field as never, value);
  }

  /** Takes in what is stored by now, while the user goes on editing. */
  protected async catchUp(): Promise<void> {
    await this.#editing?.catchUp();
  }

  async #show(stored: T): Promise<void> {
    // The form counts as being sent until its page is gone, or another press would add the record again.
    if (this.isNew) return void (await this.#place.added(stored, this.detail));
    this.#place.changed(stored, this.detail);
    if (this.#life.destroyed) return;
    this.#reading.set(stored);
    this.isEditing.set(!!this.detail.editsChanged);
    this.#editing?.restore();
  }

  /** What was given up is stored after all. What is typed since then stays. */
  #follow(stored: T): void {
    this.#place.changed(stored, this.detail);
    this.#readAgain();
  }

  /** What is being edited is laid over what is stored before it is. */
  #readAgain(): void {
    if (!this.isNew && !this.#life.destroyed && !this.isEditing()) void this.read();
  }
}
