/*
 * Binds the cases' steps to one Playwright page. `sees` polls the texts that `wordsIn` gathers in
 * the browser, and the other steps act on elements by role or text.
 */
import { expect, type Page } from '@playwright/test';
import type { Words } from '../route-case';
import { wordsIn } from './words';

const matching = (words: Words) =>
  typeof words === 'string' ? expect.stringContaining(words) : expect.stringMatching(words);

/** The steps of the cases, taken with a real pointer and keyboard. */
export const browserSteps = (page: Page) => ({
  // `flat` lets one text and a list pass alike. Each wanted text must match some text found, in
  // whatever order, and further texts do no harm.
  sees: (wanted: Words | Words[], route?: string) =>
    expect
      .poll(() => page.evaluate(wordsIn, route), { intervals: [50] })
      .toEqual(expect.arrayContaining([wanted].flat().map(matching))),
  // A string must be the button's whole name, while a regular expression ignores `exact` and may
  // match a part.
  press: (name: Words) => page.getByRole('button', { name, exact: true }).click(),
  type: (name: Words, text: string) => page.getByRole('textbox', { name, exact: true }).fill(text),
  chooseTab: (name: string) => page.getByRole('tab', { name, exact: true }).first().click(),
  async longPress(text: string) {
    await page.getByText(text).hover();
    await page.mouse.down();
    // The button stays down until the dialog is there, so no press duration has to be known.
    await page.getByRole('dialog').waitFor();
    await page.mouse.up();
  },
});

export type BrowserSteps = ReturnType<typeof browserSteps>;
