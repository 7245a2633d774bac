import { HttpError } from "~/models/http-error";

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
