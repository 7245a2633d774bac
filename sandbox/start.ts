import { sampleData } from "./data/index.ts";
import { Sandbox, type SandboxOptions } from "./server.ts";
import type { Database } from "./store.ts";

export interface StartOptions {
  vehicles?: number;
  seed?: string;
  /** The day that the sample's dates are laid around; today when absent. */
  now?: Date;
  /** 0 takes any free one. */
  port?: number;
  /** A file in which writes outlive the program. */
  keep?: string;
  site?: SandboxOptions["site"];
}

/** A sandbox full of sample data, listening at `address`. */
export async function startSandbox(options: StartOptions = {}): Promise<{ sandbox: Sandbox; address: string }> {
  const { vehicles = 300, seed = "sandbox", now = new Date(), port = 0, keep, site } = options;
  const db = sampleData({ vehicles, seed, now });
  if (keep) db.keepIn(keep);
  warmUp(db);
  const sandbox = new Sandbox({ db, site });
  return { sandbox, address: await sandbox.listen(port) };
}

/** The first look at the state of all vehicles takes by far the longest: better now than when somebody waits for it. */
function warmUp(db: Database): void {
  for (const row of db.source("system", "ViewProductList").all()) void row["CalculatedStatus"];
}
