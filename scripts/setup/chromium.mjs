/*
 * Looks for a browser the tests can drive and, failing that, gets one through apt-get. Both
 * exports search the same folders, read from PATH once at load, so installChromium can simply ask
 * findChromium again after installing.
 */
import { accessSync, constants } from "node:fs";
import { delimiter, join } from "node:path";

import { Advice, step } from "./child.mjs";

const names = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable", "chrome"];
const folders = [
  ...(process.env.PATH ?? "").split(delimiter),
  "/Applications/Google Chrome.app/Contents/MacOS",
  "/Applications/Chromium.app/Contents/MacOS",
];

/** The browser of the tests: the one that the setting CHROMIUM names, else one that the machine has. */
export function findChromium() {
  // Taken without a look at the disk, so a set CHROMIUM also keeps installChromium from installing
  // anything.
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  // Goes name by name through the folders: chromium in the last folder wins over google-chrome in
  // the first.
  const candidates = [...names, "Google Chrome", "Chromium"].flatMap((name) => folders.map((path) => join(path, name)));
  return candidates.find(isProgram);
}

/** Finds that browser, or installs it where that is possible without a question. */
export async function installChromium() {
  if (findChromium()) return;
  const byHand = "install Chromium (on Debian: apt-get install chromium), or set CHROMIUM to the path of your browser";
  // Windows has no getuid, so the comparison is false there.
  const mayInstall = process.getuid?.() === 0 && folders.some((path) => isProgram(join(path, "apt-get")));
  if (!mayInstall) throw new Advice(`The browser tests need a browser: ${byHand}.`);
  const options = { env: { ...process.env, DEBIAN_FRONTEND: "noninteractive" } };
  await step("Reading the list of system packages", "apt-get", ["update"], options);
  const { output } = await step("Installing Chromium", "apt-get", ["install", "-y", "chromium"], options);
  // Whether a browser can now be found decides, not the exit codes of apt-get.
  if (!findChromium()) throw new Advice(`${output}\nChromium could not be installed: ${byHand}.`);
}

function isProgram(path) {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
