/*
 * Asks the running server over plain HTTP, without a browser, for its headers, status codes and
 * caching. The answers are held against `docs/nginx.conf` and the built files in `dist`, so a
 * build has to exist first.
 */
import assert from "node:assert/strict";
import { readdirSync, readFileSync } from "node:fs";
import { test } from "node:test";

import { address } from "./client.mjs";

test("The site for nginx sends the headers that the client is tried out with", async () => {
  const site = readFileSync(new URL("../docs/nginx.conf", import.meta.url), "utf8");
  const { headers } = await fetch(address);
  for (const name of ["Content-Security-Policy", "X-Content-Type-Options", "Referrer-Policy"]) {
    // Here the addresses of places are found without a foreign host.
    const value = headers.get(name).replace("connect-src 'self'", "$& https://nominatim.openstreetmap.org");
    // The whole line has to match, with its indentation and quotes, so a mere change of layout in
    // the configuration fails here too.
    assert.ok(site.includes(`\n  add_header ${name} "${value}";\n`), `${name}: ${value}`);
  }
});

test("Routes give the start page, missing files nothing, and no address leads out of the site", async () => {
  // A dot in a route, as in `/reset/a.b`, must not make it a missing file. The slash is written
  // `%2f` because `fetch` would resolve a plain `../` itself and the server would never see it; a
  // 200 must still bring the start page, not the README.
  const answers = {
    "/vehicles/12": 200,
    "/reset/a.b": 200,
    "/main.js": 404,
    "/..%2fREADME.md": 200,
    "/..%2fpackage.json": 404,
  };
  for (const [path, status] of Object.entries(answers)) {
    const reply = await fetch(address + path);
    assert.equal(reply.status, status, path);
    if (status === 200) assert.match(await reply.text(), /<app-root>/, path);
  }
});

test("The browser keeps files with a hash in their name, pictures for a day, and asks for the rest again", async () => {
  const page = await fetch(address);
  assert.equal(page.headers.get("Cache-Control"), "no-cache");
  for (const picture of ["icons/home.svg", "flags/tr.svg", "assets/images/dvn/hvIcons/truck.png"])
    assert.equal((await fetch(`${address}/${picture}`)).headers.get("Cache-Control"), "public, max-age=86400");
  const files = readdirSync(new URL("../dist", import.meta.url)).filter((name) => /-[\w-]{8}\.(js|css)$/.test(name));
  // Without this, an empty or unhashed build would pass, as the loop would have nothing to check.
  assert.ok(files.length > 50);
  for (const file of files) {
    const { headers } = await fetch(`${address}/${file}`, { headers: { "Accept-Encoding": "br" } });
    assert.match(headers.get("Cache-Control"), /immutable/, file);
    assert.equal(headers.get("Content-Encoding"), "br");
  }
  // Sending the ETag back has to give 304, so asking again costs no second download.
  const again = await fetch(address, { headers: { "If-None-Match": page.headers.get("ETag") } });
  assert.equal(again.status, 304);
});
