import { isOutOfRoom } from "~/models/can-store";
import { HttpError } from "~/models/http-error";
import type { Texts } from "~/providers/texts/texts";

/** Why something could not be read or kept, in one line for the user. */
export function reasonOf(error: unknown, texts: Texts): string {
  if (isOutOfRoom(error)) return texts.own("storageFull");
  // An answer of success whose content can't be read comes as an error, too.
  const isUnreadable = !(error instanceof HttpError) || (error.status >= 200 && error.status < 300);
  if (isUnreadable) return texts.own("unreadable");
  return error.status === 0 ? String(error.error) : texts.own("refused", { status: error.status });
}
