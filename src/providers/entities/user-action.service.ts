import { inject, Service } from "@angular/core";

import type { UserAction } from "~/models/auth/records";
import { Configure } from "~/models/configure";
import type { Draft } from "~/models/draft";
import { listOf } from "~/models/response";
import { AuthService } from "~/providers/rest/auth.service";
import { AbstractService } from "./abstract-service";

/** The activity log: which pages users opened or were refused. */
@Service()
export class UserActionService extends AbstractService<UserAction> {
  constructor() {
    super(inject(AuthService), "UserActions");
  }

  /** Records an action of the signed-in user; there is nothing to record of anybody else. */
  async addUserAction(userAction: Draft<UserAction>): Promise<UserAction | undefined> {
    if (!Configure.UserToken) return undefined;
    const reply = await this.restService.post(`UserActions${this.singleQuery()}`, userAction);
    return listOf<UserAction>(reply)[0];
  }
}
