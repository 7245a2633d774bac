import type { Handlers } from "../call.ts";
import { companies } from "./auth/companies.ts";
import { passwords } from "./auth/passwords.ts";
import { roles } from "./auth/roles.ts";
import { session } from "./auth/session.ts";
import { units } from "./auth/units.ts";
import { users } from "./auth/users.ts";

/** Authorisation service. */
export const auth: Handlers = { ...session, ...passwords, ...users, ...roles, ...units, ...companies };
