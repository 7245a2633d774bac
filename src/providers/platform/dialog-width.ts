/** The size of a dialog that takes a part of a wide window, in percent, and nearly all of a small one. */
export function dialogWidth(share = 40): { width: string; maxWidth: string } {
  return { width: "100%", maxWidth: window.innerWidth < 599 ? "95vw" : `${share}vw` };
}

/** The same for a dialog that holds a map or a table, which leaves nothing of a phone's window free. */
export function wideDialogWidth(share = 40): { width: string; maxWidth: string } {
  return { width: "100%", maxWidth: window.innerWidth < 500 ? "100vw" : `${share}vw` };
}
