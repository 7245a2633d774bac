/** Older numbers were stored with one pair of brackets, a hyphen and a blank. */
export function plainPhone(phone: string): string {
  return ["(", ")", "-", " "].reduce((text, sign) => text.replace(sign, ""), phone);
}

export class CheckPhoneNumber {
  /** Judges the length alone. Too short a number is wrong where one is required, else it counts as none: undefined. */
  static isPhoneValid(phone: string, isRequired: boolean): boolean | undefined {
    if (phone.length >= 9) return true;
    return isRequired ? false : undefined;
  }
}

/** The key of what is wrong with a number that is about to be stored. */
export function phoneProblem(phone: string): string | undefined {
  return CheckPhoneNumber.isPhoneValid(plainPhone(phone), true) ? undefined : "LCOD_INVALID_PHONE_MESSAGE";
}
