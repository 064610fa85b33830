import { randomInt } from 'node:crypto';
import { Refusal } from '@server/core/refusal';
import type { Caller } from '@server/core/route';
import type { Account, MailedCode } from '@server/world/accounts';
import type { World } from '@server/world/world';

type Purpose = MailedCode['purpose'];

const MINUTES = 15;
const TRIES = 5;
/** Within the minutes for which a code is good. Without a limit, ever new codes would allow ever more guesses. */
const MOST_CODES = 10;

const TEXTS: Record<Purpose, { subject: string; ask: string }> = {
  resetPassword: { subject: 'Reset your password', ask: 'Enter this code in the app to choose a new password' },
  confirmEmail: { subject: 'Verify your email', ask: 'Enter this code in the app to verify your email address' },
};

const isFor =
  ({ sub }: Account, purpose: Purpose) =>
  (code: MailedCode) =>
    code.sub === sub && code.purpose === purpose;

/** Mails six digits to the account's address; they replace those mailed before. */
export function mailCode({ world, sendMail }: Pick<Caller, 'world' | 'sendMail'>, account: Account, purpose: Purpose) {
  const { sub, email } = account;
  const code = String(randomInt(1_000_000)).padStart(6, '0');
  world.codes = world.codes.filter(({ expiresAt }) => expiresAt > Date.now());
  if (world.codes.filter(isFor(account, purpose)).length >= MOST_CODES) throw new Refusal(429);
  world.codes.push({ sub, purpose, email, code, expiresAt: Date.now() + MINUTES * 60_000, triesLeft: TRIES });
  const { subject, ask } = TEXTS[purpose];
  sendMail({ to: email, subject, text: `${ask}: ${code}\n\nIt is good for ${MINUTES} minutes.` });
}

/**
 * Whether this is the code that was mailed to the account. A code is used up by the right guess or too many wrong ones.
 */
export function spendCode(world: World, account: Account, purpose: Purpose, text: string): boolean {
  const mailed = world.codes.findLast(isFor(account, purpose));
  if (!mailed?.triesLeft || mailed.expiresAt <= Date.now() || mailed.email !== account.email) return false;
  const isRight = mailed.code === text.trim();
  mailed.triesLeft = isRight ? 0 : mailed.triesLeft - 1;
  return isRight;
}
