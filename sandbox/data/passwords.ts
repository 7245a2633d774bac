/*
 * Hashes passwords with scrypt and checks them by hashing again with the stored salt.
 */
import { randomBytes, scryptSync, timingSafeEqual } from "node:crypto";

/** Salted hash of a password, as `salt:hash`. */
export function hashPassword(password: string, salt = randomBytes(16).toString("hex")): string {
  return `${salt}:${scryptSync(password, salt, 32).toString("hex")}`;
}

export function checkPassword(password: string, stored: string): boolean {
  const [salt, hash] = stored.split(":");
  // Without a hash part the answer is false, and scrypt is not run.
  return !!hash && timingSafeEqual(scryptSync(password, salt, 32), Buffer.from(hash, "hex"));
}
