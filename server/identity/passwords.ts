import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { Refusal } from '@server/core/refusal';
import type { Account } from '@server/world/accounts';

const KEY_LENGTH = 32;
/** Enough for somebody who mistypes, and far too few for guessing. */
const MOST_WRONG = 10;
const WITHIN_MS = 5 * 60_000;

/** The times of the latest wrong passwords. */
const wrongTries = new WeakMap<Account, number[]>();

const derive = (password: string, salt: Buffer) =>
  new Promise<Buffer>((resolve, reject) =>
    scrypt(password, salt, KEY_LENGTH, (error, key) => (error ? reject(error) : resolve(key))),
  );

/** Salt and key, in the form that `isPassword` reads. */
export async function hashPassword(password: string): Promise<string> {
  const salt = randomBytes(16);
  return `${salt.toString('base64')}.${(await derive(password, salt)).toString('base64')}`;
}

async function fits(password: string, hash: string): Promise<boolean> {
  const [salt = '', key = ''] = hash.split('.');
  const expected = Buffer.from(key, 'base64');
  return (
    expected.length === KEY_LENGTH && timingSafeEqual(await derive(password, Buffer.from(salt, 'base64')), expected)
  );
}

/** Whether this is the account's password. After too many wrong ones nobody gets an answer for some minutes. */
export async function isPassword(account: Account, password: string): Promise<boolean> {
  const { passwordHash } = account;
  const recent = (wrongTries.get(account) ?? []).filter((time) => time > Date.now() - WITHIN_MS);
  if (recent.length >= MOST_WRONG) throw new Refusal(429);
  // It counts as wrong until it is found right, since others may be tried at the same time.
  wrongTries.set(account, [...recent, Date.now()]);
  // The password may be changed during the check.
  const isRight =
    passwordHash !== null && (await fits(password, passwordHash)) && account.passwordHash === passwordHash;
  if (isRight) forgetWrongTries(account);
  return isRight;
}

export const forgetWrongTries = (account: Account) => void wrongTries.delete(account);
