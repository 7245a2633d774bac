import type { Handlers } from "../call.ts";
import type { ServiceName } from "../schema.ts";
import { auth } from "./auth.ts";
import { event } from "./event.ts";
import { exports } from "./exports.ts";
import { history } from "./history.ts";
import { system } from "./system.ts";
import { telemetry } from "./telemetry.ts";

/** The operations that are no plain read or write of a set, by service. */
export const operations: Record<ServiceName, Handlers> = {
  system: { ...system, ...telemetry, ...exports },
  history,
  event,
  auth,
};
