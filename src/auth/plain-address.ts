/**
 * Validates the e-mail for a password reset or an e-mail change. Stricter than at sign-up: it allows no plus sign and
 * no top-level domain of more than four letters.
 */
export const isPlainAddress = (email: string): boolean => /^[\w.-]+@[a-z\d.-]+\.[a-z]{2,4}$/i.test(email);
