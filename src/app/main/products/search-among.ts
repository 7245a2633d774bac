import { folded } from "~/models/same-letters";
import type { Unit } from "~/models/system/records";

/** Finds units among those at hand. There may be hundreds: whoever doesn't see his one types a part of its name. */
export const searchAmong =
  (units: () => readonly Unit[]) =>
  (text = ""): Promise<Unit[]> =>
    Promise.resolve(
      units()
        .filter(({ ShortName }) => folded(ShortName).includes(folded(text)))
        .slice(0, 50),
    );
