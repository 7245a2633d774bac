/*
 * Checks that the push worker gets as far as activation in a real browser. A small server on the
 * local machine passes each request on to the site under test and changes only the worker's
 * script, filling its empty settings with a made-up value. The page then registers that script and
 * reports the state it ends in.
 */
import assert from "node:assert/strict";
import { createServer } from "node:http";
import { test } from "node:test";

import { address, open } from "./client.mjs";

test("Browsers start the worker for push messages once its settings are filled in", async (t) => {
  // Any settings will do: nothing is asked of the push service before somebody subscribes.
  const worker = "/firebase-messaging-sw.js";
  const site = createServer(async (request, response) => {
    const answer = await fetch(address + request.url);
    const body = Buffer.from(await answer.arrayBuffer());
    const headers = ["content-type", "content-security-policy"].map((name) => [name, answer.headers.get(name)]);
    const isWorker = request.url === worker;
    response.writeHead(answer.status, Object.fromEntries(headers));
    response.end(isWorker ? body.toString().replace(/: ""/g, ': "1:123456789012:web:1a2b"') : body);
  });
  // Port 0 lets the system pick a free one, which is read back below for the page's address.
  await new Promise((resolve) => site.listen(0, "127.0.0.1", resolve));
  t.after(() => site.close());

  const page = await open(t, `http://127.0.0.1:${site.address().port}/config.json`);
  const state = await page.evaluate(async (url) => {
    const allowed = window.trustedTypes.createPolicy("default", { createScriptURL: (script) => script });
    const registration = await navigator.serviceWorker.register(allowed.createScriptURL(url));
    const { installing, waiting, active } = registration;
    const started = installing ?? waiting ?? active;
    // "redundant" is the end of a worker that failed, so the loop stops there too and the
    // assertion reports it instead of hanging.
    while (started.state !== "activated" && started.state !== "redundant")
      await new Promise((resolve) => started.addEventListener("statechange", resolve, { once: true }));
    return started.state;
  }, worker);
  assert.equal(state, "activated");
});
