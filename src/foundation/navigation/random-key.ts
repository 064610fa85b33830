/** A short random text of digits and small letters, such as "k3x09qa1zb": one character for a length below 3. */
export function generateRandomKey(length?: number): string {
  let random = 0;
  while (random === 0) random = Math.random();
  return random.toString(36).slice(2, length && length > 2 ? 2 + length : 3);
}
