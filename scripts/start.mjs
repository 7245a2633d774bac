import { node, run, stop } from "./setup/child.mjs";
import { buildClient, ng } from "./setup/client.mjs";
import { installPackages } from "./setup/packages.mjs";

/**
 * Sets up whatever is missing, then serves the client with its stand-in back ends. `--watch` builds the client anew
 * whenever its sources change; the other options are the sandbox's.
 */
export default async function start(options) {
  const watch = options.includes("--watch");
  await installPackages();
  if (!watch) await buildClient();
  const programs = [run(node, ["sandbox/main.ts", ...options.filter((option) => option !== "--watch")])];
  if (watch) programs.push(run(node, [ng, "build", "--watch", "--configuration", "development"]));
  const { code } = await Promise.race(programs);
  stop(code);
}
