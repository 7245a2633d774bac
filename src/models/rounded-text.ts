/** A number with so many decimals. Halves go away from zero, also where the binary number lies a hair below. */
export function roundedText(value: number, digits: number): string {
  const parts = 10 ** digits;
  const rounded = Math.round(Number((Math.abs(value) * parts).toPrecision(12)));
  return ((Math.sign(value) * rounded) / parts).toFixed(digits);
}
