import { DestroyRef, Directive, inject, linkedSignal, type OnInit, signal, untracked } from "@angular/core";
import {
  type FieldTree,
  form,
  readonly,
  type ReadonlyFieldState,
  type SchemaPath,
  type SchemaPathTree,
  submit,
} from "@angular/forms/signals";
import { ActivatedRoute, Router } from "@angular/router";

import { BaseComponent } from "~/components/base.component";
import type { Abilities } from "~/models/abilities";
import type { Draft } from "~/models/draft";
import { HttpError } from "~/models/http-error";
import { QueryBuilder } from "~/models/query/query-builder";
import type { AbstractService } from "~/providers/entities/abstract-service";
import { InformationService } from "~/providers/platform/information.service";
import { Reading } from "~/providers/rest/reading";
import { Texts } from "~/providers/texts/texts";

/** What a page has to say about its record. */
export interface DetailDefinition {
  /** The address of the list, where giving up a new record leads. */
  link: string;
  /** Key of the name that the record's own tab has. */
  title: string;
  /** Related records that come along. */
  expand?: string;
  /** The rights to change a record and to add one. */
  edit: Abilities;
  add: Abilities;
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
  add: (body: Draft<T>) => Promise<T>;
  update: (body: Draft<T>, id: number) => Promise<T>;
}

/**
 * The base of detail pages, which show one record, edit it and add new ones. A page names its service, describes its
 * record and makes its form; `<zep-detail-page [page]="this">` shows them, with the page's fields inside.
 */
@Directive()
export abstract class BaseDetailPageComponent<T extends { Id: number }> extends BaseComponent implements OnInit {
  abstract readonly service: Pick<AbstractService<T>, "setQueryBuilder" | "getEntity">;
  abstract readonly detail: DetailDefinition;

  /** Made by `createForm`. */
  abstract readonly form: () => Pick<ReadonlyFieldState<unknown>, "submitting" | "valid">;

  protected readonly texts = inject(Texts);
  readonly #notices = inject(InformationService);
  readonly #router = inject(Router);
  readonly #route = inject(ActivatedRoute);
  readonly #life = inject(DestroyRef);
  readonly #reading = new Reading<T | undefined>();
  #restore = (): void => undefined;
  #store = (): Promise<boolean> => Promise.resolve(false);
  /** The id that a new record already has when the first of two back ends took it and the second didn't. */
  #begun: Pick<Draft<T>, "Id"> = {};

  /** What the address names: a record's id, or "new", which may also be a route of its own with its own right. */
  readonly id = this.#route.snapshot.paramMap.get("id") ?? "new";
  readonly isNew = this.id === "new";
  readonly isEditing = signal(this.isNew);
  readonly isLoading = this.#reading.isLoading;
  readonly failure = this.#reading.failure;
  /** The record as the back end has it. */
  readonly record = this.#reading.value;

  ngOnInit(): void {
    this.read();
  }

  /** Reads the record. An address that names none gets no answer from the back end, so it isn't asked. */
  read(): void {
    if (!/^\d+$/.test(this.id)) return;
    void this.#reading.start(() => this.load(Number(this.id)));
  }

  /** Pages whose form holds more than the record read that here, too: nothing is edited before all of it is there. */
  protected async load(id: number): Promise<T | undefined> {
    return (await this.#service().getEntity(id)).data;
  }

  /** Whether the user may store what the form holds. */
  maySave(): boolean {
    return this.zepIsAuthorized(this.isNew ? this.detail.add : this.detail.edit);
  }

  /** A reply that is still to come must not take away what is typed from now on. */
  edit(): void {
    this.#reading.set(this.record());
    this.isEditing.set(true);
  }

  cancel(): void {
    if (this.isNew) return void this.#router.navigate([this.detail.link]);
    this.isEditing.set(false);
    this.#restore();
    this.read();
  }

  /** Stores what the form holds. When that fails, all stays as it is typed. */
  async save(): Promise<void> {
    // Enter sends a form with a single field, whether it has a button or not.
    if (this.isEditing() && this.maySave() && !this.form().submitting()) await this.#store();
  }

  protected createForm<Fields extends object>(how: RecordForm<T, Fields>): FieldTree<Fields> {
    // Only another record makes another draft. Whatever else the draft looks at must not take away what is typed.
    const fields = linkedSignal({ source: this.record, computation: (record) => untracked(() => how.draft(record)) });
    const tree = form(fields, (path) => {
      // What would be typed during a save would be lost with the stored record that follows.
      readonly(path as SchemaPath<Fields>, ({ state }) => !this.isEditing() || state.submitting());
      how.rules?.(path);
    });
    this.#restore = () => {
      fields.set(how.draft(this.record()));
      tree().reset();
    };
    this.#store = () => submit(tree, () => this.#send(fields(), how));
    return tree;
  }

  async #send<Fields extends object>(fields: Fields, how: RecordForm<T, Fields>): Promise<void> {
    const problem = how.check?.(fields);
    if (problem) {
      this.#notices.showSnackBar("error", this.texts.get(problem));
      return;
    }
    const body = { ...how.body(fields, this.record()), ...this.#begun };
    try {
      this.#service();
      const stored = await (this.isNew ? how.add(body) : how.update(body, Number(this.id)));
      if (!this.#life.destroyed) await this.#show(stored);
    } catch (error) {
      this.#begun = { Id: body.Id };
      // The service has told the user.
      if (!(error instanceof HttpError)) throw error;
    }
  }

  async #show(stored: T): Promise<void> {
    if (this.isNew) {
      // The form counts as being sent until its page is gone, or another press would add the record again.
      await this.#router.navigate(["..", stored.Id], { relativeTo: this.#route, replaceUrl: true });
      return;
    }
    this.#reading.set(stored);
    this.isEditing.set(false);
    this.#restore();
  }

  /** The service with this page's query: pages share it. */
  #service() {
    return this.service.setQueryBuilder(new QueryBuilder().setSelect("*").setExpand(this.detail.expand));
  }
}
