/** Twelve digits and small letters from the browser's secure source: nobody can guess them. */
export const secureRandomText = (): string =>
  Array.from(crypto.getRandomValues(new Uint8Array(6)), (byte) => byte.toString(16).padStart(2, '0')).join('');
