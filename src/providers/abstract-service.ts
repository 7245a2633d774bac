import { inject } from '@angular/core';

import { HttpError, serverSaid } from '~/models/http-error';
import { type QueryBuilder } from '~/models/query-builder';
import { listOf, Response } from '~/models/response';
import { InformationService } from '~/providers/information/information.service';
import { type Reply } from '~/providers/rest/api';
import { type RestClient } from '~/providers/rest/rest-client';
import { Texts } from '~/providers/texts';

/** The texts that tell how a write went, by key. */
export interface Outcome {
  success?: string;
  error: string;
  /** Shown alone when a create is refused because the record exists. */
  conflict?: string;
  /** The error text alone, without what the server said. */
  plain?: boolean;
}

/**
 * The base of all entity services, one for each entity set of a back end. It keeps nothing but the query builder last
 * handed to it, so callers hand theirs over right where they read or write: `service.setQueryBuilder(query).fetch()`.
 */
export abstract class AbstractService<T> {
  protected readonly notices = inject(InformationService);
  protected readonly texts = inject(Texts);
  #name: string;
  #endPoint: string;
  #queryBuilder?: QueryBuilder;

  protected constructor(
    protected readonly restService: RestClient,
    name: string,
  ) {
    this.#name = name;
    this.#endPoint = name;
  }

  setEntityServiceName(name: string): void {
    this.#name = name;
    this.#endPoint = name;
  }

  getEntityServiceName = () => this.#name;

  setEndPoint(endPoint: string): void {
    this.#endPoint = endPoint;
  }

  getEndPoint = () => this.#endPoint;

  setQueryBuilder(queryBuilder: QueryBuilder): this {
    this.#queryBuilder = queryBuilder;
    return this;
  }

  getQueryBuilder = () => this.#queryBuilder;

  async fetch(): Promise<Response<T>> {
    return this.readList(this.#endPoint);
  }

  async getEntity(id: number | string): Promise<Response<T>> {
    const { body, status } = await this.restService.get(`${this.#endPoint}/${id}${this.singleQuery()}`);
    return new Response<T>(body, status);
  }

  /** Reads a list at an address of the back end with the query in force, or with one of its own. */
  protected async readList<R = T>(endPoint: string, query = this.query()): Promise<Response<R>> {
    const { body, status } = await this.restService.get(`${endPoint}${query.getQuery()}`);
    return new Response<R>(body, status);
  }

  /** What a picker finds: the rows of the set that a query of the search's own asks for. */
  protected async find<R = T>(query: QueryBuilder): Promise<R[]> {
    return (await this.readList<R>(this.#endPoint, query)).dataList;
  }

  protected query(): QueryBuilder {
    if (!this.#queryBuilder) throw new Error(`${this.#name} was given no query.`);
    return this.#queryBuilder;
  }

  protected singleQuery(): string {
    return this.query().getQueryForSingle();
  }

  /** Sends a write, tells how it went, and gives the record that came back. */
  protected async write<R = T>(request: () => Promise<Reply<unknown>>, outcome: Outcome): Promise<R> {
    return this.report(async () => listOf<R>((await request()).body)[0], outcome);
  }

  /** Tells how a write went before whoever asked for it goes on. */
  protected async report<R>(write: () => Promise<R>, outcome: Outcome): Promise<R> {
    try {
      const result = await write();
      if (outcome.success) this.notices.showSnackBar('success', this.texts.get(outcome.success));
      return result;
    } catch (error) {
      this.notices.showSnackBar('error', this.#failureText(error, outcome));
      throw error;
    }
  }

  #failureText(error: unknown, { error: key, conflict, plain }: Outcome): string {
    if (conflict && error instanceof HttpError && error.status === 409) return this.texts.get(conflict);
    return plain ? this.texts.get(key) : serverSaid(error) + this.texts.get(key);
  }
}
