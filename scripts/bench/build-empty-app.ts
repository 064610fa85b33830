import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { compress } from '../export';
import { run } from '../run';

/** Builds the empty app with the project's packages and settings, and tells the folder in which it lies. */
export async function buildEmptyApp(system: 'web' | 'android'): Promise<string> {
  const root = process.cwd();
  const folder = join(root, '.cache/bench', `empty-${system}`);
  mkdirSync(folder, { recursive: true });
  const write = (file: string, text: string) => writeFileSync(join(folder, file), text);
  write('package.json', JSON.stringify({ name: 'empty', main: 'index.ts' }));
  write(
    'app.json',
    JSON.stringify({ expo: { name: 'empty', slug: 'empty', web: { bundler: 'metro', output: 'single' } } }),
  );
  write('tsconfig.json', JSON.stringify({ compilerOptions: { paths: { '@/*': [`${root}/src/*`] } } }));
  write('index.ts', `import '${root}/scripts/bench/EmptyApp';\n`);
  write(
    'metro.config.js',
    `const config = require('expo/metro-config').getDefaultConfig(__dirname);
config.watchFolders = [${JSON.stringify(root)}];
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });
module.exports = config;\n`,
  );
  const { code, output } = await run(`cd ${folder} && expo export --platform ${system} --output-dir dist`, {
    env: { CI: '1' },
  });
  if (code !== 0) throw new Error(`The empty app could not be built.\n${output}`);
  const built = join(folder, 'dist');
  // It travels as the app does.
  compress(built);
  return built;
}
