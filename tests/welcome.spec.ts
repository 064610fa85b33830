import { expect, test } from './fixture';

test('four slides present the app, and the cross of the choice leads back to them', async ({ page, press }) => {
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
  await press('Sign up');
  await expect(page.getByText('Join QUORVEL Now')).toBeVisible();
  await press('Close');
  await expect(page.getByLabel('Page 4 of 4')).toBeVisible();
});

test('a new user signs up and stands at the first step of the welcome, also after a reload', async ({
  page,
  field,
  press,
  shown,
}) => {
  await page.goto('/');
  await press('Sign up');
  await press('Sign up with Email');
  await field('First Name').fill('Ana');
  await field('Last Name').fill('Lane');
  await field('Email Address').fill('ana.lane@mail.test');
  await field('Password').fill('quorvel1');
  await expect(page.getByText('Los Angeles, CA, USA')).toBeVisible();
  await press('Sign up');
  await expect(shown('UserTopics')).toBeVisible();
  await page.reload();
  await expect(shown('UserTopics')).toBeVisible();
});
