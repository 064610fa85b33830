import { defineConfig, devices } from '@playwright/test';
import { installedBrowser } from './scripts/browser';

export default defineConfig({
  testDir: 'tests',
  testMatch: '*.spec.ts',
  fullyParallel: true,
  workers: '75%',
  forbidOnly: Boolean(process.env.CI),
  reporter: [['list'], ['json', { outputFile: '.cache/journeys.json' }]],
  // Generous, for a busy machine: only a test that fails waits so long.
  timeout: 120_000,
  expect: { timeout: 20_000 },
  use: {
    ...devices['Pixel 7'],
    reuseContext: true,
    actionTimeout: 40_000,
    launchOptions: { executablePath: installedBrowser() },
  },
});
