import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { type Outcome, run } from './run';

/** Builds the app's bundle for one system. */
export async function exportApp(system: 'web' | 'android' | 'ios', folder: string): Promise<Outcome> {
  // CI=1 keeps the builder from asking questions and from watching files.
  const outcome = await run(`expo export --platform ${system} --output-dir ${folder}`, { env: { CI: '1' } });
  if (outcome.code === 0 && system === 'web') {
    putOffSharedCode(join(folder, 'index.html'));
    compress(folder);
  }
  return outcome;
}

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
function compress(folder: string) {
  for (const name of readdirSync(folder, { recursive: true, encoding: 'utf8' })) {
    const file = join(folder, name);
    if (/\.(js|css|html)$/.test(name)) writeFileSync(`${file}.gz`, gzipSync(readFileSync(file), { level: 9 }));
  }
}
