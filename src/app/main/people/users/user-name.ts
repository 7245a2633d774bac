import type { User } from "~/models/system/records";

/** A user's whole name. */
export function userName({ Name, SurName }: Pick<User, "Name" | "SurName">): string {
  return `${Name} ${SurName}`;
}
