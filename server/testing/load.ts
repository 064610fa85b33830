import { mkdirSync, readFileSync, renameSync, statSync, utimesSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import type { Host } from '@server/host';

/**
 * Loads the server for a test file. Module by module that takes the test runner a second; so the server is bundled once, and
 * again when one of its files has changed.
 */
const BUNDLE = join(process.cwd(), '.cache/test-server.cjs');

export async function loadHost(): Promise<typeof Host> {
  if (!isCurrent()) await bundle();
  return createRequire(BUNDLE)(BUNDLE).Host;
}

/** The bundle's first line names the files that it was made of. */
function isCurrent(): boolean {
  try {
    const made = statSync(BUNDLE).mtimeMs;
    const [firstLine = ''] = readFileSync(BUNDLE, 'utf8').split('\n', 1);
    const files: string[] = JSON.parse(firstLine.replace('//', ''));
    return files.every((file) => statSync(file).mtimeMs < made);
  } catch {
    return false;
  }
}

async function bundle(): Promise<void> {
  const { build } = await import('esbuild');
  const started = new Date();
  const { outputFiles, metafile } = await build({
    entryPoints: ['server/host.ts'],
    bundle: true,
    platform: 'node',
    format: 'cjs',
    mainFields: ['module', 'main'],
    external: ['@resvg/resvg-js'],
    metafile: true,
    write: false,
  });
  const files = Object.keys(metafile.inputs).filter((file) => !file.startsWith('node_modules/'));
  // Several test files may do this at once: each puts a whole file in place.
  const unfinished = `${BUNDLE}.${process.pid}`;
  mkdirSync(join(BUNDLE, '..'), { recursive: true });
  writeFileSync(unfinished, `//${JSON.stringify([...files, 'package-lock.json'])}\n${outputFiles[0]?.text}`);
  utimesSync(unfinished, started, started);
  renameSync(unfinished, BUNDLE);
}
