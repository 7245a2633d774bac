/** The id that an address names. Some records have ids below 0; whatever is no whole number names none. */
export function addressId(text: string | null): number | undefined {
  return text && /^-?\d+$/.test(text) ? Number(text) : undefined;
}
