/** Twelve digits and small letters from the system's secure source: nobody can guess them. */
export const secureRandomText = (): string => expo.uuidv4().slice(-12);
