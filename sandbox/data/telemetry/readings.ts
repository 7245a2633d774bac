import type { Bounds, Cell, Row } from "../../store.ts";
import { parameters, parametersOf, type SampleParameter } from "../parameters.ts";
import type { Fleet } from "./fleet.ts";
import { lazyRows } from "./lazy.ts";
import { messageColumns } from "./message.ts";
import type { Moment } from "./moment.ts";
import { idOf, spanOf, spanOfId } from "./span.ts";
import { counters, morning, valueAt } from "./values.ts";
import type { Vehicle } from "./vehicle.ts";

/** One value of one parameter in one message. */
interface Reading {
  moment: Moment;
  parameter: SampleParameter;
}

/** Messages with values that a vehicle sends in a day, and the values in one. */
const MESSAGES_A_DAY = 130;
const VALUES = 24;
/** More parameters than there will ever be: the ids of readings leave room for their numbers. */
const PARAMETERS = 100;

const numbers = new Map(parameters.map((parameter, index) => [parameter.id, index]));

function readingColumns(fleet: Fleet) {
  return {
    ...messageColumns<Reading>(fleet, ({ moment }) => moment),
    ParameterId: ({ parameter }: Reading) => parameter.id,
    ParameterUnitTypeId: ({ parameter }: Reading) => parameter.unit,
    Value: ({ moment, parameter }: Reading) => valueAt(parameter.id, moment),
  };
}

/** The newest value of each parameter of each vehicle. */
export function newestReadings(fleet: Fleet): (bounds: Bounds) => readonly Row[] {
  const row = lazyRows<Reading>({
    ...readingColumns(fleet),
    Id: ({ moment, parameter }) => Number(moment.vehicle.product["Id"]) * PARAMETERS + numbers.get(parameter.id)!,
    DailyStartValue: ({ moment, parameter }) =>
      counters.includes(parameter.id) ? valueAt(parameter.id, morning(moment)) : null,
  });
  return ({ Id: { eq: id } = {}, ProductId: { eq: product } = {}, ParameterId: { eq: wanted } = {} }) => {
    return fleet.some(id === undefined ? product : Math.floor(Number(id) / PARAMETERS)).flatMap((vehicle) => {
      const moment = vehicle.newestValues;
      return measured(vehicle, wanted).map((parameter) => row({ moment, parameter }));
    });
  };
}

/** All values that vehicles have ever reported. */
export function readingHistory(fleet: Fleet): (bounds: Bounds) => readonly Row[] {
  const row = lazyRows<Reading>({
    ...readingColumns(fleet),
    Id: ({ moment, parameter }) =>
      idOf(moment.minute, moment.vehicle.product["Id"], numbers.get(parameter.id), PARAMETERS),
    ParameterUpdateType: ({ moment }) => (moment.isChange ? "Event" : "Periodic"),
    ParameterUpdateTypeId: ({ moment }) => (moment.isChange ? 2 : 1),
  });
  return (bounds) => {
    const { Id: { eq: id } = {}, ParameterId: { eq: wanted } = {} } = bounds;
    const rows = MESSAGES_A_DAY * (wanted === undefined ? VALUES : 1);
    const { vehicles, from, to } = id === undefined ? spanOf(fleet, bounds, rows) : spanOfId(fleet, id, PARAMETERS);
    return vehicles.flatMap((vehicle) => {
      const chosen = measured(vehicle, wanted);
      return vehicle.valueMessages(from, to).flatMap((moment) => chosen.map((parameter) => row({ moment, parameter })));
    });
  };
}

/** What a vehicle measures, or the one parameter that is asked for. */
function measured({ kind }: Vehicle, wanted?: Cell): readonly SampleParameter[] {
  const all = parametersOf(kind);
  return wanted === undefined ? all : all.filter(({ id }) => id === wanted);
}
