/*
 * Turns the body of a request into a checked value of the shape that the schema describes.
 * `readBody` and `readForm` look up the shape for a description, and `read` walks shape and value
 * together, calling itself through lists, records and members until it reaches single cells.
 * `readCell` reports a mismatch as `undefined`, and its callers make a `Refusal` with status 400
 * of it. `where` grows on the way down, so that the message names the place.
 */
import { type Field, type Kind, type Nav, type RecordType, type ServiceName, services } from "./schema.ts";
import { Refusal } from "./store.ts";
import { type Member, type Shape, shapeOf } from "./shapes.ts";
import { readTime } from "./times.ts";

/**
 * Checks what comes in against the schema, as strictly as the real services: a value of a wrong type refuses the whole
 * body. Dates become UTC texts; what a record doesn't know is left out.
 */

/** Fields that some screens send in another form than their own. */
const numbersAsText = new Set(["ParameterPermission.ParameterId", "ProductTypeToConfigData.ProductTypeId"]);
/**
 * By type, not by field: an empty text in a nullable field of these that isn't a string counts as
 * null.
 */
const emptyTextForNoNumber = new Set(["ParameterDefinition"]);
/**
 * Times that may come without Z or an offset; `readField` skips that check for them.
 */
const localTimes = new Set(["GeneralReport.MinDate", "GeneralReport.MaxDate"]);
const changeStatus: Record<string, string> = { 1: "Create", 2: "Approved", 3: "Denied" };
/** The server sets these itself, so it doesn't matter what comes. */
const ownFields = new Set(["CreatedTime", "UpdatedTime", "CreatedDate", "CreateDateTime"]);

/** The text of a body as JSON; refuses anything else. */
export function json(body: string): unknown {
  try {
    return JSON.parse(body) as unknown;
  } catch {
    // JSON.parse throws for an empty text too, so a missing body ends here as well.
    throw new Refusal(400, body ? "The body is no JSON" : "The body is missing");
  }
}

export function readBody(service: ServiceName, description: string, body: unknown): unknown {
  return read(shapeOf(service, description), body, "the body");
}

/** A form-encoded body: all values are texts, so those of numbers are turned into numbers first. */
export function readForm(service: ServiceName, description: string, body: string): unknown {
  // Only `int` members are turned: "12" becomes 12, while "1.5" becomes null, which is refused
  // unless the member is optional.
  const shape = shapeOf(service, description);
  const values: Record<string, unknown> = Object.fromEntries(new URLSearchParams(body));
  if (shape.is === "members")
    for (const [name, member] of shape.members)
      if (member.shape.is === "cell" && member.shape.kind === "int" && typeof values[name] === "string")
        values[name] = /^-?\d+$/.test(values[name]) ? Number(values[name]) : null;
  return read(shape, values, "the body");
}

function read(shape: Shape, value: unknown, where: string): unknown {
  switch (shape.is) {
    case "cell":
      // `readCell` answers null with `undefined`, which would be refused, so null has to be let
      // through before.
      if (shape.kind === "cell" && value === null) return null;
      return readCell(shape.kind, value) ?? refuse(where, value, shape.kind);
    case "list":
      if (!Array.isArray(value)) refuse(where, value, "list");
      return value.map((item, index) => read(shape.of, item, `${where}[${index}]`));
    case "record":
      return readRecord(shape.type, value, where);
    case "members":
      return shape.open ? readOpen(shape.members, value, where) : readMembers(shape.members, value, where);
  }
}

/**
 * Goes by the shape's names, so the result has all of them: an optional one that is missing or
 * null becomes null, a required one that is missing is refused.
 */
function readMembers(members: ReadonlyMap<string, Member>, value: unknown, where: string): Record<string, unknown> {
  const given = objectOf(value, where);
  const result: Record<string, unknown> = {};
  for (const [name, { shape, optional }] of members) {
    if (optional && (given[name] === undefined || given[name] === null)) result[name] = null;
    else result[name] = read(shape, given[name], `${where}.${name}`);
  }
  return result;
}

