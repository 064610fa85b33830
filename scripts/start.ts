import { readOptions } from '../server/options';
import { checkPort, PORT_IN_USE } from '../server/port';
import { exportApp } from './export';

/** `npm start`: builds the browser version and serves it together with everything that it talks to. */
async function start() {
  // Before the build, which takes a minute the first time.
  const { port, host } = readOptions();
  try {
    await checkPort(Number(port), host);
  } catch (error) {
    console.error((error as NodeJS.ErrnoException).code === 'EADDRINUSE' ? PORT_IN_USE : (error as Error).message);
    process.exit(1);
  }
  console.log('Building the app …');
  const { code, output } = await exportApp('web', 'dist');
  if (code !== 0) {
    console.error(`${output}\nThe app could not be built; the reason stands above.`);
    process.exit(1);
  }
  await import('../server/main');
}

void start();
