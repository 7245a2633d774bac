/*
 * Turns four JSON descriptions into linked maps once, when the module is first loaded. Each
 * service's record types are built first, so that its sets can point to the very same type
 * objects. The compact spellings of the JSON (a question mark, square brackets, "own=other" pairs)
 * are taken apart here, so that code using `services` needn't parse them.
 */
import auth from "./schema/auth.json" with { type: "json" };
import event from "./schema/event.json" with { type: "json" };
import history from "./schema/history.json" with { type: "json" };
import system from "./schema/system.json" with { type: "json" };

/** The descriptions in schema/, read into a form that queries, writes and operations can use. */

export type ServiceName = "system" | "history" | "event" | "auth";
export type Kind = "int" | "double" | "string" | "bool" | "datetime";

export interface Field {
  kind: Kind;
  nullable: boolean;
}

/** How a record finds its related records: its own fields equal their fields, pair by pair. */
export interface Nav {
  name: string;
  target: string;
  many: boolean;
  /**
   * `own` and `other` are equally long and belong together by position: own[1] is compared with
   * other[1].
   */
  own: string[];
  other: string[];
}

export interface RecordType {
  service: ServiceName;
  name: string;
  key: string[];
  fields: Map<string, Field>;
  navs: Map<string, Nav>;
  /** Further spellings that a query may use for a field. */
  aliases: Map<string, string>;
}

export interface Operation {
  method: string;
  path: string;
  query: string;
  body: string | null;
  reply: string;
  does: string;
}

export interface Service {
  name: ServiceName;
  sets: Map<string, RecordType>;
  types: Map<string, RecordType>;
  /** Records that only travel in bodies and replies. */
  shapes: Map<string, Map<string, string>>;
  operations: Operation[];
}

interface Description {
  sets: Record<string, string>;
  types: Record<
    string,
    {
      key: string;
      fields: Record<string, string>;
      navs: Record<string, string>;
      links: Record<string, string>;
      aliases?: Record<string, string>;
    }
  >;
  shapes: Record<string, { fields: Record<string, string> }>;
  operations: Operation[];
}

function readType(service: ServiceName, name: string, type: Description["types"][string]): RecordType {
  // "int?" gives the kind "int" and nullable true; "int" gives the same kind and false.
  const fields = Object.entries(type.fields).map(([field, kind]): [string, Field] => [
    field,
    { kind: kind.replace("?", "") as Kind, nullable: kind.endsWith("?") },
  ]);
  const navs = Object.entries(type.navs).map(([nav, target]): [string, Nav] => {
    // A link "A=B,C=D" becomes own ["A", "C"] and other ["B", "D"]. A relation without an entry in
    // `links` throws here, while the module loads.
    const pairs = type.links[nav].split(",").map((pair) => pair.split("="));
    return [
      nav,
      {
        name: nav,
        target: target.replace(/[[\]]/g, ""),
        many: target.startsWith("["),
        own: pairs.map(([own]) => own),
        other: pairs.map(([, other]) => other),
      },
    ];
  });
  // The order of the key's fields counts: a scope takes the direct way by key only if a relation
  // names the target's fields in this same order. `aliases` leads from the other spelling to the
  // field's real name.
  return {
    service,
    name,
    key: type.key.split(","),
    fields: new Map(fields),
    navs: new Map(navs),
    aliases: new Map(Object.entries(type.aliases ?? {})),
  };
}

function readService(name: ServiceName, content: unknown): Service {
  const description = content as Description;
  const types = new Map(Object.entries(description.types).map(([type, body]) => [type, readType(name, type, body)]));
  return {
    name,
    types,
    sets: new Map(Object.entries(description.sets).map(([set, type]) => [set, types.get(type)!])),
    shapes: new Map(
      Object.entries(description.shapes).map(([shape, { fields }]) => [shape, new Map(Object.entries(fields))]),
    ),
    operations: description.operations,
  };
}

export const services: Record<ServiceName, Service> = {
  system: readService("system", system),
  history: readService("history", history),
  event: readService("event", event),
  auth: readService("auth", auth),
};
