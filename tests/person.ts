import type { Locator, Page } from '@playwright/test';
import type { startServer } from '@server/start';
import { accessibilityOf } from './accessibility';

export type LocalServer = Awaited<ReturnType<typeof startServer>>;

/** What somebody does with the app in their browser. */
export interface Person {
  page: Page;
  /** A screen of the app by its route; earlier screens stay in the page, hidden. */
  shown: (route: string) => Locator;
  /** A text field by its whole name. */
  field: (name: string) => Locator;
  /** Presses a button by its whole name. Before the first press on a screen or dialog, its accessibility is checked. */
  press: (name: string) => Promise<void>;
  /** Checks what is on show: for a screen that the journey neither ends on nor leaves by `press`. */
  checkAccessibility: () => Promise<void>;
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

export function personAt(page: Page, server: LocalServer): Person {
  const accessibility = accessibilityOf(page);
  const field = (name: string) => page.getByRole('textbox', { name, exact: true });

  async function press(name: string) {
    const button = page.getByRole('button', { name, exact: true });
    await button.waitFor();
    await accessibility.checkOnce();
    await button.click();
  }

  return {
    page,
    shown: (route) => page.getByTestId(`screen-${route}`).filter({ visible: true }),
    field,
    press,
    checkAccessibility: accessibility.check,
    async logIn(email, password = 'quorvel1') {
      await press('Login');
      await field('Email').fill(email);
      await field('Password').fill(password);
      await press('Log in');
    },
    async openAs(email, { expired } = {}) {
      const tokens = await server.hooks.signIn(email);
      await rememberTokens(page, server.url, {
        AUTH_TOKEN: tokens.access_token,
        REFRESH_TOKEN: tokens.refresh_token,
        TOKEN_TYPE: tokens.token_type,
        EXPIRED_AT: String(expired ? Date.now() - 1 : Date.now() + Number(tokens.expires_in) * 1000),
      });
      await page.goto(server.url);
    },
  };
}
