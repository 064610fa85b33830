import { expect, type Page } from '@playwright/test';
import type { Words } from '../route-case';

/** Every text, name, value, placeholder and framed address within a route's screen, or within the page. */
function wordsIn(route: string | undefined): string[] {
  const elements = document.querySelectorAll<HTMLInputElement>(route ? `[data-testid="screen-${route}"] *` : 'body *');
  return [...elements]
    .filter((element) => element.checkVisibility())
    .flatMap((element) => [
      element.dir && element.textContent,
      element.tagName === 'IFRAME' && element.src,
      element.ariaLabel,
      element.value,
      element.placeholder,
    ])
    .filter((words) => typeof words === 'string' && words !== '') as string[];
}

const matching = (words: Words) =>
  typeof words === 'string' ? expect.stringContaining(words) : expect.stringMatching(words);

/** The steps of the cases, taken with a real pointer and keyboard. */
export const browserSteps = (page: Page) => ({
  sees: (wanted: Words | Words[], route?: string) =>
    expect
      .poll(() => page.evaluate(wordsIn, route), { intervals: [50] })
      .toEqual(expect.arrayContaining([wanted].flat().map(matching))),
  press: (name: Words) => page.getByRole('button', { name, exact: true }).click(),
  type: (name: Words, text: string) => page.getByRole('textbox', { name, exact: true }).fill(text),
  chooseTab: (name: string) => page.getByRole('tab', { name, exact: true }).first().click(),
  async longPress(text: string) {
    await page.getByText(text).hover();
    await page.mouse.down();
    await page.getByRole('dialog').waitFor();
    await page.mouse.up();
  },
});

export type BrowserSteps = ReturnType<typeof browserSteps>;
