/*
 * Takes one page through the whole password reset. It asks for a mail, types a code that is
 * certain to be wrong, has the mail sent again and types the code from the newest one. At the end
 * it tries both passwords, so that `quorvel1` must be refused and `rover2026` let in.
 */
import { expect, test } from './fixture';

test('a forgotten password is replaced with the code that comes by e-mail', async ({ page, hooks, field, press }) => {
  const email = 'player@quorvel.test';
  // Looks at the last mail on each call, so it gives the new code after a resend. Without a mail
  // or six digits in a row it gives 'no code'.
  const mailedCode = async () => (await hooks.world()).mails.at(-1)?.text.match(/\d{6}/)?.[0] ?? 'no code';

  const enter = async (code: string) => {
    await press('Ok');
    // The keyboard types into whatever has the focus, so the digits would be lost if they came
    // before the field has it.
    await expect(field('6 digit code')).toBeFocused();
    await page.keyboard.type(code);
    await field('New Password').fill('rover2026');
    await field('Confirm new password').fill('rover2026');
    await press('Change');
  };
  const logIn = async (password: string) => {
    await field('Email').fill(email);
    await field('Password').fill(password);
    await press('Log in');
  };

  await page.goto('/');
  await press('Login');
  await page.getByText('Forgot Password').click();
  await expect(field('Password')).toBeHidden();
  await field('Email').fill(email);
  await press('Submit');
  await expect(page.getByText(`Email has been sent to ${email}`)).toBeVisible();
  // If the mailed code happens to be 000000, 111111 is typed, so this attempt can never succeed by
  // chance.
  await enter((await mailedCode()) === '000000' ? '111111' : '000000');

  await expect(page.getByText("Can't find code?")).toBeVisible();
  await press('Resend email');
  await expect(page.getByText(`Email has been sent to ${email}`)).toBeVisible();
  await enter(await mailedCode());

  await expect(page.getByText('Password Changed')).toBeVisible();
  await press('ok');
  await logIn('quorvel1');
  await expect(page.getByText('Invalid email or password.')).toBeVisible();
  await logIn('rover2026');
  await expect(page.getByTestId('tab-Notification')).toBeVisible();
});
