/*
 * Changes passwords by three routes: for the signed-in user, for a holder of the right to change
 * those of others, and for the bearer of a mailed token. All three end in setPassword, which
 * stores a hash. For a forgotten password, ForgotPassword mails the token, CheckToken tells
 * whether it still holds, and UpdatePassword verifies it once more before writing.
 */
import type { Call, Handlers } from "../../call.ts";
import { hashPassword } from "../../data/passwords.ts";
import { Refusal, type Row } from "../../store.ts";
import { verify } from "../../token.ts";
import { has, need } from "../access.ts";
import { emailClaim, sendMail, sendResetLink } from "./mail.ts";
import { accountOf } from "./session.ts";

/** Passwords, which are kept as hashes only, and the mails that help to a new one. */

/** What the client gets for a wish to reset a password. */
const outcome = { notFound: 0, sent: 1, unauthorized: 2 };
/** The right to set the passwords of others. */
const changePasswords = 20110;

export const passwords: Handlers = {
  "POST Users/UpdatePassword": (call) => {
    const { Id, Password } = call.body as { Id: number; Password: string };
    if (Id !== call.session.userId) throw new Refusal(403, "Only the own password can be changed here.");
    setPassword(call, need(call, "auth", "User", Id), Password);
  },

  "POST Users/UpdatePasswordAsAdmin": (call) => {
    const { Id, Password } = call.body as { Id: number; Password: string };
    // The right is tested before the account is looked up, so a caller without it gets 403 whether
    // or not the Id exists.
    if (!has(call, changePasswords)) throw new Refusal(403, "The right to change passwords is missing.");
    setPassword(call, need(call, "auth", "User", Id), Password);
  },

  "POST Users/SendContactMail": ({ body }) => {
    const { Title, Body, EMail } = body as Record<string, string>;
    if (!EMail) throw new Refusal(400, "EMail is missing.");
    sendMail(EMail, Title, Body);
  },

  "POST Utilities/ForgotPassword": (call) => {
    const user = accountOf(call.db, (call.body as { Email: string }).Email);
    if (!user) return outcome.notFound;
    if (user["StatusId"] !== 1) return outcome.unauthorized;
    // The token carries the stored name, not the address as typed. UpdatePassword compares the two
    // exactly, so the Email sent there must match the stored spelling, capitals included.
    sendResetLink(call, user["UserName"]);
    return outcome.sent;
  },

  "POST Utilities/CheckToken": ({ body }) => {
    const claims = verify((body as { Token: string }).Token);
    if (claims === "expired") return "Token has expired";
    // A well signed token without the reset claim is invalid too, such as a sign-in token, which
    // keeps its address under "email".
    return claims?.[emailClaim] ? "Token is valid" : "Token is invalid";
  },

  "POST Utilities/UpdatePassword": (call) => {
    const { Password, Email, Token } = call.body as Record<string, string>;
    const claims = verify(Token);
    if (!claims || claims === "expired" || claims[emailClaim] !== Email)
      throw new Refusal(400, "The link is not valid for this address.");
    const user = accountOf(call.db, Email);
    // The status is read again because the account may have been closed since the link was mailed.
    if (user?.["StatusId"] !== 1) throw new Refusal(400, "The account is not active.");
    setPassword(call, user, Password);
  },
};

function setPassword({ db }: Call, user: Row, password: string): void {
  if (!password) throw new Refusal(400, "A password is missing.");
  db.table("auth", "User").update(user, { $password: hashPassword(password) });
}
