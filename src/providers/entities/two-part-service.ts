import { inject } from "@angular/core";

import { HttpError } from "~/models/http-error";
import { listOf, type Reply } from "~/models/response";
import { AuthService } from "~/providers/rest/auth.service";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService, type Outcome } from "./abstract-service";

/** What the back ends get of a new record. */
export interface NewParts {
  account: object;
  /** The changes that put an account right which an earlier try has left behind. */
  accountChanges: (id: number) => object;
  record: object;
  /** The same as changes of a record that is stored. */
  recordChanges: object;
  /** Finds the account that an earlier try has left behind, where it stands in the way of a second one. */
  findLeft?: () => Promise<number | undefined>;
}

/**
 * Records in two parts under one id: the account on the authorisation back end, which gives the id, and what describes
 * it on the system back end. Writes go to the first, then to the second, and end at the first failure.
 */
export abstract class TwoPartService<T> extends AbstractService<T> {
  protected readonly auth = inject(AuthService);

  protected constructor(private readonly set: string) {
    super(inject(SystemService), set);
  }

  /**
   * When only the second part fails, the caller's record keeps the id that the first gave. The next try then updates
   * that account instead of asking for one that exists. The second part may be stored, too, when only its reply was lost:
   * then it is changed.
   */
  protected async createParts(draft: { Id?: number }, parts: NewParts, outcome: Outcome): Promise<T> {
    return this.write(async () => {
      const begun = draft.Id;
      if (begun) {
        await this.auth.patch(`${this.set}/${begun}`, parts.accountChanges(begun));
        return this.addRecord(begun, parts).catch((refusal: unknown) => this.changeStored(begun, parts, refusal));
      }
      try {
        draft.Id = listOf<{ Id: number }>(await this.auth.post(this.set, parts.account))[0].Id;
      } catch (refusal) {
        return this.complete(draft, parts, refusal);
      }
      return this.addRecord(draft.Id, parts);
    }, outcome);
  }

  private addRecord(Id: number, { record }: NewParts): Promise<Reply<unknown>> {
    return this.restService.post(this.set + this.singleQuery(), { ...record, Id });
  }

  /**
   * An account whose second part was never stored is in no list, yet it has every further try refused. It stays untouched
   * until the system back end has taken the record: whoever has one there keeps his account.
   */
  private async complete(draft: { Id?: number }, parts: NewParts, refusal: unknown): Promise<Reply<unknown>> {
    const isRefused = refusal instanceof HttpError && !refusal.mayBeDone;
    const id = isRefused && (await parts.findLeft?.().catch(() => undefined));
    if (!id) throw refusal;
    const stored = await this.addRecord(id, parts).catch((error: unknown) => {
      throw statusOf(error) === 409 ? refusal : error;
    });
    draft.Id = id;
    await this.auth.patch(`${this.set}/${id}`, parts.accountChanges(id));
    return stored;
  }

  private async changeStored(id: number, { recordChanges }: NewParts, refusal: unknown): Promise<Reply<unknown>> {
    if (statusOf(refusal) !== 409) throw refusal;
    try {
      return await this.restService.patch(`${this.set}/${id}${this.singleQuery()}`, recordChanges);
    } catch (error) {
      // It was another record that stood in the way.
      throw statusOf(error) === 404 ? refusal : error;
    }
  }

  protected async changeParts(id: number, accountChanges: object, changes: object, outcome: Outcome): Promise<T> {
    const endPoint = `${this.set}/${id}${this.singleQuery()}`;
    return this.write(async () => {
      await this.auth.patch(`${this.set}/${id}`, accountChanges);
      return this.restService.patch(endPoint, changes);
    }, outcome);
  }
}

function statusOf(error: unknown): number | undefined {
  return error instanceof HttpError ? error.status : undefined;
}
