/**
 * The size of a dialog that takes a part of a wide window, in percent, and nearly all of a phone's. Between the two it
 * stays as wide as on a small desk.
 */
export function dialogWidth(share = 40): { width: string; maxWidth: string } {
  return sized(share, 95);
}

/** The same for a dialog that holds a map or a table, which leaves nothing of a phone's window free. */
export function wideDialogWidth(share = 40): { width: string; maxWidth: string } {
  return sized(share, 100);
}

function sized(share: number, onPhones: number): { width: string; maxWidth: string } {
  const onDesks = `min(95vw, max(${share}vw, ${share * 12}px))`;
  return { width: "100%", maxWidth: `max(${onPhones}vw * var(--zep-phone), ${onDesks})` };
}
