import { inject } from "@angular/core";

import { Configure } from "~/models/configure";
import type { Draft } from "~/models/draft";
import { HttpError } from "~/models/http-error";
import { Conditions } from "~/models/query/conditions";
import { QueryBuilder } from "~/models/query/query-builder";
import { listOf, type Reply, Response } from "~/models/response";
import { InformationService } from "~/providers/platform/information.service";
import { READ_TIMEOUT, REPORT_TIMEOUT } from "~/providers/rest/api";
import { failedWith } from "~/providers/rest/reason";
import type { RestClient } from "~/providers/rest/rest-client";
import { Overtaken, type Standing, Today } from "~/providers/rest/today";
import type { OwnText } from "~/providers/texts/own-texts";
import { Texts } from "~/providers/texts/texts";

/** The texts that tell how a write went, by key. */
export interface Outcome {
  success?: string;
  error: string;
  /** Label of a button on the success notice. */
  action?: string;
  /** Shown alone when a create is refused because the record exists. */
  conflict?: string;
  /** The error text alone, without what the server said. */
  plain?: boolean;
  /**
   * Another try stores nothing twice, so nobody has to look first whether this one got through. So it is for changes
   * of what is stored, where nothing else is said.
   */
  isRepeatable?: boolean;
  /** Nothing is stored, but something is removed, or done to a record. */
  does?: "removal" | "command";
}

/** The lists of a record that hold a row for each language, such as its names. */
type ListInLanguages<R> = {
  [List in keyof R & string]-?: NonNullable<R[List]> extends readonly { LanguageCode: string }[] ? List : never;
}[keyof R & string];

/**
 * The base of all entity services, one for each entity set of a back end. Callers hand their query over right where they
 * read or write, `service.setQueryBuilder(query).fetch()`, or keep the service that they get for it.
 */
export abstract class AbstractService<T> {
  protected readonly notices = inject(InformationService);
  protected readonly texts = inject(Texts);
  protected readonly where = new Conditions<T>();
  private readonly today = inject(Today);
  private name: string;
  private endPoint: string;

  /** `queryBuilder` is the query of those who hand none over. Most sets have none, and then nothing is sent. */
  protected constructor(
    protected readonly restService: RestClient,
    name: string,
    private queryBuilder?: QueryBuilder,
  ) {
    this.name = name;
    this.endPoint = name;
  }

  setEntityServiceName(name: string): void {
    this.name = name;
    this.endPoint = name;
  }

  getEntityServiceName(): string {
    return this.name;
  }

  setEndPoint(endPoint: string): void {
    this.endPoint = endPoint;
  }

  getEndPoint(): string {
    return this.endPoint;
  }

  /** The service for this caller alone: no other's query counts there, whatever is awaited in between. */
  setQueryBuilder(queryBuilder: QueryBuilder): this {
    const own = Object.create(this) as this;
    own.queryBuilder = queryBuilder;
    return own;
  }

  /** The same for who shows or stores whole records, with the related ones that `expand` names. */
  withRelated(expand?: string | ((service: this) => string)): this {
    const related = typeof expand === "function" ? expand(this) : expand;
    return this.setQueryBuilder(new QueryBuilder().setSelect("*").setExpand(related));
  }

  getQueryBuilder(): QueryBuilder | undefined {
    return this.queryBuilder;
  }

  async fetch(): Promise<Response<T>> {
    return this.readList(this.endPoint);
  }

  async getEntity(id: number | string): Promise<Response<T>> {
    return this.read(`${this.endPoint}/${id}${this.singleQuery()}`);
  }

  /** Reads a list at an address of the back end with the query in force, or with one of its own. */
  protected async readList<R = T>(endPoint: string, query = this.query()): Promise<Response<R>> {
    return this.read(`${endPoint}${query.getQuery()}`, query.isWhole ? REPORT_TIMEOUT : READ_TIMEOUT);
  }

  /** Reads a list whose query is written out. */
  protected async read<R = T>(endPoint: string, timeout = READ_TIMEOUT): Promise<Response<R>> {
    const { body, status } = await this.restService.get(endPoint, { timeout });
    return new Response<R>(body, status);
  }

  /** The same, giving the rows alone. */
  protected async readRows<R = T>(endPoint: string): Promise<R[]> {
    return (await this.read<R>(endPoint)).dataList;
  }

  /** Just the rows that a query asks for, in the set or at another address, with the way to those behind a full page. */
  async find<R = T>(query: QueryBuilder, endPoint = this.endPoint): Promise<R[]> {
    const { dataList, totalCount } = await this.readList<R>(endPoint, query);
    const end = (query.skip ?? 0) + dataList.length;
    if (!query.top || !dataList.length || end >= totalCount) return dataList;
    // Whoever goes on may have far to go.
    const next = Object.assign(query.within(), { skip: end, top: 2 * query.top });
    return Object.assign(dataList, { more: () => this.find<R>(next, endPoint) });
  }

  /** Reads a bare value: a record, a list without its count, a number. */
  protected async readBody<R>(endPoint: string, timeout = READ_TIMEOUT): Promise<R> {
    return (await this.restService.get<R>(endPoint, { timeout })).body as R;
  }

  /** A read that the back end wants posted. */
  protected async ask<R = T>(endPoint: string, question: unknown = null, timeout?: number): Promise<Response<R>> {
    const { body, status } = await this.restService.ask(endPoint, question, timeout);
    return new Response<R>(body, status);
  }

  protected query(): QueryBuilder {
    if (!this.queryBuilder) throw new Error(`${this.name} was given no query.`);
    return this.queryBuilder;
  }

