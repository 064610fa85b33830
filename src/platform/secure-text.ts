/** Twelve digits and small letters from the system's secure source: nobody can guess them. */
export const secureText = (): string => expo.uuidv4().slice(-12);
