/*
 * Starts the server with the options of the command line and keeps the process tied to it: a
 * signal stops it in order, and a failed start ends with code 1.
 */
import { readOptions } from './options';
import { PORT_IN_USE } from './port';
import { startServer } from './start';

async function main() {
  const options = readOptions();
  const server = await startServer({
    port: Number(options.port),
    host: options.host,
    dataFile: options.data,
    fresh: options.fresh,
    appFolder: 'dist',
    isOpenToTests: options['test-hooks'],
    onMail: ({ to, subject, text }) => console.log(`\nMail to ${to}: ${subject}\n${text}\n`),
  });
  console.log(`Quorvel runs at ${server.url}`);
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const)
    process.once(signal, async () => {
      // Awaited, since `process.exit` would cut off whatever the stop still has to finish.
      await server.stop();
      process.exit(0);
    });
}

main().catch((error: NodeJS.ErrnoException) => {
  if (error.code === 'EADDRINUSE') console.error(PORT_IN_USE);
  // A slip in the code, such as a TypeError, is found by its stack.
  else console.error(error.constructor === Error ? error.message : error);
  process.exit(1);
});
