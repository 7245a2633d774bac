import { inject } from "@angular/core";
import { ActivatedRoute } from "@angular/router";

import { environment } from "~/environments/environment";
import type { Account } from "~/providers/session/token.service";

const demoNames = ["ciftci", "filo", "bayi"];

/** What a sign-in page begins with: the demo account that its address names, else nothing. */
export function firstAccount(): Account {
  const name = inject(ActivatedRoute).snapshot.params["id"] as string;
  const account = demoNames.includes(name) ? environment.demoAccounts[name] : undefined;
  return { email: account?.email ?? "", password: account?.password ?? "" };
}
