import type { TextLookup } from "~/models/constant-product-parameter";
import type { EventType } from "~/models/event/records";

/** Over which channels somebody hears of one type of event: 0 never, 1 always. A user may also leave it to the products. */
export interface ChannelSettings {
  EventTypeId: number;
  EventType?: EventType | null;
  IsSMS: number;
  IsEmail: number;
  IsPushNotify: number;
}

export interface Channel {
  readonly field: "IsSMS" | "IsEmail" | "IsPushNotify";
  /** Key of the heading. */
  readonly header: string;
  /** Key of what stands beside its box. */
  readonly short: string;
  /** How sentences name it. */
  readonly name: string;
}

export const channels: readonly Channel[] = [
  { field: "IsSMS", header: "LCOD_LBL_SMS", short: "LCOD_LBL_SMS", name: "LCOD_LBL_NOTIFY_SMS" },
  { field: "IsEmail", header: "LCOD_LBL_EMAIL", short: "LCOD_LBL_EMAIL", name: "LCOD_LBL_NOTIFY_EMAIL" },
  {
    field: "IsPushNotify",
    header: "LCOD_LBL_PUSH_NOTIFICATION",
    short: "LCOD_LBL_NOTIFY_NOTIFY",
    name: "LCOD_LBL_NOTIFY_NOTIFY",
  },
];

/** What a setting means: a word, and the sentence around the channel's name. */
const meanings = new Map<number, { word: string; whose: string; isReceived: string }>([
  [0, { word: "LCOD_LBL_NOTHING", whose: "LCOD_MSG_NO", isReceived: "LCOD_MSG_NOT_RECEIVE" }],
  [1, { word: "LCOD_LBL_ALL", whose: "LCOD_MSG_ALL", isReceived: "LCOD_MSG_RECEIVE" }],
  [2, { word: "LCOD_LBL_SELECTED_PRODUCTS", whose: "LCOD_MSG_SELECTED", isReceived: "LCOD_MSG_RECEIVE" }],
]);

export function settingWord(status: number, texts: TextLookup): string {
  return texts.get(meanings.get(status)?.word ?? "LCOD_MSG_INVALID_STATUS");
}

/** "All SMS notifications are received.", with the type of event before it where that isn't said already. */
export function settingSentence(status: number, channel: Channel, texts: TextLookup, eventType?: string): string {
  const meaning = meanings.get(status);
  if (!meaning) return texts.get("LCOD_MSG_INVALID_STATUS");
  const keys = [eventType, meaning.whose, channel.name, meaning.isReceived].filter((key) => key !== undefined);
  return `${keys.map((key) => texts.get(key)).join(" ")}.`;
}
