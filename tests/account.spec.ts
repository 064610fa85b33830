import { expect, test } from './fixture';
import { personAt } from './person';

test('the account of one who signs in with Google only', async ({ page, openAs, hooks, press }) => {
  const email = 'player@quorvel.test';
  const world = await hooks.world();
  const account = world.accounts.find((known) => known.email === email);
  Object.assign(account ?? {}, { passwordHash: null, emailConfirmed: false });

  await openAs(email);
  await page.getByTestId('tab-Notification').click();
  await press('Profile and settings');
  await press('Account settings');
  const google = page.getByRole('switch', { name: 'Google' });
  await expect(google).toBeChecked();
  await google.click();
  await expect(page.getByText("You can't disconnect Google")).toBeVisible();
  await press('Ok');
  await expect(google).toBeChecked();

  // Before the dialogs open: what already waits by the browser's own clock can't be stopped.
  await page.clock.install();
  await press('Verify email');
  await press('Ok');
  await expect(page.getByLabel('6 digit code')).toBeFocused();

  // The second tap of a double tap closes nothing. Meanwhile the clock stands still, however slow the machine is.
  const trouble = page.getByText('Having trouble?');
  await trouble.click({ trial: true });
  const { x, y } = (await trouble.boundingBox()) ?? { x: 0, y: 0 };
  const tap = () => page.mouse.click(x + 5, y + 5);
  const help = page.getByRole('dialog', { name: "Can't find code?" });
  await page.clock.pauseAt(Date.now() + 60_000);
  await tap();
  await expect(help).toBeVisible();
  await tap();
  // The sheet slides in, and must not move under the next press.
  await page.clock.runFor(1000);
  await page.clock.resume();
  await help.getByRole('button', { name: 'Cancel' }).click();
  await expect(help).toBeHidden();

  await page.getByLabel('6 digit code').click();
  await page.keyboard.type(world.codes.at(-1)?.code ?? 'no code');
  await expect(page.getByLabel('6 digit code')).toBeHidden();
  await expect(page.getByRole('button', { name: 'Verify email' })).toBeHidden();
});

test('whoever logs in next sees nothing of the one before', async ({ page, openAs, shown, press, logIn }) => {
  const tab = page.getByTestId('tab-Notification');
  const herGroup = page.getByText('Silver Lake Sunday Kickers').first();
  await openAs('organiser@quorvel.test');
  await expect(herGroup).toBeVisible();
  await expect(tab).toContainText('3');
  await tab.click();
  await expect(page.getByText('Tomas Vega')).toBeVisible();
  await press('Profile and settings');
  await expect(page.getByText('Maya Torres', { exact: true })).toBeVisible();

  await press('Log out');
  await press('Cancel');
  await expect(page.getByText('Maya Torres', { exact: true })).toBeVisible();
  await press('Log out');
  await press('Ok');
  await expect(shown('IntroPage')).toBeVisible();

  await logIn('parent@quorvel.test');
  await expect(shown('HomeScreen').getByText('Eastside United U10').first()).toBeVisible();
  await expect(herGroup).toBeHidden();
  await expect(tab).toContainText('1');
  await tab.click();
  await expect(shown('Notifications').getByText('U10 practice')).toBeVisible();
  await expect(page.getByText('Tomas Vega')).toBeHidden();
  await press('Profile and settings');
  await expect(page.getByText('Dana Whitfield', { exact: true })).toBeVisible();
});

test('a tab whose user logs out in another one starts anew, and until then does nothing for the next user', async ({
  page,
  person,
  server,
  hooks,
}) => {
  const world = await hooks.world();
  for (const account of world.accounts) account.emailConfirmed = false;
  const openSettings = async ({ page, press }: typeof person) => {
    await page.getByTestId('tab-Notification').click();
    await press('Profile and settings');
  };
  await person.openAs('organiser@quorvel.test');
  await openSettings(person);
  await person.press('Account settings');
  // She presses it as soon as somebody else has logged in.
  await page.getByRole('button', { name: 'Verify email' }).evaluate((button: HTMLElement) =>
    window.addEventListener('storage', ({ key, newValue }) => {
      if (key?.startsWith('AUTH_TOKEN') && newValue) button.click();
    }),
  );

  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route(server.url, async (route) => {
    await released;
    await route.continue();
  });
  const tab = personAt(await page.context().newPage(), server);
  await tab.page.goto(server.url);
  await openSettings(tab);
  await tab.press('Log out');
  await tab.press('Ok');
  await tab.logIn('parent@quorvel.test');
  await expect(tab.shown('HomeScreen')).toBeVisible();

  await expect.poll(() => hooks.calls('sendVerificationEmail').map(({ status }) => status)).toEqual([401]);
  expect(world.mails).toEqual([]);

  release();
  await openSettings(person);
  await expect(page.getByText('Dana Whitfield', { exact: true })).toBeVisible();
});
