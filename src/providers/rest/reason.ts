import { isOutOfRoom } from "~/models/can-store";
import { HttpError } from "~/models/http-error";
import type { Texts } from "~/providers/texts/texts";

/** Why something could not be read or kept, in one line for the user. */
export function reasonOf(error: unknown, texts: Texts): string {
  if (isOutOfRoom(error)) return texts.own("storageFull");
  if (!(error instanceof HttpError)) return texts.own("unreadable");
  return error.status === 0 ? String(error.error) : texts.own("refused", { status: error.status });
}
