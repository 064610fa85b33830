// Runs before `npm start` and `npm test`: installs the packages when the lock file is newer than what is installed.
// It uses Node's own modules only, since it runs on a fresh clone.
import { execSync } from 'node:child_process';
import { statSync } from 'node:fs';

const [major, minor] = process.versions.node.split('.').map(Number);
if (major < 20 || (major === 20 && minor < 19)) {
  console.error(`Quorvel needs Node 20.19 or newer; this is ${process.versions.node}.`);
  process.exit(1);
}

const changed = (file) => statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0;
if (changed('node_modules/.package-lock.json') < changed('package-lock.json')) {
  console.log('Installing packages …');
  try {
    execSync('npm ci --no-audit --no-fund', { stdio: 'inherit' });
  } catch {
    console.error('\nThe packages could not be installed. Is the npm registry reachable?');
    process.exit(1);
  }
}
