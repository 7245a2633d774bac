import type { Call } from "../../call.ts";
import { localOrigin } from "../../http.ts";
import type { Cell } from "../../store.ts";
import { sign } from "../../token.ts";

/** The name under which a reset token carries the address that it was made for. */
export const emailClaim = "http://schemas.xmlsoap.org/ws/2005/05/identity/claims/emailaddress";

/** Nothing leaves this machine: mails are printed. */
export function sendMail(to: string, title: string, text: string): void {
  // eslint-disable-next-line no-control-regex
  const plain = (value: string) => value.replace(/[\x00-\x08\x0b-\x1f\x7f-\x9f]/g, "");
  console.log(`\n--- Mail to ${plain(to)}: ${plain(title)}\n${plain(text)}\n---\n`);
}

/** Sends a link to the page where the owner of the address sets a new password. */
export function sendResetLink({ headers }: Call, address: Cell): void {
  const token = sign({ [emailClaim]: address }, 60 * 60);
  const link = `${clientAddress(headers)}/reset-password?token=${token}`;
  sendMail(String(address), "Set a new password", `This link is good for one hour:\n${link}`);
}

/** Where the client that asks stands. Only this machine's own addresses count, so that no other site gets into a mail. */
function clientAddress({ origin, host }: Call["headers"]): string {
  return [origin, `http://${host}`].find((address) => address && localOrigin.test(address)) ?? "http://localhost";
}