function readOpen(members: ReadonlyMap<string, Member>, value: unknown, where: string): Record<string, unknown> {
  // The first member's shape holds for whatever names come, so an open shape needs at least one.
  const [{ shape }] = members.values();
  const given = Object.entries(objectOf(value, where));
  return Object.fromEntries(given.map(([name, item]) => [name, read(shape, item, `${where}.${name}`)]));
}

/**
 * A field that isn't given stays out instead of becoming null, so the two can be told apart.
 */
function readRecord(type: RecordType, value: unknown, where: string): Record<string, unknown> {
  const given = objectOf(value, where);
  const record: Record<string, unknown> = {};
  for (const [name, field] of type.fields)
    if (given[name] !== undefined) record[name] = readField(type, name, field, given[name], `${where}.${name}`);
  for (const [name, nav] of type.navs) {
    const part = given[name];
    if (part === undefined || part === null || !isOwn(type, nav)) continue;
    const target = services[type.service].types.get(nav.target)!;
    record[name] = read(
      nav.many ? { is: "list", of: { is: "record", type: target } } : { is: "record", type: target },
      part,
      `${where}.${name}`,
    );
  }
  return record;
}

/** Lists belong to their record, and so does a single record that names it. Others are only shown along with it. */
function isOwn(type: RecordType, nav: Nav): boolean {
  // With the key Id, a nav from Id to the other's ProductId is own, as the other points back here;
  // one from UnitId to Id is a mere reference.
  return nav.many || (nav.own.join() === type.key.join() && nav.other[0] !== "Id");
}

function readField(type: RecordType, name: string, field: Field, value: unknown, where: string): unknown {
  const path = `${type.name}.${name}`;
  if (value === null) {
    if (field.nullable) return null;
    // Null in a key or in one of the server's own times counts as not given.
    if (type.key.includes(name) || ownFields.has(name)) return undefined;
    refuse(where, value, field.kind);
  }
  // A text ending in `T08:30:00` is refused; `T08:30:00Z` and `T08:30:00+03:00` go on, and so does
  // a date without a time.
  if (field.kind === "datetime" && !localTimes.has(path) && typeof value === "string" && /T[\d:.]+$/.test(value))
    throw new Refusal(400, `${where}: "${value}" has neither Z nor an offset`);
  if (value === "" && field.nullable && field.kind !== "string" && emptyTextForNoNumber.has(type.name)) return null;
  if (path === "UnitChangeRequests.ChangeStatus" && typeof value === "number")
    return changeStatus[value] ?? refuse(where, value, "ChangeStatus");
  if (numbersAsText.has(path) && typeof value === "string" && /^-?\d+$/.test(value)) return Number(value);
  return readCell(field.kind, value) ?? refuse(where, value, field.kind);
}

/** The value as rows hold it; `undefined` when it is of another kind. */
function readCell(kind: Kind | "cell", value: unknown): unknown {
  switch (kind) {
    case "int":
      return Number.isSafeInteger(value) ? value : undefined;
    case "double":
      return typeof value === "number" ? value : undefined;
    case "string":
      return typeof value === "string" ? value : undefined;
    case "bool":
      return typeof value === "boolean" ? value : undefined;
    case "datetime":
      return typeof value === "string" ? readTime(value) : undefined;
    case "cell":
      // To `typeof`, null is an "object" as well, so it drops out together with lists and records.
      return typeof value === "object" ? undefined : value;
  }
}

function objectOf(value: unknown, where: string): Record<string, unknown> {
  if (typeof value !== "object" || value === null || Array.isArray(value)) refuse(where, value, "record");
  return value as Record<string, unknown>;
}

function refuse(where: string, value: unknown, wanted: string): never {
  // JSON.stringify gives no text for `undefined`, and `slice` would fail on it.
  const shown = value === undefined ? "nothing" : JSON.stringify(value).slice(0, 60);
  throw new Refusal(400, `${where}: ${shown} is no ${wanted}`);
}
