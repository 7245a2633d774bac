import { getDefaultOptions } from "date-fns";
import { enUS } from "date-fns/locale";

/**
 * How the user's language writes a day in figures: Turkish with full stops, the others with slashes. The day comes first
 * in all of them, so in English it does, too: whoever reads 12/02 must not mean another day in one place than in the next.
 */
export function datePattern(): string {
  const { locale = enUS } = getDefaultOptions();
  return locale.code === enUS.code ? "dd/MM/yyyy" : locale.formatLong.date({ width: "short" });
}
