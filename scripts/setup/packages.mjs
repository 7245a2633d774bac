import { existsSync, readFileSync } from "node:fs";

import { Advice, node, project, step } from "./child.mjs";

const unreachable = /ENOTFOUND|EAI_AGAIN|ECONNREFUSED|ECONNRESET|ENETUNREACH|EHOSTUNREACH|ETIMEDOUT|ERR_SOCKET_TIMEOUT/;

/** Installs the packages when they are missing or other ones than package-lock.json names. */
export async function installPackages() {
  if (installed()) return;
  // npm's own pauses between its tries keep somebody without a network waiting for more than a minute.
  const pauses = ["--fetch-retry-mintimeout=1000", "--fetch-retry-maxtimeout=5000"];
  const { code, output } = await step("Installing packages", "npm", ["ci", ...pauses], {
    shell: process.platform === "win32",
  });
  if (code === 0) return;
  if (unreachable.test(output))
    throw new Advice(
      'The package registry cannot be reached: connect this machine to the network (or run "npm config set proxy …"), then try again.',
    );
  throw new Advice(`${output}\nThe packages could not be installed: npm gives the reason above.`);
}

function installed() {
  const present = lockedPackages("node_modules/.package-lock.json");
  if (!present || !existsSync(node)) return false;
  // Packages for other systems are locked, but not installed.
  return Object.entries(lockedPackages("package-lock.json")).every(
    ([path, { version, optional }]) => !path || (present[path] ? present[path].version === version : optional),
  );
}

function lockedPackages(file) {
  try {
    return JSON.parse(readFileSync(project + file, "utf8")).packages;
  } catch {
    return undefined;
  }
}
