import { Service } from "@angular/core";

import type { ForgotPasswordStatus } from "~/models/auth/forgot-password-status";
import { Configure } from "~/models/configure";
import type { RequestOptions } from "./api";
import { RestClient } from "./rest-client";

/** Requests to the authorisation back end. */
@Service()
export class AuthService extends RestClient {
  protected override address = () => Configure.AuthUrl;

  /** Asks for a token, with the caller's headers alone; gives the reply's body. */
  async postToken<T>(endpoint: string, body: string, options: RequestOptions): Promise<T> {
    const reply = await this.api.post<T>(`${this.address()}/${endpoint}`, body, options);
    return reply.body as T;
  }

  /** Starts the recovery of a forgotten password. The mail is on its way only when the answer says so. */
  forgetPasswordRequest(email: string): Promise<ForgotPasswordStatus> {
    return this.#ask("ForgotPassword", { Email: email });
  }

  /** Tells whether the link of a password mail still holds: "Token has expired" when it doesn't. */
  checkToken(token: string): Promise<string> {
    return this.#ask("CheckToken", { Token: token });
  }

  /** Given up like a read when no answer comes: to store the same password once more does no harm. */
  updatePassword(password: string, email: string, token: string): Promise<unknown> {
    return this.#ask("UpdatePassword", { Password: password, Email: email, Token: token });
  }

  async #ask<T>(name: string, question: unknown): Promise<T> {
    return (await this.ask<T>(`Utilities/${name}`, question)).body as T;
  }
}
