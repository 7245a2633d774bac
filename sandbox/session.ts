import type { Session } from "./call.ts";
import type { ServiceName } from "./schema.ts";
import { Refusal } from "./store.ts";
import { verify } from "./token.ts";

/** Calls that need no token, by service and path. */
const open = /^(auth\/\/token|auth\/Utilities\/|system\/Companies\/GetBaseUrls\(|system\/Translations\()/;

const nobody: Session = { userId: 0, unitId: 0, companyId: 0 };

/** Who asks, by the bearer token of the call. */
export function sessionOf(service: ServiceName, path: string, authorization: string | undefined): Session {
  const claims = verify(/^Bearer (.+)$/i.exec(authorization ?? "")?.[1] ?? "");
  if (typeof claims === "object" && claims["userId"] !== undefined)
    return {
      userId: Number(claims["userId"]),
      unitId: Number(claims["unitId"]),
      companyId: Number(claims["companyId"]),
    };
  if (open.test(`${service}/${path}`)) return nobody;
  throw new Refusal(401, claims === "expired" ? "The token has expired" : "A token is missing");
}
