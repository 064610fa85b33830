import { parseArgs } from 'node:util';
import { startServer } from './start';

const HELP = `The local server: the built app, and everything that it talks to.

  --port <number>    3000 by default
  --host <address>   127.0.0.1 by default; 0.0.0.0 lets phones on the same network in
  --data <file>      where the data is kept; .data/world.json by default
  --fresh            forgets the data and begins anew
  --test-hooks       lets tests in other processes play the outside world, under /_test/
  --help             shows this text`;

async function main() {
  const { values } = parseArgs({
    options: {
      port: { type: 'string', default: '3000' },
      host: { type: 'string' },
      data: { type: 'string', default: '.data/world.json' },
      fresh: { type: 'boolean' },
      'test-hooks': { type: 'boolean' },
      help: { type: 'boolean' },
    },
  });
  if (values.help) return console.log(HELP);

  const server = await startServer({
    port: Number(values.port),
    host: values.host,
    dataFile: values.data,
    fresh: values.fresh,
    appFolder: 'dist',
    isOpenToTests: values['test-hooks'],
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
