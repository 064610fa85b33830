import { chromium, type Page } from '@playwright/test';
import { startServer } from '../server/start';
import { ZONE } from '../server/world/clock';
import { type Person, personAt } from '../tests/person';
import { picturesLoaded } from '../tests/pictures';
import { installedBrowser, provideBrowser } from './browser';
import { exportApp } from './export';

/** `npm run screenshots`: makes the README's pictures from the running app, as the sample player sees it. */
const FOLDER = 'docs/screenshots';

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).first().click();
const openTab = (page: Page, route: string) => page.getByTestId(`tab-${route}`).click();

/** The way to each picture from Home. It ends when the picture's content stands. */
const WAYS: Record<string, (person: Person) => Promise<unknown>> = {
  home: ({ shown }) => shown('HomeScreen').getByText('Sunday 7-a-side').first().waitFor(),
  async event({ page, shown }) {
    await press(page, /^After-work pickup/);
    await shown('EventPage')
      .getByText(/^Participants/)
      .waitFor();
  },
  async explore({ page, shown }) {
    await openTab(page, 'Explore');
    await shown('Explore')
      .getByText(/ going/)
      .first()
      .waitFor();
  },
  async group({ page, shown }) {
    await openTab(page, 'MyGroups');
    await press(page, 'Silver Lake Sunday Kickers');
    await shown('GroupHome').getByText('Schedule').waitFor();
  },
  async board({ page, shown }) {
    await page.getByRole('tab', { name: /^Posts/ }).click();
    await shown('HomeScreen').getByText('Two places left for Sunday').waitFor();
  },
  async chat({ page, shown }) {
    await openTab(page, 'Chat');
    await page.getByTestId('channel-row').filter({ hasText: 'Kickers' }).click();
    await shown('Channel').getByTestId('message').first().waitFor();
  },
};

async function makeScreenshots() {
  const built = await exportApp('web', 'dist');
  if (built.code !== 0) throw new Error(built.output);
  await provideBrowser();
  const server = await startServer({ appFolder: 'dist' });
  const browser = await chromium.launch({ executablePath: installedBrowser() });
  try {
    const page = await browser.newPage({
      viewport: { width: 390, height: 800 },
      isMobile: true,
      hasTouch: true,
      timezoneId: ZONE,
    });
    const person = personAt(page, server);
    await person.openAs('player@quorvel.test');
    // Home shows newcomers a tip until they have closed it three times.
    for (let closed = 0; closed < 3; closed++) {
      await page.reload();
      await press(page, 'Close');
    }
    for (const [name, way] of Object.entries(WAYS)) {
      await page.reload();
      await way(person);
      await page.getByRole('progressbar').filter({ visible: true }).first().waitFor({ state: 'detached' });
      await picturesLoaded(page);
      const path = `${FOLDER}/${name}.jpg`;
      await page.screenshot({ path, quality: 80, animations: 'disabled' });
      console.log(path);
    }
  } finally {
    await browser.close();
    await server.stop();
  }
}

void makeScreenshots();
