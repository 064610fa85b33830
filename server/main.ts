import { readOptions } from './options';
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
      await server.stop();
      process.exit(0);
    });
}

main().catch((error: NodeJS.ErrnoException) => {
  console.error(error.code === 'EADDRINUSE' ? 'The port is in use: choose another with --port.' : error.message);
  process.exit(1);
});
