import type { Bounds, Row } from "../../store.ts";
import type { Episode, Faults } from "./faults.ts";
import type { Fleet } from "./fleet.ts";
import { lazyRows } from "./lazy.ts";
import { messageColumns } from "./message.ts";
import type { Moment } from "./moment.ts";
import { idOf, spanOf, spanOfId } from "./span.ts";

/** The beginning or the end of an episode, which the vehicle reports as they happen. */
interface Change {
  episode: Episode;
  moment: Moment;
  isActive: boolean;
}

/** More definitions than there will be; the ids of fault rows leave room for their numbers. */
const DEFINITIONS = 10_000;
/** Room for them in ids of the past, where two codes of one vehicle seldom change in the same minute. */
const CODES = 100;
/** Far less than one row a day, so that the usual span is the longest. */
const ROWS_A_DAY = 0.2;

function faultColumns(fleet: Fleet, faults: Faults) {
  const code =
    (name: string) =>
    ({ episode }: Change) =>
      episode.definition[name];
  return {
    ...messageColumns<Change>(fleet, ({ moment }) => moment),
    FaultDefinitionId: ({ episode }: Change) => faults.definitionOf(episode),
    Spn: code("Spn"),
    Fmi: code("Fmi"),
    DisplayCode: code("DisplayCode"),
    WarningCode: code("WarningCode"),
    SourceCanId: code("SourceCanId"),
    Oc: ({ episode }: Change) => (Number(episode.definition["Spn"]) < 0 ? -1 : episode.count),
    FaultStatus: ({ isActive }: Change) => isActive,
  };
}

/** The current state of each code that a vehicle has reported. */
export function currentFaults(fleet: Fleet, faults: Faults): (bounds: Bounds) => readonly Row[] {
  const row = lazyRows<Change>({
    ...faultColumns(fleet, faults),
    Id: ({ episode: { vehicle, definition } }) =>
      Number(vehicle.product["Id"]) * DEFINITIONS + Number(definition["Id"] ?? DEFINITIONS - 1),
  });
  return ({ Id: { eq: id } = {}, ProductId: { eq: product } = {}, DeviceId: { eq: device } = {} }) => {
    const asked = id === undefined ? product : Math.floor(Number(id) / DEFINITIONS);
    const vehicles = asked === undefined && device !== undefined ? fleet.withDevice(device) : fleet.some(asked);
    return vehicles.flatMap((vehicle) => faults.latest(vehicle).map((episode) => row(changesIn(episode).at(-1)!)));
  };
}

/** All beginnings and ends of faults. */
export function faultHistory(fleet: Fleet, faults: Faults): (bounds: Bounds) => readonly Row[] {
  const row = lazyRows<Change>({
    ...faultColumns(fleet, faults),
    Id: ({ episode: { vehicle, definition }, moment }) =>
      idOf(moment.minute, vehicle.product["Id"], Number(definition["Id"]) % CODES, CODES),
  });
  return (bounds) => {
    const { eq: id } = bounds["Id"] ?? {};
    const { vehicles, from, to } = id === undefined ? spanOf(fleet, bounds, ROWS_A_DAY) : spanOfId(fleet, id, CODES);
    return vehicles
      .flatMap((vehicle) => faults.between(vehicle, from, to).flatMap(changesIn))
      .filter(({ moment }) => moment.minute >= from && moment.minute <= to)
      .map(row);
  };
}

function changesIn(episode: Episode): Change[] {
  const { start, end } = episode;
  const began = { episode, moment: start, isActive: true };
  return end ? [began, { episode, moment: end, isActive: false }] : [began];
}
