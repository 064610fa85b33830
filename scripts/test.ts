import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { provideBrowser } from './browser';
import { exportApp } from './export';
import { type Outcome, run } from './run';

/**
 * `npm test`: everything that must hold before a change lands. Steps that do not need each other run side by side; what a
 * step printed is shown when it fails.
 */
interface Step {
  name: string;
  work: () => Promise<Outcome>;
}

const CACHE = '.cache';
const UNIT = `${CACHE}/unit.json`;
const JOURNEYS = `${CACHE}/journeys.json`;
mkdirSync(CACHE, { recursive: true });
for (const file of [UNIT, JOURNEYS]) rmSync(file, { force: true });

let failed = false;

async function runStep({ name, work }: Step) {
  const { code, output, seconds } = await work();
  if (code !== 0) {
    failed = true;
    console.log(`\n✗ ${name}\n${output}`);
  } else console.log(`✓ ${name} (${seconds.toFixed(0)} s)`);
}

async function inTurn(...steps: Step[]) {
  for (const step of steps) await runStep(step);
}

const journeys: Step = {
  name: 'journeys in the browser',
  work: async () =>
    (await provideBrowser())
      ? run('playwright test')
      : { code: 1, output: 'No browser: install Chromium or name one in CHROMIUM_PATH.', seconds: 0 },
};

const read = (file: string) => {
  try {
    return JSON.parse(readFileSync(file, 'utf8'));
  } catch {
    return undefined;
  }
};

async function test() {
  await Promise.all([
    inTurn(
      { name: 'types', work: () => run('tsc') },
      { name: 'lint', work: () => run('npm run --silent lint') },
      {
        name: 'unit and flow tests',
        work: () =>
          run(`vitest run --reporter=default --reporter=json --outputFile=${UNIT}`, {
            env: { DEBUG_PRINT_LIMIT: '1000' },
          }),
      },
    ),
    inTurn(
      { name: 'app for the browser', work: () => exportApp('web', 'dist') },
      { name: 'app for Android', work: () => exportApp('android', `${CACHE}/android`) },
      { name: 'app for iOS', work: () => exportApp('ios', `${CACHE}/ios`) },
    ),
    runStep({ name: 'the app as iOS and Android', work: () => run('npm run --silent test:phones') }),
  ]);
  // The journeys keep to real time, so they get the machine for themselves.
  await runStep(journeys);

  const unit = read(UNIT);
  const journey = read(JOURNEYS)?.stats;
  const passed = (unit?.numPassedTests ?? 0) + (journey?.expected ?? 0);
  const broken = (unit?.numFailedTests ?? 0) + (journey?.unexpected ?? 0) + (journey?.flaky ?? 0);
  console.log(`\n${passed} passed, ${broken} failed`);
  process.exit(failed || passed === 0 ? 1 : 0);
}

void test();
