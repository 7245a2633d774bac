/**
 * The address to which a stored web site leads. Many are kept without a scheme; what isn't of the web, or just fills the
 * field, leads nowhere.
 */
export function webLink(site: string | null | undefined): string | undefined {
  const text = site?.trim() ?? "";
  // A number behind the colon is a port.
  const address = /^[a-z][a-z\d+.-]*:(?!\d)/i.test(text) ? text : `https://${text}`;
  const url = text && URL.canParse(address) ? new URL(address) : undefined;
  const isSite = url?.hostname.includes(".") || url?.hostname === "localhost";
  return isSite && /^https?:$/.test(url!.protocol) ? url!.href : undefined;
}
