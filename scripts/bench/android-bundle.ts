import { readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import type { Line } from './report';

function sizeIn(folder: string): string {
  const { fileMetadata } = JSON.parse(readFileSync(join(folder, 'metadata.json'), 'utf8'));
  return `${(statSync(join(folder, fileMetadata.android.bundle)).size / 1_000_000).toFixed(1)} MB`;
}

/** The compiled code that an Android phone is given. */
export const benchAndroidBundle = (folder: string, emptyFolder: string): Line[] => [
  ['Android bundle', sizeIn(folder), `empty app ${sizeIn(emptyFolder)}`],
];
