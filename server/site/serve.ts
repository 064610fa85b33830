import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { serveStatic } from '@hono/node-server/serve-static';
import type { World } from '@server/world/world';
import type { Context, Hono } from 'hono';
import { demoPage, feedbackPage, helpPage, privacyPage, publicPage, termsPage } from './pages';

/**
 * A link to the site opens the app, as it does on a phone. Only the app's own web view gets the site's page, since it
 * would otherwise show the app within the app.
 */
const isWithinApp = ({ req }: Context) =>
  req.header('Sec-Fetch-Dest') === 'iframe' || (req.header('User-Agent') ?? '').includes('QUORVEL:App');

/** Files with a content hash in their name can be cached for good. */
const isImmutable = (path: string) => path.includes('/_expo/static/') || /\.[0-9a-f]{32}\.\w+$/.test(path);

/** Everything that is no call: the app's files, and the site's pages. */
export function serveSite(app: Hono, appFolder: string | undefined, world: () => World): void {
  app.get('/terms', (context) => context.html(termsPage()));
  for (const address of ['/privacy', '/privacy-policy']) app.get(address, (context) => context.html(privacyPage()));
  app.get('/help', (context) => context.html(helpPage()));
  app.get('/feedback', (context) => context.html(feedbackPage()));
  app.get('/demo', (context) => context.html(demoPage()));

  const hasApp = appFolder !== undefined && existsSync(join(appFolder, 'index.html'));
  app.get('*', async (context, next) => {
    const page = !hasApp || isWithinApp(context) ? publicPage(world(), context.req.path) : undefined;
    return page ? context.html(page) : next();
  });
  if (!hasApp) return;

  // The app would take this address for a link to a page of the site, and show itself there.
  app.get('/index.html', (context) => context.redirect('/'));
  const onFound = (path: string, context: Context) =>
    context.header('Cache-Control', isImmutable(path) ? 'public, max-age=31536000, immutable' : 'no-cache');
  app.use(serveStatic({ root: appFolder, precompressed: true, onFound }));
  // The app finds out itself what an address without a file means.
  const index = serveStatic({ root: appFolder, path: 'index.html', precompressed: true, onFound });
  app.get('*', (context, next) => (isPage(context.req.path) && !isWithinApp(context) ? index(context, next) : next()));
}

const isPage = (path: string) =>
  !/^\/(api|chat-service|identity-server|pictures|place-service|card-processor)\/|\.\w+$/.test(path);
