/*
 * Checks that the path patterns in the app's Android settings agree with the web addresses that
 * the app's own parser knows. Each known path has to pass the parser and match at least one
 * pattern, while a few other paths must match none.
 */
import type { ExpoConfig } from 'expo/config';
import { afterEach, expect, test, vi } from 'vitest';
import { getWebURL } from '@/foundation/settings';
import { checkDeeplinkUrl } from './web-links';

afterEach(() => vi.unstubAllEnvs());

test('Android opens the app for those pages of the site that the app can open', async () => {
  vi.stubEnv('EXPO_PUBLIC_WEB_URL_DEVELOP', 'https://www.quorvel.test');
  // Imported here and not at the top, because a static import would run the config before the
  // environment is stubbed.
  const config: ExpoConfig = (await import('../../../app.config')).default;
  const patterns = [config.android?.intentFilters?.[0]?.data]
    .flat()
    .map((page) => `${page?.pathPattern ?? page?.pathAdvancedPattern}`);

  // The anchors make a pattern cover the whole path, so a match on a part of it does not count.
  const opensApp = (path: string) => patterns.some((pattern) => new RegExp(`^${pattern}$`).test(path));
  const known = [
    '/explore',
    '/create-a-free-group',
    '/create-group',
    '/events/42',
    '/reds/events/42',
    '/reds/experiences/dribbling',
    '/reds/discussion/7',
    '/board/5/31',
    '/coaches/9',
    '/groups/reds',
    '/redirectapp/events/42',
    '/eastside-united',
  ];
  for (const path of known) expect(checkDeeplinkUrl(`${getWebURL()}${path}`), path).toBe(true);
  expect(known.filter((path) => !opensApp(path))).toEqual([]);
  expect(['/', '/help/refunds', '/events/'].filter(opensApp)).toEqual([]);
});
