import { spawn } from "node:child_process";
import { fileURLToPath } from "node:url";

export const project = fileURLToPath(new URL("../..", import.meta.url));
/** The project's own Node, whatever the machine has. */
export const node = `${project}node_modules/node/bin/node`;

/** Something that whoever started the script can mend: told in a sentence, without a stack trace. */
export class Advice extends Error {
  get advice() {
    return this.message;
  }
}

const running = new Set();
let stopped = false;

/** Ends this process and all that it started. */
export function stop(code, signal = "SIGTERM") {
  stopped = true;
  process.exitCode = code;
  for (const child of running) child.kill(signal);
  if (running.size === 0) process.exit();
}

process.on("exit", () => {
  for (const child of running) child.kill();
});
for (const [signal, code] of Object.entries({ SIGINT: 130, SIGTERM: 143, SIGHUP: 129 }))
  process.on(signal, () => stop(code, signal));

// Whoever ends npm ends only the shell between it and this process: that nobody stands above it any more is the sign.
const parent = process.ppid;
setInterval(() => {
  if (process.ppid !== parent) stop(143);
}, 1000).unref();

/** Starts a program that ends with this process at the latest. */
export function launch(command, args, options) {
  const child = spawn(command, args, { cwd: project, stdio: "inherit", ...options });
  running.add(child);
  child.on("error", () => running.delete(child));
  child.on("close", () => {
    running.delete(child);
    if (stopped && running.size === 0) process.exit();
  });
  return child;
}

/**
 * Runs a program to its end. After a `stop`, also by Ctrl-C, nothing that waits for it goes on. With `echo` its piped
 * output is shown, too.
 */
export function run(command, args, { echo, ...options } = {}) {
  return new Promise((resolve, reject) => {
    const child = launch(command, args, options);
    let output = "";
    child.stdout?.on("data", (data) => {
      output += data;
      if (echo) process.stdout.write(data);
    });
    child.stderr?.on("data", (data) => (output += data));
    child.on("error", reject);
    child.on("close", (code) => {
      if (!stopped) resolve({ code: code ?? 1, output });
    });
  });
}

/** Runs a program whose output matters only when it fails, and meanwhile shows that it goes on. */
export async function step(title, command, args, options) {
  const terminal = process.stdout.isTTY;
  const begin = Date.now();
  const seconds = () => Math.round((Date.now() - begin) / 1000);
  process.stdout.write(terminal ? `${title} …` : `${title} …\n`);
  const timer = setInterval(
    () => process.stdout.write(terminal ? `\r${title} … ${seconds()} s` : `  ${seconds()} s\n`),
    terminal ? 1000 : 5000,
  );
  try {
    const result = await run(command, args, { stdio: ["ignore", "pipe", "pipe"], ...options });
    const outcome = result.code === 0 ? "done" : "failed";
    process.stdout.write(`${terminal ? "\r" : ""}${title}: ${outcome} after ${seconds()} s\n`);
    return result;
  } finally {
    clearInterval(timer);
  }
}
