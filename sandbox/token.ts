import { createHmac, timingSafeEqual } from "node:crypto";

/** Signed tokens: those that calls bear, and those in the links that reset a password. */

export type Claims = Record<string, unknown>;

/** The same key after each restart, so that open browser windows stay signed in. */
const key = process.env["SANDBOX_KEY"] ?? "sandbox";
const header = encode({ alg: "HS256", typ: "JWT" });

/** A token with these claims that expires after so many seconds. */
export function sign(claims: Claims, lifetime: number): string {
  const now = Math.floor(Date.now() / 1000);
  const content = `${header}.${encode({ ...claims, iat: now, exp: now + lifetime })}`;
  return `${content}.${signature(content)}`;
}

/** The claims of a token that `sign` made; `undefined` for any other text. */
export function verify(token: string): Claims | "expired" | undefined {
  const end = token.lastIndexOf(".");
  const given = Buffer.from(token.slice(end + 1));
  const expected = Buffer.from(signature(token.slice(0, Math.max(end, 0))));
  if (given.length !== expected.length || !timingSafeEqual(given, expected)) return undefined;
  const claims = JSON.parse(Buffer.from(token.split(".")[1], "base64url").toString("utf8")) as Claims;
  return Number(claims["exp"]) * 1000 > Date.now() ? claims : "expired";
}

function encode(value: unknown): string {
  return Buffer.from(JSON.stringify(value)).toString("base64url");
}

function signature(content: string): string {
  return createHmac("sha256", key).update(content).digest("base64url");
}
