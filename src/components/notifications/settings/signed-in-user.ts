/*
 * Asks the session for its user and rejects when there is none, so that callers needn't check for
 * null.
 */
import type { User } from "~/models/system/records";
import type { TokenStorage } from "~/providers/session/token-storage.service";

/** Whose settings they are. */
export async function signedInUser(session: Pick<TokenStorage, "getUser">): Promise<User> {
  const user = await session.getUser();
  if (!user) throw new Error("Nobody is signed in.");
  return user;
}
