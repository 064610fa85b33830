import { existsSync } from 'node:fs';
import { test as base, type TestInfo } from '@playwright/test';
import { startServer } from '@server/start';
import { type LocalServer, type Person, personAt } from './person';

interface Fixtures extends Omit<Person, 'page'> {
  /** Controls the server from a test: inspect its requests, fail or delay them, expire tokens. */
  hooks: LocalServer['hooks'];
  /** Whose journey it is. A test takes their helpers by name: `press`, `openAs` and so on. */
  person: Person;
  /** Somebody else, with a browser of their own and the same server: `await other.openAs(…)`, `other.press(…)`. */
  other: Person;
}

/** The screen that a journey ends on is checked too, unless a failure has left it there. */
async function checkLastScreen(person: Person, { status }: TestInfo) {
  if (status === 'passed' && !person.page.isClosed()) await person.checkAccessibility();
}

/** Each worker has the built app and a server of its own; every test begins with freshly seeded sample data. */
export const test = base.extend<Fixtures, { appFolder: string; server: LocalServer }>({
  appFolder: ['dist', { scope: 'worker', option: true }],
  server: [
    async ({ appFolder }, use) => {
      if (!existsSync(`${appFolder}/index.html`))
        throw new Error(
          `${appFolder} holds no app. Run "npm run build", or "npm run build routes" for routes.spec.ts.`,
        );
      const server = await startServer({ appFolder });
      await use(server);
      await server.stop();
    },
    { scope: 'worker' },
  ],
  baseURL: async ({ server }, use) => use(server.url),
  hooks: [
    async ({ server, page }, use) => {
      // Unloads the previous test's app, or it would call the reset server with its old tokens and its requests would
      // count as this test's.
      await page.goto('about:blank');
      await server.hooks.reset();
      await use(server.hooks);
    },
    { auto: true },
  ],
  person: [
    async ({ page, server }, use, testInfo) => {
      const person = personAt(page, server);
      await use(person);
      await checkLastScreen(person, testInfo);
    },
    { auto: true },
  ],
  other: async ({ browser, server }, use, testInfo) => {
    const context = await browser.newContext();
    const other = personAt(await context.newPage(), server);
    await use(other);
    await checkLastScreen(other, testInfo).finally(() => context.close());
  },
  shown: async ({ person }, use) => use(person.shown),
  field: async ({ person }, use) => use(person.field),
  press: async ({ person }, use) => use(person.press),
  checkAccessibility: async ({ person }, use) => use(person.checkAccessibility),
  logIn: async ({ person }, use) => use(person.logIn),
  openAs: async ({ person }, use) => use(person.openAs),
});

export { expect } from '@playwright/test';
