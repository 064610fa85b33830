import { readFileSync } from 'node:fs';
import { expect, type Page } from '@playwright/test';
import type Axe from 'axe-core';

const AXE_SOURCE = readFileSync(require.resolve('axe-core/axe.min.js'), 'utf8');

const RULES_OFF = [
  // The colours are the brand's.
  'color-contrast',
  'link-in-text-block',
  // False positives: axe reads a label above a value as one word, and a badge's number as the start of its tab's name.
  'label-content-name-mismatch',
  // Asks for the landmarks of a document, which the screens of a phone app don't have.
  'region',
];

/**
 * Waits for animations to end, since a dialog has only some of its attributes while it animates. Spinners are ignored.
 */
const animationsEnded = (page: Page) =>
  page.waitForFunction(() =>
    document
      .getAnimations()
      .every(({ playState, effect }) => playState !== 'running' || effect?.getTiming().iterations === Infinity),
  );

/** Names the screens and dialogs that are on show. */
const viewOf = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll('[data-testid^="screen-"], [aria-modal]')]
      .filter((element) => element.checkVisibility() && !element.closest('[aria-hidden=true], [inert]'))
      .map((element) => element.getAttribute('data-testid') ?? element.getAttribute('aria-label') ?? 'dialog')
      .join(' > '),
  );

/** Loading axe takes longer than a run, so a page gets it once. */
async function runAxe(page: Page) {
  if (!(await page.evaluate(() => 'axe' in window))) await page.evaluate(`${AXE_SOURCE};undefined`);
  const options: Axe.RunOptions = {
    iframes: false,
    preload: false,
    resultTypes: ['violations'],
    rules: Object.fromEntries(RULES_OFF.map((id) => [id, { enabled: false }])),
  };
  return page.evaluate(async (given) => {
    const { axe } = window as unknown as { axe: typeof Axe };
    return (await axe.run(given)).violations;
  }, options);
}

/** Runs axe's accessibility checks. A violation fails the test, but lets it run to its end. */
export function accessibilityOf(page: Page) {
  const checked = new Set<string>();

  async function check() {
    await animationsEnded(page);
    const view = await viewOf(page);
    // Not the app, but a page of the site.
    if (!view) return;
    checked.add(view);
    const violations = await runAxe(page);
    const findings = violations.flatMap(({ id, nodes }) =>
      nodes.map(
        ({ html, failureSummary }) => `${id}: ${html.replace(/ (class|style)="[^"]*"/g, '')} ${failureSummary}`,
      ),
    );
    expect.soft(findings, `Accessibility of ${view}`).toEqual([]);
  }

  return {
    check,
    /** Skips a screen or dialog that this journey has had checked. */
    async checkOnce() {
      if (!checked.has(await viewOf(page))) await check();
    },
  };
}
