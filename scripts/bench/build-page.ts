import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { run } from '../run';

/** Builds one of the pages beside this file as an app of its own, with the project's packages and settings. */
export async function buildPage(name: 'empty'): Promise<string> {
  const root = process.cwd();
  const folder = join(root, '.cache/bench', name);
  mkdirSync(folder, { recursive: true });
  const write = (file: string, text: string) => writeFileSync(join(folder, file), text);
  write('package.json', JSON.stringify({ name: `bench-${name}`, main: 'index.ts' }));
  write('app.json', JSON.stringify({ expo: { name, slug: name, web: { bundler: 'metro', output: 'single' } } }));
  write('tsconfig.json', JSON.stringify({ compilerOptions: { paths: { '@/*': [`${root}/src/*`] } } }));
  write('index.ts', `import '${root}/scripts/bench/pages/${name}';\n`);
  write(
    'metro.config.js',
    `const config = require('expo/metro-config').getDefaultConfig(__dirname);
config.watchFolders = [${JSON.stringify(root)}];
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });
module.exports = config;\n`,
  );
  const { code, output } = await run(`cd ${folder} && expo export --platform web --output-dir dist`, {
    env: { CI: '1' },
  });
  if (code !== 0) throw new Error(`The page "${name}" could not be built.\n${output}`);
  return join(folder, 'dist');
}
