import { existsSync, mkdirSync, readFileSync, rmSync } from "node:fs";
import { relative } from "node:path";

import { Advice, node, project, run } from "./setup/child.mjs";
import { installChromium } from "./setup/chromium.mjs";
import { buildClient, buildStage, ng } from "./setup/client.mjs";
import { installPackages } from "./setup/packages.mjs";

const reports = `${project}.angular/test-reports`;

/** Each gives the number of tests that passed and failed. */
const stages = {
  unit: unitTests,
  browser: browserTests,
};

/**
 * Sets up whatever is missing and runs all tests, or those of one stage: `npm test -- unit src/models`,
 * `npm test -- browser e2e/start.test.mjs`. The last line counts them.
 */
export default async function test([only, ...files]) {
  if (only && !(only in stages))
    throw new Advice(`There are no "${only}" tests: choose one of ${Object.keys(stages).join(", ")}.`);

  await installPackages();
  rmSync(reports, { recursive: true, force: true });
  mkdirSync(reports, { recursive: true });
  const total = { passed: 0, failed: 0 };
  for (const stage of only ? [only] : Object.keys(stages)) {
    console.log(`\nRunning the ${stage} tests`);
    const { passed, failed } = await stages[stage](files).catch((error) => {
      console.error(error.advice ?? error);
      return { passed: 0, failed: 0 };
    });
    total.passed += passed;
    total.failed += failed;
    if (passed + failed > 0) continue;
    // A stage that never came to its tests has proved nothing.
    console.error(`The ${stage} tests did not run.`);
    total.failed++;
  }
  console.log(`\n${total.passed} passed, ${total.failed} failed`);
  process.exitCode = total.failed ? 1 : 0;
}

async function unitTests(files) {
  const report = `${reports}/unit.json`;
  const reporting = ["--reporters=default", "--reporters=json", `--output-file=${report}`];
  const { code } = await run(node, [
    ng,
    "test",
    "--watch=false",
    "--quiet",
    ...reporting,
    ...files.map((file) => `--include=${relative("src", file)}`),
  ]);
  if (!existsSync(report)) return { passed: 0, failed: 0 };
  const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(report, "utf8"));
  return counted(numPassedTests, numFailedTests, code);
}

async function browserTests(files) {
  await buildClient();
  await buildStage();
  await installChromium();
  const which = files.length ? files : ["e2e/**/*.test.mjs"];
  const { code, output } = await run(node, ["--test", "--test-timeout=300000", ...which], {
    stdio: ["inherit", "pipe", "inherit"],
    echo: true,
  });
  const count = (word) => Number(new RegExp(`^\\S+ ${word} (\\d+)$`, "m").exec(output)?.[1] ?? 0);
  return counted(count("pass"), count("fail") + count("cancelled"), code);
}

/** A runner may also fail without a failed test, for instance when a test file can't be loaded. */
function counted(passed, failed, code) {
  return { passed, failed: code ? Math.max(failed, 1) : failed };
}
