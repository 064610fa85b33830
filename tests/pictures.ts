import type { Page } from '@playwright/test';

/** Waits for the pictures on show. Those of hidden screens and far down a list are not loaded before they are needed. */
export const picturesLoaded = (page: Page) =>
  page.waitForFunction(() =>
    [...document.images].every((image) => {
      const { top, left, width } = image.getBoundingClientRect();
      return image.complete || width === 0 || top > innerHeight || left > innerWidth;
    }),
  );