  protected singleQuery(): string {
    return this.query().getQueryForSingle();
  }

  /** Expands the names of this or another record in the languages that the user may get to see. */
  expandNames<R = T>(list: ListInLanguages<R>): string {
    return Configure.getTranslateFilter(list, this.texts);
  }

  /**
   * Stores a new record and gives it as the back end has it. The fields that the back end sets itself come off the
   * caller's record, too: it is a new one from now on, whether this try succeeds or the next.
   */
  protected async create(record: Draft<T>, outcome: Outcome, serverSet = ["Id", "CreatedTime"]): Promise<T> {
    return this.post(this.endPoint + this.singleQuery(), record, outcome, serverSet);
  }

  /** The same for sets that take no query with a new record. */
  protected createWithoutQuery(record: Draft<T>, outcome: Outcome, serverSet: string[] = []): Promise<T> {
    return this.post(this.endPoint, record, outcome, serverSet);
  }

  private post(endPoint: string, record: Draft<T>, outcome: Outcome, serverSet: string[]): Promise<T> {
    for (const field of serverSet) Reflect.deleteProperty(record, field);
    return this.write(() => this.restService.post(endPoint, record), outcome);
  }

  /** Changes a record and gives it as the back end has it then. */
  protected async change(id: number, body: unknown, outcome: Outcome): Promise<T> {
    const endPoint = `${this.endPoint}/${id}${this.singleQuery()}`;
    return this.write(() => this.restService.patch(endPoint, body), outcome);
  }

  /** Removes a record for good. */
  protected async remove(endPoint: string, outcome: Outcome): Promise<true> {
    await this.report(() => this.restService.delete(endPoint), { ...outcome, does: "removal" });
    return true;
  }

  /**
   * Does something to a record that goes by how it was shown. Others may have been quicker, or an earlier try whose answer
   * was lost: then nothing is sent, and the user is told how the record stands.
   */
  protected command<R extends { Id: number }>(
    shown: Partial<R> & { Id: number },
    standing: Standing<R> & { expand?: string },
    request: () => Promise<Reply<unknown>>,
    outcome: Outcome,
  ): Promise<unknown> {
    const query = new QueryBuilder().setSelect("*").setExpand(standing.expand).getQueryForSingle();
    const read = async () => (await this.read<R>(`${this.endPoint}/${shown.Id}${query}`)).data;
    return this.report(
      async () => {
        await this.today.expect(read, shown, standing);
        return request();
      },
      { does: "command", ...outcome },
    );
  }

  /** Sends a write, tells how it went, and gives the first record that came back. */
  protected async write<R = T>(request: () => Promise<Reply<unknown>>, outcome: Outcome): Promise<R> {
    return this.report(async () => listOf<R>(await request())[0], outcome);
  }

  /** The same, giving all records that came back. */
  protected async writeList<R = T>(request: () => Promise<Reply<unknown>>, outcome: Outcome): Promise<R[]> {
    return this.report(async () => listOf<R>(await request()), outcome);
  }

  /** The same, giving the reply's body as it is. */
  protected async writeBody<R>(request: () => Promise<Reply<unknown>>, outcome: Outcome): Promise<R> {
    return this.report(async () => (await request()).body as R, outcome);
  }

  /**
   * Waits for several writes at once, made with the service that it hands over. A notice takes the place of the one before,
   * so they tell one outcome after the last reply: what failed, if anything did.
   */
  async together<R>(writes: (service: this) => readonly Promise<R>[]): Promise<R[]> {
    const told: Parameters<InformationService["showSnackBar"]>[] = [];
    const notices: Pick<InformationService, "showSnackBar"> = {
      showSnackBar: (...notice) => {
        // That there is no answer yet can't wait for it.
        if (notice[0] === "warning") this.notices.showSnackBar(...notice);
        else told.push(notice);
      },
    };
    const results = await Promise.all(writes(Object.assign(Object.create(this) as this, { notices })));
    const outcome = told.find(([kind]) => kind === "error") ?? told.at(-1);
    if (outcome) this.notices.showSnackBar(...outcome);
    return results;
  }

  /** Tells how a write went before whoever asked for it goes on, and meanwhile when the answer doesn't come. */
  protected async report<R>(write: () => Promise<R>, outcome: Outcome): Promise<R> {
    const silence = setTimeout(
      () => this.notices.showSnackBar("warning", this.texts.own("stillNoAnswer")),
      READ_TIMEOUT + 500,
    );
    try {
      const result = await write();
      if (outcome.success) this.notices.showSnackBar("success", this.texts.get(outcome.success), outcome.action);
      return result;
    } catch (error) {
      this.notices.showSnackBar("error", this.failureText(error, outcome));
      throw error;
    } finally {
      clearTimeout(silence);
    }
  }

  protected failureText(error: unknown, outcome: Outcome): string {
    const { error: key, conflict, plain, does } = outcome;
    if (error instanceof Overtaken) return error.reason;
    if (error instanceof HttpError) {
      if (conflict && error.status === 409) return this.texts.get(conflict);
      if (does === "removal" && error.status === 404) return this.texts.own("goneBefore");
      if (error.mayBeDone) return this.texts.own(unconfirmed(error, outcome));
    }
    return plain ? this.texts.get(key) : failedWith(error, this.texts) + this.texts.get(key);
  }
}

/** What is told of a write when nobody knows whether it got through. */
function unconfirmed(
  { unconfirmed: method }: HttpError,
  { does, isRepeatable = method === "PATCH" }: Outcome,
): OwnText {
  if (does) return "mayBeDone";
  return isRepeatable ? "storeAgain" : "mayBeStored";
}
