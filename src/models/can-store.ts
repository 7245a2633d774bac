/** Whether the browser lets this site keep anything. Where it doesn't, every access to a storage throws. */
export function canStore(): boolean {
  try {
    return Boolean(window.localStorage && window.sessionStorage);
  } catch {
    return false;
  }
}

/** Whether something failed because the browser has no room left for this site. */
export function isOutOfRoom(error: unknown): boolean {
  return error instanceof DOMException && error.name === "QuotaExceededError";
}
