/*
 * Turns the command-line options into checked settings, starts the sandbox with them and prints
 * where the client stands and who can sign in. A malformed option and a failed start both end in
 * the one catch block, which prints advice instead of a stack trace.
 */
import { parseArgs } from "node:util";

import { serveSite } from "./site.ts";
import { startSandbox } from "./start.ts";

/** Starts the stand-in back ends with the built client: node sandbox/main.ts --port 4200 --vehicles 300 --keep FILE */

try {
  const { values } = parseArgs({
    options: {
      port: { type: "string", default: "4200" },
      vehicles: { type: "string", default: "300" },
      seed: { type: "string" },
      keep: { type: "string" },
    },
  });
  const { port, vehicles, seed, keep } = values;
  const { address } = await startSandbox({
    port: wholeNumber("port", port, 65535),
    vehicles: wholeNumber("vehicles", vehicles, 100_000),
    seed,
    keep,
    site: serveSite,
  });
  console.log(`
The client stands at ${address}

Sign in with the password "sandbox" as
  admin@example.com             has all rights
  murat.ozturk@dvn.example.com  leads the fleet
  operator@example.com          has few rights
  workshop@example.com          looks after machines
  new@example.com               has not consented yet

Stop it with Ctrl+C.`);
} catch (error) {
  console.error(adviceFor(error as NodeJS.ErrnoException & { port?: number }));
  // Setting the code instead of calling process.exit lets Node end by itself, after pending output
  // is written.
  process.exitCode = 1;
}

function wholeNumber(name: string, text: string, largest: number): number {
  // Number alone would take "1e3", "-1" and even an empty text, as 0. The digits test refuses
  // these before the range is checked.
  if (!/^\d+$/.test(text) || Number(text) > largest)
    throw new Error(`--${name} takes a whole number up to ${largest}, not "${text}".`);
  return Number(text);
}

function adviceFor(error: NodeJS.ErrnoException & { port?: number }): string {
  if (error.code === "EADDRINUSE")
    return `Port ${error.port} is taken: stop the program that uses it, or choose another one with --port.`;
  // EACCES can also come from a file, and such an error carries no port, so its own message is
  // shown.
  return error.code === "EACCES" && error.port
    ? `Port ${error.port} is not allowed here: choose one above 1023 with --port.`
    : error.message;
}
