import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { provideBrowser } from './browser';
import { exportApp, exportRoutesApp } from './export';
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
const PHONES = `${CACHE}/phones.json`;
const JOURNEYS = `${CACHE}/journeys.json`;
mkdirSync(CACHE, { recursive: true });
for (const file of [UNIT, PHONES, JOURNEYS]) rmSync(file, { force: true });

// All steps keep the machine busy, so a test gets longer than usual until what it waits for has come.
process.env.TEST_PATIENCE_MS = '40000';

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

/** The run as a phone takes one core for each system. */
const PHONE_CORES = 2;

const unitTests: Step = {
  name: 'unit and flow tests',
  work: () =>
    run(`vitest run --reporter=default --reporter=json --outputFile=${UNIT}`, {
      env: { DEBUG_PRINT_LIMIT: '1000', VITEST_MAX_WORKERS: `${Math.max(2, availableParallelism() - PHONE_CORES)}` },
    }),
};

const phones: Step = {
  name: 'the app as iOS and Android',
  work: () => run(`npm run --silent test:phones -- --maxWorkers=${PHONE_CORES} --json --outputFile=${PHONES}`),
};

async function test() {
  // The two steps that grow with the app begin at once and share the cores; the short ones take turns beside them.
  await Promise.all([
    runStep(unitTests),
    runStep(phones),
    inTurn(
      { name: 'lint', work: () => run('npm run --silent lint') },
      { name: 'types', work: () => run('tsc') },
      { name: 'app for the browser', work: () => exportApp('web', 'dist') },
      { name: 'app with the cases of its routes', work: exportRoutesApp },
      { name: 'app for Android', work: () => exportApp('android', `${CACHE}/android`) },
      { name: 'app for iOS', work: () => exportApp('ios', `${CACHE}/ios`) },
    ),
  ]);
  // The journeys keep to real time, so they get the machine for themselves.
  await runStep(journeys);

  const [unit, phone] = [read(UNIT), read(PHONES)];
  const journey = read(JOURNEYS)?.stats;
  const passed = (unit?.numPassedTests ?? 0) + (phone?.numPassedTests ?? 0) + (journey?.expected ?? 0);
  const broken =
    (unit?.numFailedTests ?? 0) + (phone?.numFailedTests ?? 0) + (journey?.unexpected ?? 0) + (journey?.flaky ?? 0);
  console.log(`\n${passed} passed, ${broken} failed, in ${process.uptime().toFixed(0)} s`);
  process.exit(failed || passed === 0 ? 1 : 0);
}

void test();
