/*
 * Plays three ways into an account in the browser: by password, through Google, and with a mailed
 * code that replaces a forgotten password. Each test starts at `/` and goes on from the state its
 * earlier steps left, so their order matters. Reloads in between check what outlasts a restart of
 * the page.
 */
import { expect, test } from './fixture';

test('a wrong password is refused, the right one opens Home', async ({ page, field, press, logIn, shown }) => {
  const refusal = page.getByText('Invalid email or password.');
  await page.goto('/');
  await logIn('player@quorvel.test', 'quorvel2');
  await expect(refusal).toBeVisible();
  await field('Password').fill('quorvel');
  // Editing the password is enough to take the refusal away, before anything is sent again.
  await expect(refusal).toBeHidden();
  await field('Password').fill('quorvel1');
  await press('Log in');
  await expect(shown('HomeScreen')).toBeVisible();
  await expect(page.getByTestId(/^tab-/)).toHaveCount(5);
  await page.reload();
  await expect(shown('HomeScreen')).toBeVisible();
});

test('somebody new from Google confirms who they are, joins others, and is in', async ({
  page,
  field,
  press,
  shown,
}) => {
  // Playwright otherwise matches a name as a substring in any case, so `Back` would also find a
  // button called `Feedback`.
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const continueWithGoogle = async () => {
    await press('Continue with Google');
    // Locators of the page don't look inside frames, so the account has to be found through the
    // frame.
    await page.frameLocator('iframe').getByText('Ava Lindgren').click();
  };

  await page.goto('/');
  await press('Sign up');
  await continueWithGoogle();
  await expect(field('First Name')).toHaveValue('Ava');
  await expect(field('Last Name')).toHaveValue('Lindgren');
  await expect(field('Email Address')).toHaveValue('ava.lindgren@mail.test');
  await expect(field('Email Address')).not.toBeEditable();

  // The way back signs out.
  await press('Back');
  await expect(shown('SignIn')).toBeVisible();
  await page.reload();
  // The intro after a reload shows that no session was kept from the abandoned sign-up.
  await expect(shown('IntroPage')).toBeVisible();

  await press('Sign up');
  await continueWithGoogle();
  await expect(page.getByText('Los Angeles, CA, USA')).toBeVisible();
  await press('Confirm');
  await expect(shown('RecommendedGroups')).toContainText('Groups in Los Angeles, CA, USA');
  // The profile stands: no way leads back to its form.
  await expect(button('Back')).toBeHidden();
  await press('Join Burbank Futsal Nights');
  await expect(button('Joined Burbank Futsal Nights')).toBeVisible();
  await press('Next');
  await press('Join Pasadena');
  await expect(button('Joined Pasadena')).toBeVisible();

  // Who leaves at the boards comes back to them.
  await page.reload();
  await expect(button('Joined Pasadena')).toBeVisible();
  await press('Done');
  // She has chosen no topics yet, so Home begins with its announcement, once.
  await expect(shown('QuorvelExpanding')).toBeVisible();
  await press('Close');
  await expect(shown('HomeScreen')).toBeVisible();
  await page.reload();
  await expect(shown('HomeScreen')).toBeVisible();
});

test('a forgotten password is replaced with the code that comes by e-mail', async ({ page, hooks, field, press }) => {
  const email = 'player@quorvel.test';
  // Reads the newest mail at the time of the call and takes its first six digits in a row. Without
  // a mail or a match it gives `no code`.
  const mailedCode = async () => (await hooks.world()).mails.at(-1)?.text.match(/\d{6}/)?.[0] ?? 'no code';

  const enter = async (code: string) => {
    await press('Ok');
    // The code is typed on the keyboard, not filled into a field, so it would go astray before the
    // focus is there.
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
  // This code has to be wrong whatever was mailed: for 482913 it is 000000, and for 000000 it is
  // 111111.
  await enter((await mailedCode()) === '000000' ? '111111' : '000000');

  await expect(page.getByText("Can't find code?")).toBeVisible();
  await press('Resend email');
  await expect(page.getByText(`Email has been sent to ${email}`)).toBeVisible();
  // The mail is read again here, after the second sending is confirmed, so the code is the latest
  // one.
  await enter(await mailedCode());

  await expect(page.getByText('Password Changed')).toBeVisible();
  await press('ok');
  // The old password must fail first, or the later login would not show that it was replaced.
  await logIn('quorvel1');
  await expect(page.getByText('Invalid email or password.')).toBeVisible();
  await logIn('rover2026');
  await expect(page.getByTestId('tab-Notification')).toBeVisible();
});
