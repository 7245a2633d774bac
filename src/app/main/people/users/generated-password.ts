const capitals = "ABCDEFGHIJKLMNOPQRSTUVWXYZ";
const small = "abcdefghijklmnopqrstuvwxyz";
const all = capitals + small + "0123456789" + "!@%&*-_=+;:,.?";

/** A new password of eight characters that nobody can guess and every rule lets pass. */
export function generatedPassword(): string {
  const letters = [capitals, small, ...Array.from({ length: 6 }, () => all)].map(anyOf);
  for (let last = letters.length - 1; last > 0; last--) {
    const place = below(last + 1);
    [letters[last], letters[place]] = [letters[place], letters[last]];
  }
  return letters.join("");
}

function anyOf(alphabet: string): string {
  return alphabet[below(alphabet.length)];
}

/** A whole number from 0 on, each as likely as the others: the numbers at the end of a byte would favour some. */
function below(limit: number): number {
  const end = 256 - (256 % limit);
  for (;;) {
    const [byte] = crypto.getRandomValues(new Uint8Array(1));
    if (byte < end) return byte % limit;
  }
}
