import type { IncomingMessage, ServerResponse } from "node:http";
import { gzipSync } from "node:zlib";

import type { FileReply } from "./call.ts";
import { Refusal } from "./store.ts";

/** What every reply over HTTP needs. */

const largestBody = 64 * 1024 * 1024;
/** Addresses of pages on this machine. */
export const localOrigin = /^https?:\/\/(localhost|127\.\d+\.\d+\.\d+|\[::1\])(:\d+)?$/;
const workbook = "application/vnd.openxmlformats-officedocument.spreadsheetml.sheet";

/**
 * Lets pages ask that come from another address of this machine, such as a development server. Any other site is turned
 * away, also one whose name has been made to lead to this machine: it could plant false answers.
 */
export function allowOrigin({ headers }: IncomingMessage, response: ServerResponse): void {
  response.setHeader("Vary", "Origin");
  if (!localOrigin.test(`http://${headers.host}`)) throw new Refusal(403, "This server is for this machine alone");
  if (!headers.origin) return;
  if (!localOrigin.test(headers.origin)) throw new Refusal(403, "Other sites have no say here");
  response.setHeader("Access-Control-Allow-Origin", headers.origin);
  response.setHeader("Access-Control-Allow-Headers", "authorization, content-type, cache-control, prefer, client-url");
  response.setHeader("Access-Control-Allow-Methods", "GET, POST, PATCH, DELETE");
  response.setHeader("Access-Control-Max-Age", "600");
}

export async function readText(request: IncomingMessage): Promise<string> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length;
    if (size > largestBody) throw new Refusal(413, "The body is too large");
    chunks.push(chunk);
  }
  return Buffer.concat(chunks).toString("utf8");
}

export function send(response: ServerResponse, status: number, body: unknown): void {
  const file = isFile(body) ? body.file : undefined;
  const text = JSON.stringify(body ?? null);
  const isLong = !file && text.length > 1000 && /\bgzip\b/.test(String(response.req.headers["accept-encoding"]));
  const content = file ?? (isLong ? gzipSync(text) : Buffer.from(text));
  response.writeHead(status, {
    "Content-Type": file ? workbook : "application/json",
    ...(isLong && { "Content-Encoding": "gzip" }),
    "Content-Length": content.length,
    "Cache-Control": "no-store",
  });
  response.end(content);
}

function isFile(body: unknown): body is FileReply {
  return typeof body === "object" && body !== null && "file" in body && ArrayBuffer.isView(body.file);
}
