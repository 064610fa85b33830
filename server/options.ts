/*
 * Turns the command line into the values that the server starts with, or ends the process with a
 * text. Defaults for port and data file are filled in here; the rest stay undefined when not
 * given.
 */
import { parseArgs } from 'node:util';

const HELP = `The local server: the built app, and everything that it talks to.

  --port <number>    3000 by default
  --host <address>   127.0.0.1 by default; 0.0.0.0 lets phones on the same network in
  --data <file>      where the data is kept; .data/world.json by default
  --fresh            forgets the data and begins anew
  --test-hooks       lets tests in other processes play the outside world, under /_test/
  --help             shows this text`;

/** Reads the command line. It ends the process after `--help` and when an option is unknown. */
export function readOptions() {
  try {
    // `parseArgs` is strict by default: an unknown option, a stray word or a missing value throws,
    // which leads to the catch below.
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
    if (!values.help) return values;
    console.log(HELP);
    process.exit();
  } catch (error) {
    console.error((error as Error).message);
    process.exit(1);
  }
}
