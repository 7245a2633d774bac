import { type CountryCode, getCountries, getCountryCallingCode } from "libphonenumber-js/min";

export interface Country {
  code: CountryCode;
  name: string;
  dialCode: string;
}

/** Most users' own countries stand first. */
const preferred: readonly CountryCode[] = ["TR", "AZ"];

/** Two islands have their flags under the territory that they belong to. */
const flags: Partial<Record<CountryCode, string>> = { AC: "sh-ac", TA: "sh-ta" };

/** All countries, named and sorted in a language. */
export function countriesIn(language: string): Country[] {
  const { compare } = new Intl.Collator(language);
  const describe = describer(language);
  const others = getCountries().filter((code) => !preferred.includes(code));
  return [...preferred.map(describe), ...others.map(describe).sort((a, b) => compare(a.name, b.name))];
}

/** One country, named in a language. */
export function countryIn(language: string, code: CountryCode): Country {
  return describer(language)(code);
}

function describer(language: string): (code: CountryCode) => Country {
  const names = new Intl.DisplayNames([language], { type: "region" });
  return (code) => ({ code, name: names.of(code) ?? code, dialCode: `+${getCountryCallingCode(code)}` });
}

/** Finds countries by their code, the beginning of their dial code and their name; what fits best comes first. */
export function findCountries(countries: readonly Country[], text: string): readonly Country[] {
  const wanted = plain(text.trim()).replace(/^00/, "+");
  if (!wanted) return countries;
  const ways: ((country: Country) => boolean)[] = [
    ({ code }) => plain(code) === wanted,
    ({ dialCode }) => dialCode.startsWith(wanted) || dialCode.startsWith(`+${wanted}`),
    ({ name }) => plain(name).startsWith(wanted),
    ({ name }) => plain(name).includes(wanted),
  ];
  return [...new Set(ways.flatMap((way) => countries.filter(way)))];
}

/** Where the build puts the flags. */
export function flagOf(code: CountryCode): string {
  return `flags/${flags[code] ?? code.toLowerCase()}.svg`;
}

/** Small letters without accents: "turk" finds "Türkiye", "isvec" finds "İsveç". */
function plain(text: string): string {
  return text.normalize("NFD").replace(/\p{M}/gu, "").toLowerCase().replaceAll("ı", "i");
}
