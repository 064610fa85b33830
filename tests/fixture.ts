import { test as base, type Locator, type Page } from '@playwright/test';
import { startServer } from '@server/start';

type LocalServer = Awaited<ReturnType<typeof startServer>>;

interface Fixtures {
  /** What a test does behind the app's back: look at its calls, fail or delay them, expire tokens. */
  hooks: LocalServer['hooks'];
  /** A screen of the app by its route; earlier screens stay in the page, hidden. */
  shown: (route: string) => Locator;
  /** A text field by its whole name. */
  field: (name: string) => Locator;
  /** Presses a button by its whole name. */
  press: (name: string) => Promise<void>;
  /** From the intro to the tabs, by e-mail. */
  logIn: (email: string, password?: string) => Promise<void>;
  /** Opens the app as somebody who signed in before. */
  openAs: (email: string, options?: { expired?: boolean }) => Promise<void>;
}

/** Where the browser's app keeps its tokens. */
async function rememberTokens(page: Page, url: string, tokens: Record<string, string>) {
  await page.goto(`${url}/terms`);
  await page.evaluate((values) => {
    for (const [name, value] of Object.entries(values)) localStorage.setItem(`${name}@QUORVEL-develop`, value);
  }, tokens);
}

/** Each worker has the built app and a server of its own; every test begins with the community's first day. */
export const test = base.extend<Fixtures, { server: LocalServer }>({
  server: [
    // biome-ignore lint/correctness/noEmptyPattern: the form that Playwright asks for
    async ({}, use) => {
      const server = await startServer({ appFolder: 'dist' });
      await use(server);
      await server.stop();
    },
    { scope: 'worker' },
  ],
  baseURL: async ({ server }, use) => use(server.url),
  hooks: [
    async ({ server, page }, use) => {
      // The app of the test before must be gone, or it meets the new day with its old tokens and its calls count as this test's.
      await page.goto('about:blank');
      await server.hooks.reset();
      await use(server.hooks);
    },
    { auto: true },
  ],
  shown: async ({ page }, use) => use((route) => page.getByTestId(`screen-${route}`).filter({ visible: true })),
  field: async ({ page }, use) => use((name) => page.getByRole('textbox', { name, exact: true })),
  press: async ({ page }, use) => use((name) => page.getByRole('button', { name, exact: true }).click()),
  logIn: async ({ field, press }, use) =>
    use(async (email, password = 'quorvel1') => {
      await press('Login');
      await field('Email').fill(email);
      await field('Password').fill(password);
      await press('Log in');
    }),
  openAs: async ({ page, server, hooks }, use) =>
    use(async (email, { expired } = {}) => {
      const tokens = await hooks.signIn(email);
      await rememberTokens(page, server.url, {
        AUTH_TOKEN: tokens.access_token,
        REFRESH_TOKEN: tokens.refresh_token,
        TOKEN_TYPE: tokens.token_type,
        EXPIRED_AT: String(expired ? Date.now() - 1 : Date.now() + Number(tokens.expires_in) * 1000),
      });
      await page.goto('/');
    }),
});

export { expect } from '@playwright/test';
