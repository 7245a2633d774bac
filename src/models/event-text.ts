import type { EventList } from "./event/records";
import { type Languages, rowInLanguage } from "./languages";

type Json = string | number | boolean | null | Json[] | { [member: string]: Json };

/** An event's message for a list, as plain text. An event that can't be read shows as "-" and leaves the list whole. */
export function eventText(event: EventList, languages: Languages): string {
  try {
    const template = rowInLanguage(event.EventType?.EventTypeTemplate, "MessageData", languages);
    return textGenerate(template?.MessageData ?? "", event.DataObject);
  } catch {
    return "-";
  }
}

/**
 * Fills the placeholders of a message template with an event's data: `{{plate}}` with its member `Plate`, or with a
 * blank where it has none. Throws when either text can't be read.
 */
export function textGenerate(userTemplate: string, jsonData: string): string {
  const { mail } = JSON.parse(userTemplate) as { mail: string };
  const data = parseLoose(jsonData) as Record<string, Json>;
  return removeHTMLTags(mail).replace(/\{\{(.*?)\}\}/gs, (_placeholder, key: string) => {
    const member = key.charAt(0).toUpperCase() + key.slice(1);
    return Object.hasOwn(data, member) ? shown(data[member]) : " ";
  });
}

export function removeHTMLTags(text: string): string {
  return text.replace(/<[^>]*>/g, "");
}

function shown(value: Json): string {
  if (Array.isArray(value)) return value.map(shown).join(",");
  return typeof value === "object" ? " " : String(value);
}

/** A text in either kind of quotes, or a bare key. */
const looseParts = /(["'])((?:(?!\1)[^\\]|\\.)*)\1?|\b\w+(?=\s*:)/gs;

/**
 * Reads JSON that may have bare keys and single quotes, by putting double quotes around both; strict JSON stays as it
 * is. A text that never ends takes the closing brace with it, so that it is refused.
 */
function parseLoose(text: string): unknown {
  const strict = text.replace(looseParts, (part: string, quote?: string, inner?: string) =>
    quote ? `"${inner!.replace(/\\.|"/gs, requote)}"` : `"${part}"`,
  );
  return JSON.parse(strict);
}

/** Within double quotes the double quote needs a backslash, and the single one may have none. */
function requote(mark: string): string {
  if (mark === '"') return '\\"';
  return mark === "\\'" ? "'" : mark;
}
