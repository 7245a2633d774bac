import { getDefaultOptions } from "date-fns";
import { enUS } from "date-fns/locale";

/** How the user's language writes a day in words. Only English says the second where others write 2. */
export function longDatePattern(): string {
  const { locale = enUS } = getDefaultOptions();
  return locale.code === enUS.code ? "do MMMM yyyy" : locale.formatLong.date({ width: "long" });
}

/**
 * How the user's language writes a day in figures: Turkish with full stops, the others with slashes. The day comes first
 * in all of them, so in English it does, too: whoever reads 12/02 must not mean another day in one place than in the next.
 */
export function datePattern(): string {
  const { locale = enUS } = getDefaultOptions();
  return locale.code === enUS.code ? "dd/MM/yyyy" : locale.formatLong.date({ width: "short" });
}
