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

for (const [signal, code] of Object.entries({ SIGINT: 130, SIGTERM: 143, SIGHUP: 129 }))
  process.on(signal, () => stop(code, signal));

/** Runs a program to its end. After a `stop`, also by Ctrl-C, nothing that waits for it goes on. */
export function run(command, args, options = {}) {
  return new Promise((resolve, reject) => {
    const child = spawn(command, args, { cwd: project, stdio: "inherit", ...options });
    let output = "";
    child.stdout?.on("data", (data) => (output += data));
    child.stderr?.on("data", (data) => (output += data));
    running.add(child);
    child.on("error", (error) => {
      running.delete(child);
      reject(error);
    });
    child.on("close", (code, signal) => {
      running.delete(child);
      if (!stopped) resolve({ code: signal ? 1 : code, output });
      else if (running.size === 0) process.exit();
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
