import { claimInvitations } from '@server/api/members/invitations';
import { anyone, signedIn } from '@server/core/guards';
import { badInput } from '@server/core/refusal';
import { type Route, route } from '@server/core/route';
import { addAccount, findAccount } from '@server/world/accounts';
import { userOfAccount } from '@server/world/users';
import * as z from 'zod';
import type { AccountInfo } from '@/auth/records';
import {
  emailAddressValidation,
  passwordFormatValidation,
  passwordLengthValidation,
} from '@/foundation/text/validators';
import { mailCode, spendCode } from './codes';
import { forgetWrongTries, hashPassword, isPassword } from './passwords';
import { closeSessionsOf } from './tokens';

function checkPassword(password: string): void {
  if (!passwordFormatValidation(password) || !passwordLengthValidation(password))
    throw badInput('A password has at least 8 characters, with a letter and a number among them.', 'WeakPassword');
}

const wrongPassword = () => badInput('This is not the current password.', 'PasswordMismatch');
const wrongCode = () => badInput('The code is wrong or no longer good.', 'InvalidToken');
const code = z.string();

/** A person's account, as its owner sees and changes it. */
export const accountRoutes: Route[] = [
  route(
    'POST',
    '/identity-server/account/register',
    { who: anyone, body: z.object({ email: z.string(), password: z.string(), confirmpassword: z.string() }) },
    async ({ world, body }) => {
      const email = body.email.trim();
      if (!emailAddressValidation(email)) throw badInput('This is no email address.', 'InvalidEmail');
      checkPassword(body.password);
      if (body.password !== body.confirmpassword) throw badInput('The passwords differ.', 'PasswordMismatch');
      const passwordHash = await hashPassword(body.password);
      if (findAccount(world, email)) throw badInput('The email address is already registered.', 'DuplicateUserName');
      return { id: addAccount(world, { email, emailConfirmed: false, passwordHash }).sub };
    },
  ),
  route(
    'GET',
    '/identity-server/account',
    { who: signedIn },
    ({ account: { email, emailConfirmed, passwordHash } }): AccountInfo => ({
      email,
      emailConfirmed,
      hasPassword: passwordHash !== null,
    }),
  ),
  route(
    'POST',
    '/identity-server/account/forgotPassword',
    { who: anyone, body: z.object({ email: z.string() }) },
    (call) => {
      // Registration reveals anyway whether an address is known, so hiding it here would protect nothing.
      const account = findAccount(call.world, call.body.email);
      if (!account) throw badInput('Nobody has registered with this email address.', 'InvalidEmail');
      mailCode(call, account, 'resetPassword');
      return true;
    },
  ),
  route(
    'POST',
    '/identity-server/account/resetPassword',
    { who: anyone, body: z.object({ email: z.string(), password: z.string(), code }) },
    async ({ world, body }) => {
      // Checked first, so that a weak password does not use up the code.
      checkPassword(body.password);
      const account = findAccount(world, body.email);
      if (!account || !spendCode(world, account, 'resetPassword', body.code)) throw wrongCode();
      account.passwordHash = await hashPassword(body.password);
      forgetWrongTries(account);
      // Whoever registered with an address that was not theirs may have linked logins of their own.
      if (!account.emailConfirmed) world.externalLogins = world.externalLogins.filter(({ sub }) => sub !== account.sub);
      account.emailConfirmed = true;
      claimInvitations(world, userOfAccount(world, account.sub));
      // Signs out everybody else who knew the old password.
      closeSessionsOf(world, account);
      return true;
    },
  ),
  route(
    'POST',
    '/identity-server/profile/setPassword',
    { who: signedIn, body: z.object({ oldPassword: z.string().optional(), newPassword: z.string() }) },
    async ({ world, account, session, body: { oldPassword, newPassword } }) => {
      const { passwordHash } = account;
      // Only an account without a password gets one without the old one.
      const isAllowed =
        passwordHash === null ? oldPassword === undefined : await isPassword(account, oldPassword ?? '');
      if (!isAllowed) throw wrongPassword();
      checkPassword(newPassword);
      const newHash = await hashPassword(newPassword);
      // The password may have been reset meanwhile, to shut out this very caller.
      if (account.passwordHash !== passwordHash) throw wrongPassword();
      account.passwordHash = newHash;
      closeSessionsOf(world, account, session);
      return true;
    },
  ),
  route('POST', '/identity-server/profile/sendVerificationEmail', { who: signedIn }, (call) => {
    if (!call.account.email) throw badInput('The account has no email address.', 'InvalidEmail');
    mailCode(call, call.account, 'confirmEmail');
    return true;
  }),
  route(
    'POST',
    '/identity-server/profile/confirmEmail',
    { who: signedIn, body: z.object({ code }) },
    ({ world, account, body }) => {
      if (!spendCode(world, account, 'confirmEmail', body.code)) throw wrongCode();
      account.emailConfirmed = true;
      claimInvitations(world, userOfAccount(world, account.sub));
      return true;
    },
  ),
];
