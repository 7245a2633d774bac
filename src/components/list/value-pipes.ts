import { Pipe, type PipeTransform } from "@angular/core";

// Values of the back ends as keys of the texts that tell them. Code may call a pipe, too: they need nothing but a value.

/** A flag, as it is or as the key that tables write for it. */
function isTrue(value: unknown): boolean {
  return value === true || value === "LCOD_LBL_TRUE";
}

@Pipe({ name: "faultStatus" })
export class FaultStatusPipe implements PipeTransform {
  transform(value: unknown): string {
    return isTrue(value) ? "LCOD_LBL_ACTIVE" : "LCOD_LBL_PASSIVE";
  }
}

/** Whether a geofence is one to stay in or to stay out of. */
@Pipe({ name: "restrictType" })
export class RestrictTypePipePipe implements PipeTransform {
  transform(value: unknown): string {
    return isTrue(value) ? "LCOD_LBL_OUT_AREA" : "LCOD_LBL_IN_AREA";
  }
}

const breachStates = new Map<unknown, string>([
  ["Open", "LCOD_LBL_BREACH_CONTINUE"],
  ["Close", "LCOD_LBL_BREACH_END"],
  ["Unknow", "LCOD_LBL_BREACH_NOT"],
]);

@Pipe({ name: "breachStatus" })
export class BreachStatusPipePipe implements PipeTransform {
  transform(value: unknown): string {
    return breachStates.get(value) ?? "";
  }
}

const sendStates = new Map<unknown, string>([
  [2, "LCOD_LBL_SENDED"],
  [1, "LCOD_LBL_WAITING"],
  [0, "LCOD_LBL_NOTIFICATION_CLOSE"],
]);

/** How far a notification has come on one of its ways. */
@Pipe({ name: "notificationSend" })
export class NotificationSendPipe implements PipeTransform {
  transform(value: unknown): string {
    return sendStates.get(value) ?? "";
  }
}

/** An input of a unit that is open or closed. */
@Pipe({ name: "ioEngine" })
export class IoEnginePipePipe implements PipeTransform {
  transform(value: unknown): string {
    if (value === null || value === undefined || value === "") return "-";
    return value === 1 ? "LCOD_LBL_OPEN" : "LCOD_LBL_CLOSED";
  }
}

/** Cuts decimals off and never rounds: a tank that reads 99.99 is not full. */
@Pipe({ name: "truncate" })
export class TruncatePipe implements PipeTransform {
  transform(value: string | number | null | undefined, digits = 2): string {
    const [whole, decimals] = withoutExponent(String(value ?? "")).split(".");
    return decimals === undefined ? whole : `${whole}.${decimals.slice(0, digits)}`;
  }
}

/** Very small and very large numbers are written with an exponent: 1.5e-7 is 0.00000015. */
function withoutExponent(text: string): string {
  const match = /^(-?\d)(?:\.(\d+))?e([+-]\d+)$/i.exec(text);
  if (!match) return text;
  const [, whole, decimals = "", exponent] = match;
  const places = Number(exponent);
  if (places >= 0) return whole + decimals.padEnd(places, "0");
  const digits = whole.replace("-", "") + decimals;
  return `${whole.startsWith("-") ? "-" : ""}0.${digits.padStart(digits.length - places - 1, "0")}`;
}
