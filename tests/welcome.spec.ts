import type { Page } from '@playwright/test';
import { expect, test } from './fixture';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });

test('four slides present the app, and the cross of the choice leads back to them', async ({ page }) => {
  await page.goto('/');
  for (const [index, title] of [
    'Join a Group or Team',
    'Browse Activities in One Place',
    'Play and Learn',
    'Start a Group',
  ].entries()) {
    const slide = page.getByText(title, { exact: true });
    await slide.scrollIntoViewIfNeeded();
    await expect(slide).toBeInViewport();
    await expect(page.getByLabel(`Page ${index + 1} of 4`)).toBeVisible();
  }
  await press(page, 'Sign up');
  await expect(page.getByText('Join QUORVEL Now')).toBeVisible();
  await press(page, 'Close');
  await expect(page.getByLabel('Page 4 of 4')).toBeVisible();
});

test('a wrong password is refused, the right one opens Home', async ({ page }) => {
  const refusal = page.getByText('Invalid email or password.');
  await page.goto('/');
  await press(page, 'Login');
  await field(page, 'Email').fill('player@quorvel.test');
  await field(page, 'Password').fill('quorvel2');
  await press(page, 'Log in');
  await expect(refusal).toBeVisible();
  await field(page, 'Password').fill('quorvel');
  await expect(refusal).toBeHidden();
  await field(page, 'Password').fill('quorvel1');
  await press(page, 'Log in');
  await expect(page.getByTestId('tab-Home')).toBeVisible();
  await page.reload();
  await expect(page.getByTestId('tab-Home')).toBeVisible();
});

test('a new user signs up and stands at the first step of the welcome, also after a reload', async ({ page }) => {
  await page.goto('/');
  await press(page, 'Sign up');
  await press(page, 'Sign up with Email');
  await field(page, 'First Name').fill('Ana');
  await field(page, 'Last Name').fill('Lane');
  await field(page, 'Email Address').fill('ana.lane@mail.test');
  await field(page, 'Password').fill('quorvel1');
  await expect(page.getByText('Los Angeles, CA, USA')).toBeVisible();
  await press(page, 'Sign up');
  await expect(page.getByText('Topics & Interests')).toBeVisible();
  await page.reload();
  await expect(page.getByText('Topics & Interests')).toBeVisible();
});
