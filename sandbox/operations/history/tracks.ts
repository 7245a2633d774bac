import type { Call } from "../../call.ts";
import { Refusal, type Row } from "../../store.ts";
import { readTime } from "../../times.ts";
import { reported } from "./reported.ts";

/** A product's positions during a breach, in order of time. */
export function track(call: Call): Row[] {
  const time = { min: timeOf(call, "firstBreachDate"), max: timeOf(call, "lastBreachDateTime") };
  return reported(call, "GpsHistory", { ProductId: productOf(call), DeviceDateTime: time });
}

/** Where the product was when the breach began: a machine may have reported that only a little earlier. */
export function placeOf(call: Call): Row | undefined {
  const [first] = track(call) as (Row | undefined)[];
  const before = { max: timeOf(call, "firstBreachDate") };
  return first ?? reported(call, "GpsHistory", { ProductId: productOf(call), DeviceDateTime: before }).at(-1);
}

function productOf({ params }: Call): { eq: number } {
  return { eq: Number(params["productId"]) };
}

function timeOf({ params }: Call, name: string): string {
  const time = readTime(params[name] ?? "");
  if (time === undefined) throw new Refusal(400, `${name} is no time.`);
  return time;
}
