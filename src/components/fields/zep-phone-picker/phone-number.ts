import {
  AsYouType,
  type CountryCode,
  getCountryCallingCode,
  getExampleNumber,
  parseIncompletePhoneNumber,
  parsePhoneNumberFromString,
} from "libphonenumber-js/min";
import metadata from "libphonenumber-js/min/metadata";
import examples from "libphonenumber-js/mobile/examples";

/** Digits after the dial code; no country has longer numbers. */
const MAX_DIGITS = 13;

/** What the picker shows, and the number that it stands for. */
export interface PhoneEntry {
  country: CountryCode;
  /** The number without its dial code, in groups. It begins with "+" where it belongs to no country. */
  text: string;
  /** "+", dial code and number without blanks; a stored number as it was stored. */
  number: string;
}

/** Shows a stored number. Text that is no phone number stands as it is. */
export function showNumber(number: string, country: CountryCode = "TR"): PhoneEntry {
  if (/[^\d\s+().-]/.test(number)) return { country, text: number, number };
  const phone = parsePhoneNumberFromString(number, country);
  if (!phone?.country) return { ...enterNumber(number, country), number };
  return { country: phone.country, text: inGroups(phone.nationalNumber, phone.country), number };
}

/** Understands what stands in the box. A dial code in it selects its country and leaves the box. */
export function enterNumber(typed: string, country: CountryCode): PhoneEntry {
  const digits = parseIncompletePhoneNumber(typed).replace(/^00/, "+");
  if (!digits.startsWith("+")) {
    const local = digits.slice(0, MAX_DIGITS);
    return { country, text: inGroups(local, country), number: local && international(local, country) };
  }
  const dialCode = [2, 3, 4].map((end) => digits.slice(1, end)).find((code) => code in metadata.country_calling_codes);
  if (!dialCode) return { country, text: new AsYouType().input(digits), number: digits.slice(1) && digits };
  const countries = metadata.country_calling_codes[dialCode];
  return enterNumber(digits.slice(1 + dialCode.length), countries.includes(country) ? country : countries[0]);
}

/** Turkish numbers are read in groups, all others as they are stored. */
export function readableNumber(number: string): string {
  const digits = number.replace(/[\s().-]/g, "");
  if (!/^\+90\d*$/.test(digits)) return number;
  return [digits.slice(0, 3), digits.slice(3, 6), digits.slice(6, 9), digits.slice(9, 11), digits.slice(11, 13)].join(
    " ",
  );
}

export function exampleNumber(country: CountryCode): string {
  return inGroups(getExampleNumber(country, examples)?.nationalNumber ?? "", country);
}

function inGroups(digits: string, country: CountryCode): string {
  const dialCode = `+${getCountryCallingCode(country)}`;
  return new AsYouType()
    .input(dialCode + digits)
    .slice(dialCode.length)
    .trim();
}

/** Leaves out the digit that people dial before a number within their country. */
function international(digits: string, country: CountryCode): string {
  return parsePhoneNumberFromString(digits, country)?.number ?? `+${getCountryCallingCode(country)}${digits}`;
}
