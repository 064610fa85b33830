import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { parseEnv } from 'node:util';
import { gzipSync } from 'node:zlib';
import { type Outcome, run } from './run';

/** For the local server only: a developer's own settings, in `.env.local` or the shell, may lead to real services. */
function localSettings() {
  const own = Object.keys(process.env).filter((name) => name.startsWith('EXPO_PUBLIC_'));
  return {
    ...Object.fromEntries(own.map((name) => [name, undefined])),
    ...parseEnv(readFileSync('.env', 'utf8')),
    EXPO_NO_DOTENV: '1',
  };
}

/** Builds the app's bundle for one system, to run with the local server. */
export async function exportApp(system: 'web' | 'android' | 'ios', folder: string, env = {}): Promise<Outcome> {
  // CI=1 keeps the builder from asking questions and from watching files.
  const builder = { ...localSettings(), CI: '1', ...(system === 'web' && { FOR_BROWSER: '1' }), ...env };
  const outcome = await run(`expo export --platform ${system} --output-dir ${folder}`, { env: builder });
  if (outcome.code === 0 && system === 'web') {
    putOffSharedCode(join(folder, 'index.html'));
    compress(folder);
  }
  return outcome;
}

export const ROUTES_APP = '.cache/routes-app';

/** Builds the browser's app together with the cases that `tests/routes.spec.ts` opens its routes by. */
export const exportRoutesApp = () =>
  exportApp('web', ROUTES_APP, { EXPO_OVERRIDE_METRO_CONFIG: resolve('tests/routes/browser/metro.config.js') });

/** The builder has the page load all that lazy screens share. `src/platform/lazy-code.web.ts` loads it when it is needed. */
function putOffSharedCode(page: string) {
  const html = readFileSync(page, 'utf8');
  const [script, address] = /<script src="([^"]*\/__common-[^"]*)" defer><\/script>/.exec(html) ?? [];
  if (!script) return;
  writeFileSync(
    page,
    html.replace(script, '').replace('</head>', `<meta name="shared-code" content="${address}" />$&`),
  );
}

/** Lays a compressed copy beside each text file, for the server to send. */
export function compress(folder: string) {
  for (const name of readdirSync(folder, { recursive: true, encoding: 'utf8' })) {
    const file = join(folder, name);
    if (/\.(js|css|html)$/.test(name)) writeFileSync(`${file}.gz`, gzipSync(readFileSync(file), { level: 9 }));
  }
}
