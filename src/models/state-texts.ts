/** The keys of the texts for the states that a record can be switched between, by its `StatusId`. */
export const stateTexts: Readonly<Record<number, string>> = { 1: "LCOD_LBL_ACTIVE", 2: "LCOD_LBL_PASSIVE" };
