/**
 * The addresses that may reset a password or become an account's new one: fewer than may sign up, since neither a plus sign
 * nor a long last part passes.
 */
export const isPlainAddress = (email: string): boolean => /^[\w.-]+@[a-z\d.-]+\.[a-z]{2,4}$/i.test(email);
