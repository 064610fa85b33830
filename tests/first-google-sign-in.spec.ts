/*
 * Signs up with a Google account that the app doesn't know yet, once broken off and once
 * completed.
 */
import { expect, test } from './fixture';

test('somebody new from Google confirms who they are, and is in', async ({ page, field, press }) => {
  // Needs the signed-out start screen, so the second call also proves that "Back" and the reload
  // left nobody signed in.
  const continueWithGoogle = async () => {
    await press('Sign up');
    await press('Continue with Google');
    await page.frameLocator('iframe').getByText('Ava Lindgren').click();
  };

  await page.goto('/');
  await continueWithGoogle();
  await expect(field('First Name')).toHaveValue('Ava');
  await expect(field('Last Name')).toHaveValue('Lindgren');
  await expect(field('Email Address')).toHaveValue('ava.lindgren@mail.test');
  await expect(field('Email Address')).not.toBeEditable();

  // The way back signs out.
  await press('Back');
  await page.reload();
  await continueWithGoogle();
  await expect(page.getByText('Los Angeles, CA, USA')).toBeVisible();
  await press('Confirm');
  await expect(field('First Name')).toBeHidden();
  // The session has to survive a reload.
  await page.reload();
  await expect(page.getByTestId('tab-Notification')).toBeVisible();
});
