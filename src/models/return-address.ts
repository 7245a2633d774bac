import { tabKeys } from "./storage-keys";

/** Pages that people see because they aren't signed in, or can't use anything else: nobody wants to come back to them. */
const entrances = /^\/(login|sign-in|forgot-password|reset-password|no-access)(\/|$)/;

/** Whether the page at a path asks for a sign-in. */
export function isSignIn(path: string): boolean {
  return /^\/(login|sign-in)\b/.test(path);
}

/**
 * The path and the query of an address if it is one of this application's pages, else nothing. Addresses come from the
 * browser's bar and from storage, so they may try to lead elsewhere.
 */
export function ownPath(address: string | null): string {
  const { origin } = window.location;
  if (!address || !URL.canParse(address, origin)) return "";
  const url = new URL(address, origin);
  const isOwn = url.origin === origin && !url.pathname.startsWith("//") && !entrances.test(url.pathname);
  return isOwn ? url.pathname + url.search : "";
}

/** Where the user wanted to go before having to sign in. It is kept for the tab, as a restart lies between. */
export const returnAddress = {
  get: () => ownPath(sessionStorage.getItem(tabKeys.beforeLoginUrl)),
  set: (address: string) => {
    const path = ownPath(address);
    if (path) sessionStorage.setItem(tabKeys.beforeLoginUrl, path);
    else sessionStorage.removeItem(tabKeys.beforeLoginUrl);
  },
};
