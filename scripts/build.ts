import { exportApp, exportRoutesApp } from './export';

/** `npm run build`: the app that journeys open. `npm run build routes`: the one that `tests/routes.spec.ts` opens. */
async function build() {
  const { code, output } = await (process.argv[2] === 'routes' ? exportRoutesApp() : exportApp('web', 'dist'));
  if (code !== 0) console.error(output);
  process.exit(code);
}

void build();
