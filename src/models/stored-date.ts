/** A stored time as forms and pickers take it; null where there is none. */
export function storedDate(time: string | null | undefined): Date | null {
  return time ? new Date(time) : null;
}
