import { HttpError } from "~/models/http-error";
import type { Response } from "~/models/response";
import { READ_TIMEOUT } from "./api";

/**
 * Waits for a write of an entity service, which tells the user how it went. True when it went through and `next` has
 * ended with what came back; after a failure `otherwise` has.
 */
export async function written<T>(
  write: Promise<T>,
  next?: (stored: T) => unknown,
  otherwise?: (failure: HttpError) => unknown,
): Promise<boolean> {
  let stored: T;
  try {
    stored = await write;
  } catch (error) {
    if (!(error instanceof HttpError)) throw error;
    await otherwise?.(error);
    return false;
  }
  await next?.(stored);
  return true;
}

/**
 * The same for what is done to an entry of a list, such as its removal. `readAnew` follows wherever the list may tell
 * something else by now: also when no answer came, and when others had been quicker.
 */
export function followed(write: Promise<unknown>, readAnew: () => unknown): Promise<boolean> {
  return written(write, readAnew, (failure) => (failure.isOvertaken ? readAnew() : undefined));
}

/** Whether a record is gone after its removal. Where the answer doesn't tell, it is looked for. */
export async function removed(removal: Promise<unknown>, find: () => Promise<Response<unknown>>): Promise<boolean> {
  try {
    await removal;
    return true;
  } catch (error) {
    if (!(error instanceof HttpError)) throw error;
    if (!error.mayBeDone) return error.status === 404;
  }
  // What can't be found out stays: another try tells.
  return find().then(
    ({ data }) => !data,
    () => false,
  );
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
