import { readFile, stat } from "node:fs/promises";
import type { IncomingMessage, ServerResponse } from "node:http";
import { extname, resolve, sep } from "node:path";
import { fileURLToPath } from "node:url";
import { promisify } from "node:util";
import { brotliCompress, constants, gzip } from "node:zlib";

import { type Environment, environment } from "../src/environments/environment.ts";

/**
 * The built client as a web server in production should deliver it, so that whatever its content policy forbids already
 * fails here. The README shows the same headers for other servers.
 */

/** What `/config.json` says here: the stand-in services are on the same address as the client. */
const settings: Environment = {
  ...environment,
  systemUrl: "/system-api",
  historyUrl: "/history-api",
  authUrl: "/auth-api",
  eventUrl: "/event-api",
  addressUrl: "/address/reverse?format=jsonv2",
  installUrl: "https://example.com/?install",
  guideUrl: "https://example.com/?guide",
};

/** Lets the client load pictures from and talk to the hosts that its settings name, and no others. */
function contentPolicy({ tiles, ...services }: Environment): string {
  const { systemUrl, historyUrl, authUrl, eventUrl, addressUrl, directionsUrl } = services;
  const tileUrls = Object.values(tiles).map(({ url }) => url);
  const connections = hosts([systemUrl, historyUrl, authUrl, eventUrl, addressUrl, directionsUrl, ...tileUrls]);
  return [
    `default-src 'self'`,
    ["connect-src", `'self'`, ...connections].join(" "),
    `img-src 'self' data: blob:`,
    // Angular puts the styles of its components into the page while it runs.
    `style-src 'self' 'unsafe-inline'`,
    `object-src 'none'`,
    `base-uri 'self'`,
    `form-action 'self'`,
    `frame-ancestors 'none'`,
    `require-trusted-types-for 'script'`,
    `trusted-types angular angular#components default`,
  ].join("; ");
}

/** The hosts in addresses outside the site; "{a-c}.example.com" stands for several. */
function hosts(addresses: readonly string[]): Set<string> {
  const found = addresses.flatMap((address) => /^https?:\/\/[^/]+/.exec(address) ?? []);
  return new Set(found.map((host) => host.replace(/\{.*\}/, "*")));
}

const commonHeaders = {
  "Content-Security-Policy": contentPolicy(settings),
  "X-Content-Type-Options": "nosniff",
  "Referrer-Policy": "strict-origin-when-cross-origin",
};

const mediaTypes: Record<string, string> = {
  ".css": "text/css; charset=utf-8",
  ".html": "text/html; charset=utf-8",
  ".ico": "image/x-icon",
  ".jpg": "image/jpeg",
  ".js": "text/javascript; charset=utf-8",
  ".json": "application/json",
  ".map": "application/json",
  ".png": "image/png",
  ".svg": "image/svg+xml",
  ".txt": "text/plain; charset=utf-8",
  ".webmanifest": "application/manifest+json",
  ".webp": "image/webp",
  ".woff2": "font/woff2",
};
const compressible = /^text|json$|xml$/;

const built = fileURLToPath(new URL("../dist", import.meta.url));
/** The build names these files after their content, so they never change. */
const hashed = /-[\w-]{8}\.(js|css|woff2)$/;

/**
 * A page shows some fifty symbols, flags and other pictures: asked for again at each reload, they would keep its data
 * waiting.
 */
function keepingTime(name: string, type: string): string {
  if (hashed.test(name)) return "public, max-age=31536000, immutable";
  return type.startsWith("image/") ? "public, max-age=86400" : "no-cache";
}

/**
 * Answers everything that no service answers: the client's files, its settings, and its start page for its routes. Files
 * may also lie in other folders, which are searched in turn.
 */
export async function serveSite(
  request: IncomingMessage,
  response: ServerResponse,
  folders: readonly string[] = [built],
): Promise<void> {
  if (request.method !== "GET" && request.method !== "HEAD") {
    response.writeHead(405, { Allow: "GET, HEAD" }).end();
    return;
  }
  const [path] = (request.url ?? "/").split("?");
  if (path === "/config.json") {
    response.writeHead(200, { ...commonHeaders, "Content-Type": mediaTypes[".json"], "Cache-Control": "no-cache" });
    response.end(JSON.stringify(settings, null, 2));
    return;
  }
  const file = await findFile(path, folders);
  if (!file) {
    const missing =
      extname(path) in mediaTypes
        ? "No such file."
        : 'The client is not built yet. Reload once its build has ended; "npm run build" starts one.';
    response.writeHead(404, { ...commonHeaders, "Content-Type": mediaTypes[".txt"] }).end(missing);
    return;
  }

  const type = mediaTypes[extname(file.name)] ?? "application/octet-stream";
  const encoding = compressible.test(type) ? encodingFor(request) : undefined;
  const tag = `"${file.version}${encoding ?? ""}"`;
  const headers = {
    ...commonHeaders,
    "Content-Type": type,
    "Cache-Control": keepingTime(file.name, type),
    ETag: tag,
    Vary: "Accept-Encoding",
  };
  if (request.headers["if-none-match"] === tag) {
    response.writeHead(304, headers).end();
    return;
  }
  const body = await content(file, encoding);
  response.writeHead(200, {
    ...headers,
    ...(encoding && { "Content-Encoding": encoding }),
    "Content-Length": body.length,
  });
  response.end(request.method === "HEAD" ? undefined : body);
}

interface File {
  name: string;
  /** Changes when the file is built anew. */
  version: string;
}

/** The file at an address, or the start page where the address is one of the client's routes. */
async function findFile(path: string, folders: readonly string[]): Promise<File | undefined> {
  for (const folder of folders) {
    const file = await fileAt(path, folder);
    if (file) return file;
  }
  return extname(path) in mediaTypes ? undefined : fileAt("/index.html", folders[0]);
}

async function fileAt(path: string, folder: string): Promise<File | undefined> {
  try {
    const name = resolve(folder, "." + decodeURIComponent(path));
    const found = await stat(name);
    if (!found.isFile() || !name.startsWith(folder + sep)) return undefined;
    return { name, version: `${found.size.toString(36)}-${found.mtimeMs.toString(36)}` };
  } catch {
    return undefined;
  }
}

type Encoding = "br" | "gzip";

function encodingFor(request: IncomingMessage): Encoding | undefined {
  const accepted = String(request.headers["accept-encoding"] ?? "");
  return (["br", "gzip"] as const).find((encoding) => accepted.includes(encoding));
}

const compress: Record<Encoding, (data: Buffer) => Promise<Buffer>> = {
  br: (data) => promisify(brotliCompress)(data, { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } }),
  gzip: promisify<Buffer, Buffer>(gzip),
};
const contents = new Map<string, { version: string; body: Promise<Buffer> }>();

/** A file's bytes, read and compressed once for as long as the file stays the same. */
function content({ name, version }: File, encoding: Encoding | undefined): Promise<Buffer> {
  const key = `${name} ${encoding}`;
  const kept = contents.get(key);
  if (kept?.version === version) return kept.body;
  const read = readFile(name);
  const body = encoding ? read.then(compress[encoding]) : read;
  contents.set(key, { version, body });
  body.catch(() => contents.delete(key));
  return body;
}
