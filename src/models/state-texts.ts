/** The keys of the texts for the states that a record can be switched between, by its `StatusId`. */
export const stateTexts: Readonly<Record<number, string>> = { 1: "LCOD_LBL_ACTIVE", 2: "LCOD_LBL_PASSIVE" };

/** What was deleted stays stored for those that hold it. */
export const isDeleted = ({ StatusId }: { StatusId: number }): boolean => StatusId === 3;
