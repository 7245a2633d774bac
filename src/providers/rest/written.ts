import { HttpError } from "~/models/http-error";
import { READ_TIMEOUT } from "./api";

/**
 * Waits for a write of an entity service, which tells the user how it went. True when it went through and `next` has
 * ended with what came back.
 */
export async function written<T>(write: Promise<T>, next?: (stored: T) => unknown): Promise<boolean> {
  let stored: T;
  try {
    stored = await write;
  } catch (error) {
    if (!(error instanceof HttpError)) throw error;
    return false;
  }
  await next?.(stored);
  return true;
}

/**
 * Waits for a write no longer than users are asked to. Forms that have nothing to cancel are free again then, and what is
 * typed there can be sent once more. The service tells of the silence just before. Gives nothing then. As long as the
 * user himself is being asked something, he isn't kept waiting.
 */
export async function patiently<T>(write: Promise<T>, isAsking = () => false): Promise<T | undefined> {
  const over = Symbol();
  for (;;) {
    const wasAsking = isAsking();
    const { promise: patience, resolve } = Promise.withResolvers<typeof over>();
    const timer = setTimeout(() => resolve(over), READ_TIMEOUT + 1000);
    const first = await Promise.race([write, patience]).finally(() => clearTimeout(timer));
    if (first !== over) return first;
    if (!(wasAsking || isAsking())) return undefined;
  }
}
