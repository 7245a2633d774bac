import { isOutOfRoom } from "~/models/can-store";
import { HttpError, serverSaid } from "~/models/http-error";
import type { Texts } from "~/providers/texts/texts";

/** Why something could not be read or kept, in one line for the user. */
export function reasonOf(error: unknown, texts: Texts): string {
  if (isOutOfRoom(error)) return texts.own("storageFull");
  // An answer of success whose content can't be read comes as an error, too.
  const isUnreadable = !(error instanceof HttpError) || (error.status >= 200 && error.status < 300);
  if (isUnreadable) return texts.own("unreadable");
  return error.status === 0 ? String(error.error) : texts.own("refused", { status: error.status });
}

/** What stands before the text of an error notice. A page that a proxy has sent in the server's place says nothing to users. */
export function failedWith(error: unknown, texts: Texts): string {
  const isPage = error instanceof HttpError && typeof error.error === "string" && /^\s*</.test(error.error);
  return isPage ? `${reasonOf(error, texts)} ` : serverSaid(error);
}
